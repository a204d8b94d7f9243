// Fishing races against other players.
#pragma once

#include <string>

namespace game {

struct Race {
  static inline std::string SID;  // of the present race
  static inline bool IsMaintain = false;  // closed for maintenance
  // Asks for the reward of the race lesson.
  static void ResultGuideRace();
};

}  // namespace game
