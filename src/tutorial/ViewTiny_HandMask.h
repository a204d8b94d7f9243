// The hand that points the player at one button, and lets nothing else be tapped.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_HandMask : public IView_Tiny {
 public:
  using IView_Tiny::Close;
  void Close(bool scaleCtrl);
};

}  // namespace game
