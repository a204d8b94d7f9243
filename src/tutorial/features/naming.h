// The lesson on the player's name. It comes with a level, and again when the game was closed before its end.
#pragma once

namespace game {

struct NamingLesson {
  static void Promise();
  static void KeepPromise();
};

}  // namespace game
