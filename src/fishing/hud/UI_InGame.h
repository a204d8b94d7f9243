// The fishing screen.
#pragma once

#include "ui/window/IView.h"

namespace game {

class UI_InGame : public IView_UI {
 public:
  // Shows or hides the barrage and its button.
  static void BulletCtrl(bool isShow);
};

}  // namespace game
