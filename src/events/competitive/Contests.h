// The contests: whether the player may go there, the way into their rounds, and the end of them.
#pragma once

#include <string_view>

#include "core/Callbacks.h"
#include "engine/fields.h"

namespace game {

ENUM(Contest, Race, Gear, Hero, Boss)

struct Contests {
  // Opens the window of a contest, or tells why the player can't go there now. What has to make room for it is closed
  // by `leave`, which then runs the action that it gets:
  //   Contests::Visit(Contest::Boss, [list](const ActionDefault& next) { list->Close(next); });
  static bool Visit(Contest contest, const ActionGeneric<const ActionDefault&>& leave = {});

  // Off to the water for a contest, at a place from 1; a boss has a scene of its own. `marks` sets what the round has
  // to know. Nothing is left then of a contest before it, nor of the popups that waited.
  static void Begin(int place, const ActionDefault& marks, std::string_view bossScene = "");
  // Goes on; but whoever is in a race whose time runs is asked first.
  static void LeaveRaceFor(const ActionDefault& next);
  // Back to ordinary rounds. Whoever goes fishing on his own ends what was on.
  static void End();

  static void DropPopups();  // all that wait in the queue; those for a new level come again
};

}  // namespace game
