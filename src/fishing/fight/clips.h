// How the texts of a fight play their clips.
#pragma once

#include <string_view>

#include "engine/animator.h"

namespace game {
using namespace engine;

inline void PlayWhenIdle(ClipPlayer& player, std::string_view clip) {
  if (!player.isPlaying()) player.Start(clip);
}
inline void BackToStart(ClipPlayer& player) {
  player.Rewind();
  player.Sample();
  player.Stop();
}

}  // namespace game
