// What the last change of the worn set did to the player's values.
#pragma once

#include "engine/fields.h"

namespace game {
using namespace engine;

ENUM(ChangeEquipType, NULL_, Upgrade, ChangeEquip, ChangeEquipAll, Rod, Reel, Lure, Line, RadAndReel, ChangeSkin,
     ChangeEffect)

struct ChangeEquipAttribute {
  Map<std::string, float> AttributeNum;  // by attribute; empty when nothing has changed

  // Each compares what is worn now with what was worn at the last change.
  void ChangeEquip();
  void ChangeSkin();
  void ChangeEffect();
};

}  // namespace game
