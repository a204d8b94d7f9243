// Activity points of the day and of the week.
#include <algorithm>

#include "data/tables/EventTables.h"
#include "net/transport/records/QuestRecords.h"
#include "server/Answers.h"
#include "server/Deeds.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// What earns points, as the table numbers it, and where the day's record counts it.
struct Source {
  QuestType what;
  int row;
  // A pointer to the member, so that Count can raise the right counter without a case for each
  // source.
  int Liveness::* counter;
};
constexpr Source Sources[] = {
    {QuestType::load, 48, &Liveness::Load},       {QuestType::attendacthero, 49, &Liveness::ActHero},
    {QuestType::attendrace, 50, &Liveness::Race}, {QuestType::eqpchallenge, 51, &Liveness::Eqpcha},
    {QuestType::kun, 52, &Liveness::Kun},         {QuestType::dailyquest, 53, &Liveness::Daily},
    {QuestType::attendbox, 54, &Liveness::Box},   {QuestType::energybuy, 55, &Liveness::BuyEnergy},
    {QuestType::goldbuy, 56, &Liveness::BuyGold}, {QuestType::aquaputin, 9, &Liveness::Aqua},
};

void Count(Request& request, const Deed& deed) {
  const auto source = std::ranges::find(Sources, deed.what, &Source::what);
  // Both records must exist, because one deed adds to the day and the week together.
  if (source == std::end(Sources) || !request.save.Live || !request.save.LiveWeek) return;
  const auto row = request.tables.Find("LivenessData", &LivenessData::LiveType, source->row);
  int& times = (*request.save.Live).*source->counter;
  if (!row || times >= row->TypeNum) return;
  // Cuts off what goes beyond the day's limit. With a limit of 5, 3 already counted and a deed of
  // 4, only 2 are added; at 10 points each, day and week both gain 20.
  const int added = std::min(deed.amount, row->TypeNum - times);
  times += added;
  request.save.Live->LiveNum += added * row->OnceAdd;
  request.save.LiveWeek->LiveNum += added * row->OnceAdd;
}

// A week begins on Monday.
DateTime WeekOf(DateTime day) { return day.date().AddDays(-((day.dayOfWeek() + 6) % 7)); }

void Renew(Request& request) {
  const std::string now = request.now.Text(TimeForm);
  Ptr<Liveness>& day = request.save.Live;
  Ptr<LivenessWeek>& week = request.save.LiveWeek;
  const auto last = DateTime::Parse(day ? day->Date : ""), lastWeek = DateTime::Parse(week ? week->Date : "");
  // WeekOf takes both dates back to their Monday before they are compared. A day numbered 3 goes
  // back 2 days, and one numbered 0 goes back 6, so it belongs to the week that is ending.
  if (!lastWeek || WeekOf(*lastWeek) != WeekOf(request.now)) week = Ptr<LivenessWeek>::New(LivenessWeek{now, 0, {}});
  if (last && last->date() == request.now.date()) return;
  day = Ptr<Liveness>::New();
  day->Date = now;
  // Comes last, since Count drops the deed unless the records of both day and week are in place.
  // It runs once for each new day's record.
  request.Count(QuestType::load);
}

ResRefreshAllLive Tell(Request& request) {
  Renew(request);
  return {request.save.Live, request.save.LiveWeek};
}

ResLiveReward Reward(Request& request) {
  enum { TooFew = -1, Taken = -2, Day = 1 };
  ResLiveReward reply;
  const int points = request.Int("Live"), kind = request.Int("Type");
  const auto& chests = request.tables.Rows<LivenessRewardsData>("LivenessRewardData");
  const auto chest =
      std::ranges::find_if(chests, [&](const auto& one) { return one->LiveNum == points && one->Type == kind; });
  if (chest == chests.end()) throw Refused{StateUnit::ErrArg};
  // Works on either record, as both have LiveNum and Reward. Points are compared but not used up,
  // so one total can open several chests; the key, such as 50, keeps each from being opened twice.
  const auto open = [&](auto& record) {
    const std::string key = std::to_string(points);
    if (record->LiveNum < points) return +TooFew;
    if (record->Reward.contains(key)) return +Taken;
    record->Reward.Set(key, -1);
    return 0;
  };
  // Creates missing records and replaces outdated ones, so open has a record to work on and
  // yesterday's points cannot open today's chest.
  Renew(request);
  reply.State = kind == Day ? open(request.save.Live) : open(request.save.LiveWeek);
  if (reply.State < 0) return reply;
  for (const zq_QuestItem& item : (*chest)->ItemList) {
    const auto given = Ptr<Equip>::New();
    given->ID = item.ID;
    given->Count = item.Cont;
    request.Give(item.ID, item.Cont);
    reply.GiveEquips.push_back(given);
    // For a chest of the day both lists hold the same record with the amount given; for one of the
    // week this list tells the total after the gift.
    reply.Equip.push_back(kind == Day ? given : request.Told(item.ID, item.Cont));
  }
  return reply;
}

const AtDeed counting(Count);
const AtLogin renewal(Renew);
const Answers answers = {{requests::ReqRefreshAllLive, Tell}, {requests::ReqGetLiveReward, Reward}};

}  // namespace

}  // namespace game::server
