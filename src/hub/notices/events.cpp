// The list of events that the login tells.
#include "core/ToolTime.h"
#include "engine/json.h"
#include "engine/log.h"
#include "events/calendar/ViewTiny_SignJewels.h"
#include "events/festival/ViewTiny_DoubleGolds.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/invitations.h"
#include "hub/notices/NetRec.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "web/GoUtilS.h"
#include "web/service/ActivityRecords.h"

namespace game {

namespace {

using com::qx::networking::Activity;
using com::qx::networking::ActivityData;
using enum CallBoardCSProtocal;

// Some windows know when their event runs.
void TellWindow(const ActivityItemData& event) {
  // The plus turns the enumerator into the plain number that the event carries.
  if (event.returnenum == +MGoldDouble) {
    ViewTiny_DoubleGolds::Status = event.status;
    ViewTiny_DoubleGolds::startTime = event.starttime;
    ViewTiny_DoubleGolds::endTime = event.overtime;
    ViewTiny_DoubleGolds::fromLevel = event.ShowLevel_Min;
  }
  if (event.returnenum != +DailyReward30) return;
  ViewTiny_SignJewels::startTime = event.starttime;
  ViewTiny_SignJewels::endTime = event.overtime;
  ViewTiny_SignJewels::startLv = event.ShowLevel_Min;
}

// Whoever comes home from the water is invited to the event for single purchases, but not in his first days.
bool IsInvitedToPurchases() {
  constexpr int lessonCatches = 17, lessonLevel = 2;
  const SaveData_User& player = *zq_UserInfo::UserData();
  // All of these have to hold: the first seven days are over, the catch count passes the check for
  // the lesson, the shop is not held back by the tutorial, and the level is at least 3 or the
  // tutorial is skipped.
  return !zq_UserInfo::IsNewUserSevenDay() && !player.CatchCnt_EqualCtrl(lessonCatches) &&
         (player.m_nLevel() > lessonLevel || GoUtilS::IsSkipTut()) && !Tut_Switch::sm_bTutLimitTheShop;
}

}  // namespace

// Builds the event list anew from two sources: first the events for new players, which the login
// left as JSON, then those of the server's answer. What follows depends on the type: at the start
// the player may get the invitation, and otherwise the event data are set up.
void NetRec::Refresh_ActivityList(std::string_view, const Ptr<com::qx::networking::ActivityRes>& ar, int type) {
  constexpr int firstInvitedLevel = 3;
  auto& events = Commondata_Act::NewActivityData;
  events.clear();
  m_CurrTime = ToolTime::SerTimeNewest;
  for (const auto& [id, text] : zq_UserInfo::DicNewPlayerActs) {
    const Ptr<ActivityData> told = FromJson<ActivityData>(text.text);
    // A text that cannot be read costs just its own event.
    if (!told) continue;
    // These events enter the list whatever their times are; the check against the clock is for the
    // server's list below.
    const Ptr<ActivityItemData> event = events.emplace_back(Commondata_Act::Made(*told));
    if (event->returnenum == +SigReCharge && type == BackFromFishing && IsInvitedToPurchases()) ZqUtil::SigShowCtrl();
  }
  // A missing answer counts as an empty list, so the events for new players still stand. The loop
  // runs over a copy, which lives until it ends.
  for (const Activity& told : ar ? ar->activitys : std::vector<Activity>()) {
    const Ptr<ActivityItemData> event = Commondata_Act::Made(told);
    // Both ends are excluded: an event from 100 to 200 is left out at 100, taken at 101 and left
    // out again at 200.
    if (event->starttime >= m_CurrTime || m_CurrTime >= event->overtime) continue;
    events.push_back(event);
    TellWindow(*event);
  }
  if (type != AtStart) return ActivityDataManager::InitActData();  // at the start the player's data are still to come
  if (zq_UserInfo::UserData()->m_nLevel() >= firstInvitedLevel) ZqUtil::ShowActivityCtrl();
}

}  // namespace game
