// The analytics service of one of the stores.
#pragma once

namespace game {

struct TalkingData {
  static void SetAccount();  // the player's number
};

}  // namespace game
