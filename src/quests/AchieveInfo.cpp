#include "quests/AchieveInfo.h"

#include "engine/log.h"

namespace game {

void AchieveInfo::ChangeAchvInfo(const std::vector<Ptr<::game::AchvInfo>>&) { NOT_BUILT(); }

}  // namespace game
