// The ways to where quests are done. What has to make room is closed by `leave`, which also runs the action that it
// gets:
//   QuestWay::ToBag([list](const ActionDefault& go) { list->Close(go); });
#pragma once

#include "core/Callbacks.h"

namespace game {

struct QuestWay {
  using Leave = ActionGeneric<const ActionDefault&>;
  static void ToPlace(int place, const Leave& leave);  // from 1; with a word when it isn't open, or is where he is
  static void ToBag(const Leave& leave);
  static void ToAquarium(const Leave& leave);
};

}  // namespace game
