// Tells the player that the older connection carries nothing.
#pragma once

#include <string_view>

namespace game {

struct NetSen {
  static inline bool _bNetError = false;
  static bool _CheckNetError(std::string_view code, bool prompt);  // always true
};

}  // namespace game
