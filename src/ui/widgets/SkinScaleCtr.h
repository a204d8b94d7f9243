// A card of a carousel: the nearer the middle, the larger and clearer.
#pragma once

#include <limits>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class SkinScaleCtr : public Component {
 public:
  Ref<Sprite> MBg;
  float WH = 0.1F, Pro = 0.1F;  // it shrinks by Pro / WH for each unit away from the middle
  Vec3 TargetPos{0};            // the middle, in the world
  ActionDefault m_Act;          // while it moves through the middle, and once when it stops there

 protected:
  void Tick() override;

 private:
  void CheckMiddle();
  Vec3 StartPos{std::numeric_limits<float>::max()};
  bool isRoll = true;
  FIELDS(SkinScaleCtr, MBg, WH, Pro, TargetPos)
};

}  // namespace game
