#pragma once

namespace game {

struct UserTargetDesc;

struct SeasonQuestWay {
  // From the season's window to where this quest can be done, or a word why the player can't go there. The store opens
  // above the window; for all else that makes room.
  static void Go(const UserTargetDesc& quest);
};

}  // namespace game
