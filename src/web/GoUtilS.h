// What the game tells the data-collection service.
#pragma once

#include <string>
#include <string_view>

namespace game {

struct GoUtilS {
  // An exception or another fault, with its text.
  static void ExEvent(std::string_view text);
};

}  // namespace game
