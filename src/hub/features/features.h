// The features that levels open, as they are shown to the player.
#pragma once

#include <string_view>

namespace game {

struct LevelUpClass;

struct OpenedFeature {
  const char *key, *title, *text, *sprite;  // the text tells what it is good for
};

// Empty texts for an unknown key, which is logged.
const OpenedFeature& FeatureOf(std::string_view key);
bool IsPlace(const LevelUpClass& opened);
// Whether the player can do something with it: rankings come only where a server keeps them.
bool IsThere(const LevelUpClass& opened);

}  // namespace game
