// The hub's full screen: who the player is, what he owns, and the way to the water.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class UI_House : public IView_UI {
 public:
  void In() override;

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void ShowName();
  void _GoFishing();

  Ref<Label> m_lblName;
  Ref<ClickDad> m_btnGoFishing1;
  FIELDS(UI_House, m_lblName, m_btnGoFishing1)
};

}  // namespace game
