// What a skill does while it runs: one or two changes to the fight.
#pragma once

#include <string_view>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

ENUM(EBuffProcessor, DontHave, Recover, ChangeFishState, Defense, ByCRL, AngerDown, ROfIFish, ByCRLMultiple,
     EscapeSpeed, PullTensionSpeed, VSAngerSpeed, VSAngerDamage, VSAngerPostion, DGMUP, TensionUp, CRLUP, CRLDouble,
     CRLMultiple, CRLMulDouble, TakeUpSpeed, ROfI, ROfIDouble, AngerSpeed, AngerDamage, AngerPostion, Blindness,
     FishIsSuper, FishGuard, CantCounter, DelPersonCombo, DelReelAngle, TensionConstant, TensionCantUp, TensionCantDown,
     HighDropBlood, DoubleAnger, FishIconSize)

struct BuffFactor {
  EBuffProcessor factor;
  std::string_view value;  // a number, "true" or "false", or the name of a rule
};

struct tempBuff {
  std::string_view Id;
  std::vector<BuffFactor> factors;
};

struct BuffData {
  static const tempBuff* Find(std::string_view id);  // null when there is none
};

}  // namespace game
