// The arm on which the fish's hit points stand: it leans toward the middle of the screen, and its pointer to the fish.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class Sub_PosPoin : public Component {
 public:
  void PointerUpdate();
  void CheckPos();  // keeps the bubble of a lesson on the screen, whatever its width

  Ref<Node> tran_TipContent;

 private:
  float AngleMax = 30, xMax = 320;
  Ref<Node> tmThis, tmAngleParent, tmInnerContent, tmPointer;
  FIELDS(Sub_PosPoin, AngleMax, xMax, tmThis, tmAngleParent, tmInnerContent, tmPointer)
};

}  // namespace game
