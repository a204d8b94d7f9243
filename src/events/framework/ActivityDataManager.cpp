#include "events/framework/ActivityDataManager.h"

#include "engine/log.h"

namespace game {

void ActivityDataManager::GetActivityData() { NOT_BUILT(); }
void ActivityDataManager::RefreshJewel() { NOT_BUILT(); }
bool ActivityDataManager::WelfareAndRewardRodDot(MainUIType) { return NOT_BUILT(); }
void ActivityDataManager::SetShowIcon() { NOT_BUILT(); }
void ActivityDataManager::RefreshFirstPay() { NOT_BUILT(); }

}  // namespace game
