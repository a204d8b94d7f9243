// The board of a race beside the fight: the racers around the player, and the player's own score.
#pragma once

#include <vector>

#include "net/transport/records/RaceRecords.h"

namespace game {

struct ViewInner_InGameRaces {
  static inline float _newWeight = 0;  // the score as it was last shown
  // `addWeight`: the score grows before the player's eyes.
  static void RefreshRacers(const std::vector<JsonText>& players, bool addWeight);
  static void BoardAction(bool open);  // slides in and out with the bars of the fishing screen
};

}  // namespace game
