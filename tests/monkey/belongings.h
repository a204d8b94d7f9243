// What the player has, a line each, as the server keeps it and as the game knows it.
#pragma once

#include <string>
#include <vector>

namespace game {

struct SaveData;

std::vector<std::string> KeptBelongings(const SaveData& save);
std::vector<std::string> KnownBelongings();

}  // namespace game
