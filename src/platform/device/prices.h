// "12.8" yuan, as SDKs read them.
#pragma once

#include <cmath>
#include <string_view>

#include "engine/text.h"

namespace game {

inline int Hundredths(std::string_view yuan) {
  return static_cast<int>(std::lround(100 * Text::ToDouble(yuan).value_or(0)));
}

}  // namespace game
