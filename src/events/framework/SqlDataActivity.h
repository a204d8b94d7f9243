#pragma once

#include "engine/fields.h"

namespace game {
using namespace engine;

// How far the player is in one tier of an event.
struct SqlDataActivity {
  int Actid = 0, Actlevel = 0;
  int Status = 0;  // 1: its reward waits
  int BuyNum = 0;
  FIELDS(SqlDataActivity, Actid, Actlevel, Status, BuyNum)
};

}  // namespace game
