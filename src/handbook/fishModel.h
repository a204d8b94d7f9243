// A fish that swims in a window.
#pragma once

#include <string>

#include "engine/showcase.h"

namespace game {
using namespace engine;

// It comes when it has been loaded; a shadow of it when the player doesn't know it yet.
void ShowFish(const Ref<Showcase>& into, const std::string& fish, bool isKnown);

}  // namespace game
