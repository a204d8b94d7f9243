#include "quests/AchieveInfo.h"

#include <algorithm>

#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"

namespace game {

void AchieveInfo::ChangeAchvInfo(const std::vector<Ptr<::game::AchvInfo>>&) { NOT_BUILT(); }

bool AchieveInfo::IsShowPoint() {
  return std::ranges::any_of(zq_GameData::m_listAchivData, [](const Ptr<zq_AchvData>& row) {
    const Ptr<::game::AchvInfo> own = AchvInfo.value(row->m_strCjId);
    return own && own->Prog > 0 && own->Prog >= row->m_nGoalNum;  // -1: the reward has been taken
  });
}

}  // namespace game
