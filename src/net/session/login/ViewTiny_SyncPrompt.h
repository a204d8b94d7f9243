// A message with one thing to do, such as to fetch the new version of the game.
#pragma once

#include <string_view>

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_SyncPrompt : public IView_Tiny {
 public:
  static constexpr int Insist = 1;
  // With Insist there is no way around the action.
  void Show(std::string_view lblContent, ActionDefault act, int i = 0);
  void OnTinyEscape() override;

 protected:
  void OnCreated() override;

 private:
  void Do();
  Ref<ClickDad> m_btnSync, m_btnClose;
  Ref<Label> m_lblContent;
  ActionDefault Act;
  FIELDS(ViewTiny_SyncPrompt, m_btnSync, m_btnClose, m_lblContent)
};

}  // namespace game
