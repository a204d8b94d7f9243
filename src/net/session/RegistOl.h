// Tells the server who registers.
#pragma once

#include "engine/values.h"

namespace game {
using namespace engine;

struct RegInfo;

struct RegistOl {
  static Ptr<RegInfo> Get_RegInfo();
};

}  // namespace game
