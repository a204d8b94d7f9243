// Tells the player that the older connection carries nothing.
#pragma once

#include <string_view>

namespace game {

struct NetSen {
  static inline bool _bNetError = false;
  static bool _CheckNetError(std::string_view code, bool prompt);  // always true
  // These go by HttpFB now.
  static void Send_CDKFind(std::string_view code);
  static void Send_CDKUse(std::string_view code, int giftId);
  static void Send_ClientInfo();
};

}  // namespace game
