// What the player's level opens.
#pragma once

#include <optional>

namespace game {

struct LevelUpClass;

namespace ZqUtil {

bool IsCanLevelUp(int AddExp);
std::optional<LevelUpClass> GetNextOpenFunc();  // what opens at the next level that opens anything

}  // namespace ZqUtil

}  // namespace game
