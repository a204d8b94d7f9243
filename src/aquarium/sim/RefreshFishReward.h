// What the player's psionic fish have grown: how many rewards are ready, and when the next one can be.
#pragma once

#include <optional>

namespace game {

struct RefreshFishReward {
  static std::optional<float> FindFishTime();  // seconds; none without such fish
  static void RefreshReward();                 // the mark of the screen in front
};

}  // namespace game
