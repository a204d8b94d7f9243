// Energy that comes back with time, and the two gifts of each day.
#include "events/framework/Commondata_Act.h"
#include "net/transport/records/QuestRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "server/Answers.h"
#include "server/Later.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// Energy that one gift adds. Take both adds it and hands it to Tell, which reports it as
// RewardVit.
constexpr int Gift = 12;
constexpr int Noon = 12, AfterNoon = 14, Evening = 21, Night = 23;  // hours

// When the gifts were last taken, by day.
struct EnergyGifts {
  // Each holds a day as yyyy-MM-dd. A gift counts as taken only while its text equals today's, so
  // nothing has to be cleared at midnight.
  std::string Noon, Evening;
  FIELDS(EnergyGifts, Noon, Evening)
};

ResBuyEnergy Refill(Request& request) {
  UserBase& base = request.save.Base;
  RefillEnergy(base, request.now);
  ResBuyEnergy reply;
  reply.State = 1;
  reply.NowJewel = base.Jewel;
  reply.NowEnergy = base.Energy;
  reply.EnergyTime = base.EnergyTime;
  return reply;
}

// Gives nothing itself: reward is only repeated in the reply. The gift notes are read afresh here,
// so Take has to store its change before it calls this, or the reply would still show the gift as
// open.
ResDailyVitReward Tell(Request& request, int reward) {
  const auto gifts = request.player.Note<EnergyGifts>();
  const std::string today = request.now.Text("yyyy-MM-dd");
  UserBase& base = request.save.Base;
  RefillEnergy(base, request.now);
  ResDailyVitReward reply;
  reply.NowEnergy = base.Energy;
  reply.RewardVit = reward;
  reply.IsRewardMor = gifts.Noon == today ? 1 : 0;
  reply.IsRewardEve = gifts.Evening == today ? 1 : 0;
  reply.TimeCur = request.now.Text(TimeForm);
  reply.EnergyTime = base.EnergyTime;
  reply.BoxLimit = Limits().BoxLimit;
  reply.BoxLimitHide = Limits().LimitHide;
  return reply;
}

// Once a day, and only between these hours; else everything stays as it is.
ResDailyVitReward Take(Request& request, std::string EnergyGifts::* taken, int from, int until) {
  auto gifts = request.player.Note<EnergyGifts>();
  const std::string today = request.now.Text("yyyy-MM-dd");
  const int hour = request.now.hour();
  // The end hour is excluded: with 12 and 14, a request at 13:59 is granted and one at 14:00 is
  // not. A refusal is an ordinary reply with a reward of 0.
  if (hour < from || hour >= until || gifts.*taken == today) return Tell(request, 0);
  gifts.*taken = today;
  // gifts is a local copy, so the day marked in it counts only once it is written back.
  request.player.Note(gifts);
  RefillEnergy(request.save.Base, request.now);
  // Added on top of the refilled energy, and no upper limit is applied here.
  request.save.Base.Energy += Gift;
  return Tell(request, Gift);
}

ResDailyVitReward TellGifts(Request& request) { return Tell(request, 0); }
ResDailyVitReward TakeNoon(Request& request) { return Take(request, &EnergyGifts::Noon, Noon, AfterNoon); }
ResDailyVitReward TakeEvening(Request& request) { return Take(request, &EnergyGifts::Evening, Evening, Night); }

// A line for the chat.
struct SystemLine {
  std::string SysString;
  FIELDS(SystemLine, SysString)
};

// Who is there when one of them begins to wait hears of it.
void Remind(Request& request, const Due&);
// Remind plans the next reminder, and planning needs this object, which in turn needs Remind. That
// circle is why Remind is declared ahead of its body.
const AtTime reminding("energy gift", Remind);

void PlanReminder(Request& request) {
  const DateTime today = request.now.date(), noon = today.AddHours(Noon), evening = today.AddHours(Evening);
  // At 10:00 the next reminder is today at 12:00, at 15:00 it is today at 21:00, and at 22:00 it
  // is tomorrow at 12:00. The comparisons are strict, so a reminder handled at exactly 12:00 plans
  // the evening and not itself again.
  request.Later(reminding, "", request.now < noon ? noon : request.now < evening ? evening : noon.AddDays(1));
}

void Remind(Request& request, const Due& due) {
  constexpr int fresh = 5;  // minutes; who comes later sees it himself
  // Comes before the checks, because the return below would otherwise end the chain of reminders
  // until the next login.
  PlanReminder(request);
  // A reminder due at 12:00 is still pushed at 12:05 but no longer at 12:06.
  if (request.now > due.time.AddMinutes(fresh) || !request.Running(CallBoardCSProtocal::DailyEnergy)) return;
  request.Push("zq_SystemChatPush", ToJson(SystemLine{"_DailyVitWaits"}));
}

const AtLogin planning(PlanReminder);

const Answers answers = {{requests::ReqTimeEnergy, Refill},
                         {requests::ReqDailyEnergyGetBool, TellGifts},
                         {requests::ReqDailyEnergyRewardMor, TakeNoon},
                         {requests::ReqDailyEnergyRewardEve, TakeEvening}};

const AtLogin refill([](Request& request) { RefillEnergy(request.save.Base, request.now); });

}  // namespace

}  // namespace game::server
