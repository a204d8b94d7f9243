// Who the player is to the server: the game's own number and the account of the channel.
#pragma once

#include <string>

namespace game {

struct AccountX {
  static int UID();  // 0 before the first registration
  static void UID(int value);
  static std::string CUID();
  static void CUID(const std::string& value);
};

}  // namespace game
