// Marquee bulletins: shown here and sent to the other players.
#pragma once

#include <string_view>

namespace game {

struct GoNot {
  static void SendAllEvent(std::string_view key, std::string_view item, int kind, int action = 0, int value = 0,
                           int bulletinType = 0);
};

}  // namespace game
