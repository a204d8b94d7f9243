// Tells of one thing that has opened. It flies in, grows, and then the player can close the window.
#pragma once

#include <string>

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_CommonFunOpen : public IView_Tiny {
 public:
  void Init(const std::string& spriteName, const std::string& name);

 private:
  Routine Play();

  Ref<Sprite> MainFunIcon;
  Ref<Label> lblMainName;
  Ref<ClickDad> btnClose;
  Ref<ClipPlayer> m_FunOpen;
  FIELDS(ViewTiny_CommonFunOpen, MainFunIcon, lblMainName, btnClose, m_FunOpen)
};

}  // namespace game
