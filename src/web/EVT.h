// Reports to the game server: how far new players come, adverts, casts.
#pragma once

#include <string_view>

namespace game {

struct EVT {
  static void Tut(std::string_view k, std::string_view v);
};

}  // namespace game
