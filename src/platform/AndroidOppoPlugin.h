// The SDK of another phone maker's store.
#pragma once

#include <string>

namespace game {

struct AndroidOppoPlugin {
  static void SendRoleInfo();          // who the player is, and how far
  static std::string GetCurrentMap();  // the name of the last place that the player's level has opened
};

}  // namespace game
