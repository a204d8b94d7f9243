#pragma once

#include "engine/fields.h"

namespace game {
using namespace engine;

// An entry in the record of a fight.
struct zq_FightInfoData {
  std::string name, value, time;
  FIELDS(zq_FightInfoData, name, value, time)
};

}  // namespace game
