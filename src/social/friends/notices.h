// What the friends' window and its rows tell in passing.
#pragma once

#include <string_view>

namespace game {

struct FriendNotices {
  static void Show(std::string_view key, float y = -35);
  // The text on what has come of sending energy.
  static const char* OfGiving(int state);
};

}  // namespace game
