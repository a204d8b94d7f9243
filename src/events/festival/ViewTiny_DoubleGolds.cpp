/*
 * Decides from static times and a level whether gold is multiplied now, and shows the period and a
 * countdown to its end.
 */
#include "events/festival/ViewTiny_DoubleGolds.h"

#include <algorithm>

#include "engine/widgets.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_DoubleGolds, IView_Tiny)

bool ViewTiny_DoubleGolds::IsGoldDouble() {
  const DateTime now = ToolTime::SerTimeNewest;
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  // Both ends count. Without a loaded player the level isn't asked.
  return startTime <= now && now <= endTime && (!player || fromLevel <= player->m_nLevel());
}

void ViewTiny_DoubleGolds::OnCreated() {
  IView_Tiny::OnCreated();
  // An end at 1 January 00:00:00 is shown as 31 December.
  const DateTime last = endTime.AddSeconds(-1);  // it may end at midnight
  _GoldDoubleTime->text(LocalizationFishS::Get("_EnergyTimeText", {startTime.year(), startTime.month(), startTime.day(),
                                                                   last.year(), last.month(), last.day()}));
}

void ViewTiny_DoubleGolds::Tick() {
  // After the end the countdown stays at zero instead of going negative.
  const TimeSpan left = std::max(endTime - ToolTime::SerTimeNewest, TimeSpan());
  _TextTime->text(
      LocalizationFishS::Get("_EnergyTimeRemainText", {left.days(), left.hours(), left.minutes(), left.seconds()}));
}

}  // namespace game
