/*
 * Works out which of the timed events are on and turns that into times for the game, bite factors,
 * coins and the gold multiplier. RunOrNext finds the run behind a tab; SwitchesNow tells the game
 * of it, and RunningFestival narrows it to what is on now and fits the player's level. Players
 * hear of it at login, and a timer at midnight tells those still here and sets itself again. The
 * day's catches are kept in the save, where CaughtToday gives access to them and BitesNow checks
 * them against the limit.
 */
#include "server/features/events/Festivals.h"

#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "engine/json.h"
#include "events/EventSave.h"
#include "server/Answers.h"
#include "server/Later.h"
#include "server/features/fishing/Bite.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

using Kind = CallBoardCSProtocal;
using Tab = WelfareRewardUIType;

// The events behind a tab. Only one can be on; where two would be, the first.
std::vector<Kind> KindsOf(Tab tab) {
  if (tab == Tab::ACTIVITYCAN) return {MoreLitter};
  if (tab == Tab::ACTIVITYCNGREEN) return {GreenFish};
  if (tab == Tab::ACTIVITYSPECIALFISH) return {Kind::YanHuaNewYear, Kind{134}, Kind{135}, Kind{136}, Kind{137}};
  return {};
}

bool IsSpecial(int group) { return group >= 131 && group <= 137; }

// What is on, else what comes next.
std::optional<ActivityRun> RunOrNext(const Request& request, Tab tab) {
  // A run that is on ends the search at once. Otherwise the earliest start wins, and of equal
  // starts the first in the list.
  std::optional<ActivityRun> next;
  for (const Kind kind : KindsOf(tab)) {
    const auto run = request.realm.activities.Next(kind, request.now);
    if (run && run->Has(request.now)) return run;
    if (run && (!next || run->start < next->start)) next = run;
  }
  return next;
}

// --- What the game learns of them, because the list of events leaves them out

// These stand among the login's switches under the same names.
struct Switches {
  // The field names become the JSON keys that Tell reads into the login's limits, so renaming one
  // here breaks the match.
  std::string ActivityCanOpen, ActivityCanEnd;
  int SpecialFishType = 0;
  std::string SpecialFishPrice, SpecialFishOpen, SpecialFishEnd;
  int CNGreenFishType = 0;
  std::string CNGreenFishOpen, CNGreenFishEnd;
  FIELDS(Switches, ActivityCanOpen, ActivityCanEnd, SpecialFishType, SpecialFishPrice, SpecialFishOpen, SpecialFishEnd,
         CNGreenFishType, CNGreenFishOpen, CNGreenFishEnd)
};

std::string SwitchesNow(const Request& request) {
  Switches told;
  // Fills in both times through the references and returns the event, or null with the texts left
  // untouched when nothing is on or to come.
  const auto tell = [&request](Tab tab, std::string& start, std::string& end) {
    const auto run = RunOrNext(request, tab);
    if (!run) return Ptr<Activity>();
    start = run->start.Text(TimeForm);
    end = run->end.Text(TimeForm);
    return run->event;
  };
  tell(Tab::ACTIVITYCAN, told.ActivityCanOpen, told.ActivityCanEnd);
  if (const auto event = tell(Tab::ACTIVITYSPECIALFISH, told.SpecialFishOpen, told.SpecialFishEnd)) {
    told.SpecialFishType = +event->kind;
    // For the special fish the event's title carries the price.
    told.SpecialFishPrice = event->title;
  }
  if (const auto event = tell(Tab::ACTIVITYCNGREEN, told.CNGreenFishOpen, told.CNGreenFishEnd)) {
    told.CNGreenFishType = +event->kind;
  }
  return ToJson(told);
}

// Declared ahead because the timer needs this function, while its body needs the timer through
// AwaitMidnight.
void TellAgain(Request& request, const Due&);
const AtTime midnight("festivals", TellAgain);

void AwaitMidnight(Request& request) { request.Later(midnight, "", request.now.date().AddDays(1)); }

// Who is here on the next day has to learn what comes then.
void TellAgain(Request& request, const Due&) {
  // At login Tell already sends the switches and sets the timer, so doing it here too would be
  // double.
  if (request.isLogin) return;
  request.Push("FestivalTimes", SwitchesNow(request));
  AwaitMidnight(request);
}

void Tell(Request& request, Login& login) {
  EventCatches(request.save, request.now);  // yesterday's don't count any more
  ReadJson(SwitchesNow(request), login.limits);
  AwaitMidnight(request);
}

const AtLogin telling(Tell);

}  // namespace

std::optional<ActivityRun> RunningFestival(const Request& request, Tab tab) {
  const auto run = RunOrNext(request, tab);
  // RunOrNext may return a run that is still to come, so the time is checked once more.
  return run && run->Has(request.now) && request.save.Base.Level >= run->event->level ? run : std::nullopt;
}

std::optional<ActivityRun> Usable(const Request& request, Kind kind) {
  auto run = request.realm.activities.Running(kind, request.now);
  // Asks again as of an hour ago: an event that ended at 10:00 is still found at 10:40, because it
  // ran at 9:40.
  if (!run) run = request.realm.activities.Running(kind, request.now.AddHours(-1));
  return run && request.save.Base.Level >= run->event->level ? run : std::nullopt;
}

std::string CoinOf(Kind kind, int number) {
  using V = zq_CommonValue;
  if (kind == Kind::LuckyWheel) return V::JEWEL_ID;
  if (kind == Kind::LuckyWheelActivity) return V::ActivityCoin_ID;
  if (kind == Kind::MermaidWheel) return V::WaterCoreCoin_ID;
  // Event 150 with number 1 gives Ie_act_150_01.
  return "Ie_act_" + std::to_string(+kind) + "_0" + std::to_string(number);
}

// The pointer leads into the save, so a caller can raise the count through it. All special fish
// share one counter.
int* CaughtToday(SaveData& save, DateTime now, int group) {
  if (group == Bottles) return &EventCatches(save, now).Times;
  if (group == +GreenFish) return &EventCatches(save, now).CNGreenFishTimes;
  return IsSpecial(group) ? &EventCatches(save, now).SpecialFishTimes : nullptr;
}

// Groups without a limit keep their usual odds. At 50 catches a limited group stops for the day,
// event or not. Below that, bottles bite three times as often during their event, and event fish
// bite only on a plain cast while the event with exactly their code runs.
float BitesNow(const Request& request, int group, bool isPlainCast) {
  constexpr int most = 50;
  constexpr float litter = 3;
  const int* const caught = CaughtToday(request.save, request.now, group);
  if (!caught) return 1;
  if (*caught >= most) return 0;
  if (group == Bottles) return RunningFestival(request, Tab::ACTIVITYCAN) ? litter : 1;
  const auto run = RunningFestival(request, IsSpecial(group) ? Tab::ACTIVITYSPECIALFISH : Tab::ACTIVITYCNGREEN);
  return isPlainCast && run && +run->event->kind == group ? 1 : 0;
}

int GoldTimes(const Request& request) {
  const auto run = request.Running(Kind::MGoldDouble);
  // The event's status is the multiplier; a status of 0 still leaves the gold at its normal
  // amount.
  return run ? std::max(run->event->status, 1) : 1;
}

}  // namespace game::server
