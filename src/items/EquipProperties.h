// The fight values of the worn set, as the server gets them with a fight's result.
#pragma once

#include "engine/fields.h"

namespace game {
using namespace engine;

struct EquipProperties {
  int rodDmg = 0, reelDmg = 0, crlDmg = 0, crlProbability = 0, angerSpeed = 0, angerDmg = 0, dragDmg = 0, lineSpeed = 0,
      lineLength = 0;
  int rodWaterSuitable = 0, reelWaterSuitable = 0;  // 1: it is made for other water
  FIELDS(EquipProperties, rodDmg, reelDmg, crlDmg, crlProbability, angerSpeed, angerDmg, dragDmg, lineSpeed, lineLength,
         rodWaterSuitable, reelWaterSuitable)
};

}  // namespace game
