// The features that levels open, as they are shown to the player.
#pragma once

#include <string_view>

namespace game {

struct LevelUpClass;

struct OpenedFeature {
  const char *key, *title, *text, *sprite;  // the text tells what it is good for
  const char* window;                       // it is there when its window is
};

// Empty texts for an unknown key, which is logged.
const OpenedFeature& FeatureOf(std::string_view key);
bool IsPlace(const LevelUpClass& opened);
// Whether the player can do something with it.
bool IsThere(const LevelUpClass& opened);

}  // namespace game
