/*
 * Fetches the timetable of the world boss and moves its events through their states as time
 * passes. InitActInfo asks the server, Register turns the answer into activities, and the registry
 * files them by type and starts three timers for each: notice, start and end. A timer runs one
 * step if its moment comes while it waits and another if the moment was past when it began. Losing
 * the focus stops the timers; on return they are started anew, so moments that passed meanwhile
 * get their late steps.
 */
#include "events/framework/ActivityBase.h"

#include <algorithm>
#include <utility>

#include "core/ToolTime.h"
#include "core/timers/NewDate.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "net/session/AskQuietly.h"
#include "net/transport/records/EventRecords.h"

namespace game {

REGISTER(ActivityManage, Component)

namespace {

using Activity = Ptr<ActivityBase>;
using Step = void (ActivityBase::*)();

// Looks at the clock each second: the device may have slept, or the server's time may be another one now.
Routine BeginTimer(Activity activity, DateTime time, Step action, Step outdatedAction) {
  constexpr double longest = 1;
  // The choice is made once, at the beginning: a moment already past gets the late step, and the
  // loop below is skipped.
  if (time <= ToolTime::SerTimeNewest) action = outdatedAction;
  while (time > ToolTime::SerTimeNewest) {
    // With 2.5 seconds left the waits are 1, 1 and about 0.5, so the last one doesn't overshoot by
    // up to a second.
    const double left = (time - ToolTime::SerTimeNewest).totalSeconds();
    co_await RealSeconds(static_cast<float>(std::min(left, longest)));
  }
  (*activity.*action)();
}

// A time that can't be read ends it there.
void Register(const ResLargeAct& reply) {
  // Only the first world boss entry is used, with one activity for each of its times. Those added
  // before an unreadable time stay.
  for (const Ptr<SLargeAct>& event : reply.LargeActInfo) {
    if (!event || event->ActID != +LimitActivity::ActivityType::WorldBoss) continue;
    for (const WBTimeInfo& times : event->ActInfo.TimesInfo) {
      const auto read = [](const std::string& time) { return DateTime::Parse(time).value(); };
      ActivityBase::AddActivity(
          Ptr<WorldBossActivity>::New(ActivityDate{read(times.StartTime), read(times.EndTime), read(times.NotifyT1)}));
    }
    return;
  }
}

}  // namespace

// --- What happens at its times

void ActivityBase::AdvanceInform() { ActivityBase::WaitOpen(); }

// Leaves the state alone once the start is past. AdvanceInform calls this with the base class
// named, so an override of WaitOpen doesn't run for a notice that comes on time.
void ActivityBase::WaitOpen() {
  if (MActivityDate.StatrTime >= ToolTime::SerTimeNewest) MActiveState = ActivityState::WaitActivityOpen;
}

// OnActivity is called virtually: a subclass that overrides both gets its OnActivity from within
// this base step too.
void ActivityBase::OpenActivity() {
  if (ToolTime::SerTimeNewest <= MActivityDate.EndTime) OnActivity();
}

// The end is checked because the late step of the start timer also comes here for an event that is
// long over.
void ActivityBase::OnActivity() {
  if (ToolTime::SerTimeNewest <= MActivityDate.EndTime) MActiveState = ActivityState::Activiting;
}

void ActivityBase::CloseActivity() { MActiveState = ActivityState::CloseActivity; }

// --- The registry

// Its timetable covers a week, and the game may run for longer.
void ActivityBase::InitActInfo() {
  // It follows the date with itself, so it registers again at each call. Events that the new
  // answer repeats are dropped in AddActivityToDic.
  NewDate::Follow(&InitActInfo);
  AskQuietly<proto::ReqLargeActInfo, ResLargeAct>(&Register);
}

void ActivityBase::AddActivity(const Activity& activity) { ActivityManage::instance()->AddActivityToDic(activity); }

void ActivityManage::AddActivityToDic(const Activity& activity) {
  if (!activity) return;
  std::vector<Activity>& all = Dic_Activity[activity->MActivityType];
  const DateTime start = activity->MActivityDate.StatrTime, yesterday = ToolTime::SerTimeNewest.AddDays(-1);
  // Same type and same start mean the same event. Adding it twice would start a second set of
  // timers and run its steps twice.
  if (std::ranges::any_of(all, [start](const Activity& one) { return one->MActivityDate.StatrTime == start; })) return;
  // Old events are cleared only when a new one of their type arrives, and only a day after their
  // end.
  std::erase_if(all, [yesterday](const Activity& one) { return one->MActivityDate.EndTime < yesterday; });
  all.push_back(activity);
  BeginActivityTime(activity);
}

void ActivityManage::BeginActivityTime(const Activity& activity) {
  using Base = ActivityBase;
  const ActivityDate& date = activity->MActivityDate;
  // For an event under way, WaitOpen changes nothing, OnActivity marks it as running, and only the
  // timer of the end still waits. Closing is the same step on time or late.
  start(BeginTimer(activity, date.AdvanceInformTime, &Base::AdvanceInform, &Base::WaitOpen));
  start(BeginTimer(activity, date.StatrTime, &Base::OpenActivity, &Base::OnActivity));
  start(BeginTimer(activity, date.EndTime, &Base::CloseActivity, &Base::CloseActivity));
}

// Nothing is told while the player is away; then all that he missed.
void ActivityManage::OnFocusChanged(bool hasFocus) {
  // Stopped on return as well, so that no timer can run twice.
  StopAll();
  if (hasFocus) start(ComeBack());
}

Routine ActivityManage::ComeBack() {
  for (const auto type : Dic_Activity.keys()) {
    // A copy, because a step run by a timer might add to the registry during the loop. The types
    // are spread over frames.
    const std::vector<Activity> all = Dic_Activity.at(type);
    for (const Activity& activity : all) BeginActivityTime(activity);
    co_await NextFrame();
  }
}

}  // namespace game
