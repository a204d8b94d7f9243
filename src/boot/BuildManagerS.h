// The build's version and where it came from.
#pragma once

#include <string>

namespace game {

struct BuildManagerS {
  static std::string GetVersion() { return "1.0.0"; }
  static int GetInnerVersion() { return 100; }
  static int GetChannelId() { return 0; }
};

}  // namespace game
