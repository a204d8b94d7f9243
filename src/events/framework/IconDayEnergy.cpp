/*
 * A hub icon that opens the energy tab and shares its news. It keeps no state of its own for this,
 * but asks each time.
 */
#include "events/framework/IconDayEnergy.h"

#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "events/framework/zq_DailyVitReward.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(IconDayEnergy, HubIcon)

namespace {

constexpr WelfareRewardUIType kEnergy = WelfareRewardUIType::ENERGY;

}  // namespace

bool IconDayEnergy::HasNews() const { return ActivityDataManager::HasNews(kEnergy); }
bool IconDayEnergy::IsWanted() const {
  // The 1 is the hour ahead from which the icon shows.
  return ActivityDataManager::HasTab(kEnergy) && zq_DailyVitReward::CanReceiveEnergy(1);
}
void IconDayEnergy::Enter() { EventHub::Open(kEnergy, "EveryDayEnergy"); }

}  // namespace game
