// Signing in on a player's first thirty days: each pays once, and what he has missed can be made up for jewels.
#include <algorithm>

#include "data/tables/EventTables.h"
#include "net/transport/records/EventRecords.h"
#include "server/Answers.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

constexpr int Refused = 0, NotEnoughJewels = -2;

// Days that have been signed, by calendar.
struct SignedDays {
  Map<int, Map<int, Ptr<SignDayData>>> days;
  FIELDS(SignedDays, days)
};

std::optional<DateTime> FirstDay(const Request& request) {
  const auto start = DateTime::Parse(request.save.PlayData.CreateTime);
  return start ? std::optional(start->date()) : std::nullopt;
}

// Today's number in the player's calendar; 0 when that isn't open.
int Today(const Request& request, const SignConfigTable& calendar) {
  const auto first = FirstDay(request);
  const int day = first ? (request.now.date() - *first).days() + 1 : 0;
  return calendar.signType == SignNewType::AllowAddSign && day > 0 && day <= calendar.OpenDays + calendar.DelayDays
             ? day
             : 0;
}

// All of its days, since each is a cell.
void Tell(Request& request, Login& login) {
  const auto known = request.player.Note<SignedDays>();
  for (const Ptr<SignConfigTable>& calendar : request.tables.Rows<SignConfigTable>("SignLandData")) {
    const int today = Today(request, *calendar);
    if (today == 0) continue;
    const Map<int, Ptr<SignDayData>> done = known.days.value(calendar->Id);
    const auto told = Ptr<SQLSignData>::New();
    told->SignId = calendar->Id;
    told->Day = today;
    told->StartTime = FirstDay(request)->Text(TimeForm);
    told->EndTime = FirstDay(request)->AddDays(calendar->OpenDays + calendar->DelayDays).Text(TimeForm);
    for (int day = 1; day <= calendar->OpenDays; ++day) {
      const Ptr<SignDayData> signedDay = done.value(day);
      told->SignDayDatas.Set(day, signedDay ? signedDay : Ptr<SignDayData>::New(day));
    }
    login.told2.SignDatas->Set(calendar->Id, told);
  }
}

ResSignLand Sign(Request& request) {
  const int id = request.Int("SignId"), day = request.Int("Day"), type = request.Int("Type");
  ResSignLand reply;
  reply.State = Refused;
  reply.Jewel = request.save.Base.Jewel;
  const auto calendar = request.tables.Find("SignLandData", &SignConfigTable::Id, id);
  const int today = calendar ? Today(request, *calendar) : 0;
  const auto& rewards = request.tables.Rows<SignRewardsData>("SignReward");
  const auto reward = std::ranges::find_if(
      rewards, [id, day](const Ptr<SignRewardsData>& one) { return one->SignId == id && one->Days == day; });
  auto known = request.player.Note<SignedDays>();
  reply.DayData = known.days.value(id).value(day);  // the answer that told of it may have been lost
  const bool isOpen = type == SignDayData::kSigned ? day == today : type == SignDayData::kMadeUp && day < today;
  if (today == 0 || !isOpen || reward == rewards.end() || reply.DayData) return reply;
  if (type == SignDayData::kMadeUp && request.Spend((*reward)->Cost) > 0) {
    reply.State = NotEnoughJewels;
    return reply;
  }
  const auto done = Ptr<SignDayData>::New(day, type, request.now.Text(TimeForm));
  known.days[id].Set(day, done);
  request.player.Note(known);

  // The balance comes without the jewels among the rewards, which the client adds.
  reply.Jewel = request.save.Base.Jewel;
  request.Give((*reward)->Item, (*reward)->Num);
  const auto given = Ptr<Equip>::New();
  given->ID = (*reward)->Item;
  given->Count = (*reward)->Num;
  reply.Equip.push_back(given);
  reply.State = type;
  reply.DayData = done;
  return reply;
}

const AtLogin telling(Tell);
const Answers answers = {{requests::ReqThrityDaySign, Sign}};

}  // namespace

}  // namespace game::server
