// What the player's level opens.
#pragma once

#include <optional>

namespace game {

struct LevelUpClass;

namespace ZqUtil {

bool IsCanLevelUp(int AddExp);
// What opens at the next level that opens anything, of all features or of those that count.
std::optional<LevelUpClass> GetNextOpenFunc(bool (*counts)(const LevelUpClass&) = nullptr);

}  // namespace ZqUtil

}  // namespace game
