// Asks again before the player is renamed, and tells the price.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_NameSure : public IView_Tiny {
 public:
  // `act` runs when it closes, whatever the player has chosen. An empty price is none.
  void Show(const std::string& name, const std::string& price, ActionDefault act);
  void OnTinyEscape() override;

 protected:
  void OnCreated() override;

 private:
  void _Sure();
  void Leave();

  Ref<Label> m_lblDesc;
  Ref<ClickDad> m_btnSure, m_btnCancel;
  ActionDefault _act;
  std::string _name;
  FIELDS(ViewTiny_NameSure, m_lblDesc, m_btnSure, m_btnCancel)
};

}  // namespace game
