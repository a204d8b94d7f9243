// The aquarium's part in the lessons on it.
#pragma once

namespace game {

struct AquaLessons {
  static void EndVisit();      // the player has left
  static void EndExpansion();  // a tank has been widened
};

}  // namespace game
