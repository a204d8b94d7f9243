// What the surroundings of a fight can be, for tests that choose among them.
#pragma once

#include <string>
#include <vector>

#include "core/Singletons.h"

namespace game {

class NewEnvironMonitor : public Only<NewEnvironMonitor> {
 public:
  static constexpr const char* DONTHAVE = "DontHave";
  std::vector<std::string> timestamp{DONTHAVE, "nightfall", "night"};
  std::vector<std::string> scene{DONTHAVE, "volcano", "jokul"};
  std::vector<std::string> weather{DONTHAVE, "sunshine", "rainyday", "thunder", "snow"};
};

}  // namespace game
