/*
 * Compares the player's experience and level with the game's tables.
 */
#include "player/levels.h"

#include <algorithm>

#include "data/zq_GameData.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"

namespace game {

bool ZqUtil::IsCanLevelUp(int AddExp) {
  const SaveData_User& player = *zq_UserInfo::UserData();
  // Reaching the limit is enough: with 90 of 100, adding 10 counts.
  return player.m_iExp() + AddExp >= zq_GameData::GetMaxExp(player.m_nLevel());
}

std::optional<LevelUpClass> ZqUtil::GetNextOpenFunc(bool (*counts)(const LevelUpClass&)) {
  const std::vector<LevelUpClass>& features = zq_GameData::dicPersonOpenFunc;
  // Takes the first match in list order, which is the nearest level only while the list ascends by
  // level.
  const auto next =
      std::ranges::find_if(features, [counts, level = zq_UserInfo::UserData()->m_nLevel()](const auto& one) {
        return one.level > level && (!counts || counts(one));
      });
  return next == features.end() ? std::nullopt : std::optional(*next);
}

}  // namespace game
