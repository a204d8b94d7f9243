// The hand that points the player at one button, and lets nothing else be tapped.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_HandMask : public IView_Tiny {
 public:
  using IView_Tiny::Close;
  void Close(bool scaleCtrl);
  // At a button, which is then all that can be tapped.
  void Open(const Ref<Sprite>& sprite, const Ref<Node>& mainChild, Vec3 handPosFixed);
  // For three seconds, and everything can be tapped.
  void ThreeSecondHand(const Ref<Sprite>& sprite, const Ref<Node>& mainChild, Vec3 handPosFixed);
};

}  // namespace game
