// Scripts that mend the game without a new package.
#pragma once

#include <string>

namespace game {

struct HotUpdate {
  // The folder of this version's scripts and tables; made when missing.
  static std::string Path();
};

}  // namespace game
