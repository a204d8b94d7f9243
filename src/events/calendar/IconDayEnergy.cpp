/*
 * Puts the hours of the energy gift on its hub icon and opens the energy tab on a tap. A timer set
 * up in OnCreated keeps the hours current, while HasNews and IsWanted ask the event data.
 */
#include "events/calendar/IconDayEnergy.h"

#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "events/calendar/zq_DailyVitReward.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(IconDayEnergy, HubIcon)

namespace {

constexpr WelfareRewardUIType kEnergy = WelfareRewardUIType::ENERGY;

}  // namespace

void IconDayEnergy::OnCreated() {
  HubIcon::OnCreated();
  Every(1, {this, &IconDayEnergy::ShowHours}, "", 0);
}

void IconDayEnergy::ShowHours() {
  using Gifts = zq_DailyVitReward;
  // Decided by the server's clock: if noon's slot ended at 14, hour 13 would still show it and
  // hour 14 the evening's. The evening's hours then stay until midnight.
  const bool isNoon = ToolTime::SerTimeNewest.hour() < Gifts::_MorReEndtTime;
  const int from = isNoon ? Gifts::_MorReStartTime : Gifts::_EveReStartTime;
  const int until = isNoon ? Gifts::_MorReEndtTime : Gifts::_EveReEndtTime;
  m_Time->text(std::to_string(from) + ":00-" + std::to_string(until) + ":00");
}

bool IconDayEnergy::HasNews() const { return ActivityDataManager::HasNews(kEnergy); }
// Both must hold: the tab exists, and the energy can be had with the lead of 1 that is passed.
bool IconDayEnergy::IsWanted() const {
  return ActivityDataManager::HasTab(kEnergy) && zq_DailyVitReward::CanReceiveEnergy(1);
}
void IconDayEnergy::Enter() { EventHub::Open(kEnergy, "EveryDayEnergy"); }

}  // namespace game
