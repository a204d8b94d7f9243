#pragma once

#include <string_view>

#include "engine/values.h"

namespace game {

struct zq_X {
  // A short message that floats over the windows.
  static void Msg(std::string_view strMsg, engine::Color c);
};

}  // namespace game
