// The settings popup: profile, four server-kept switches, and the ways to account, notices and language.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_Set : public IView_Tiny {
 public:
  void Show();
  ActionDefault act_Out;  // when it closes
  // The account is bound: shows it in place of the button.
  void HadBind();

  Ref<Picture> m_texAvatar;  // the player's head picture
};

}  // namespace game
