/*
 * Keeps the daily counts of two challenges in step with the server's date and writes the count of
 * wins and free tries on labels. RenewTries clears the counts that belong to an earlier date.
 */
#include "events/competitive/tries.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/liveness.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"

namespace game {

// True for any earlier date and not just for the day before. The hour doesn't matter: 23:59 is
// past one minute later.
bool IsYesterday(const std::string& date) {
  return ToolTime::SerTimeNewest.date() > ToolTime::StringToDate(date).date();
}

void RenewTries() {
  SaveData_User& player = *zq_UserInfo::UserData();
  // The two challenges have dates of their own, so one can be cleared without the other. The dates
  // themselves aren't changed here.
  if (IsYesterday(player.m_nChaDate)) player.m_nChaTime = 0;
  if (IsYesterday(player.m_strAHData)) player.m_nAHTimeFree = player.m_nAHTimes = 0;
}

void ShowTries(const Ref<Label>& won, const Ref<Label>& left, int rounds, int free) {
  // With 5 free tries, 3 rounds leave 2. After 7 rounds it would be -2, so it is held at 0 and
  // shown in red.
  const int more = std::max(free - rounds, 0);
  const std::string count = more > 0 ? "{0}" : "[FF0000]{0}[-]";
  won->text(LocalizationFishS::Get("EquipChallenge_Num", {rounds}));
  left->text("(" + LocalizationFishS::Get("EquipChallenge_NumFree") + Text::Format(count, {more}) + ")");
  for (const Ref<Label>& label : {won, left}) ZqUtil::SetLblShadow(label, Black, 1, {-2, 3, 0});
}

void RefreshLivenessSoon() { PreStart::Instance->After(1, &ZqUtil::RefreshLiveness); }

}  // namespace game
