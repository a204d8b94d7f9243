// Energy that comes back with time, and the two gifts of each day.
#include "net/transport/records/QuestRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "server/Answers.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

constexpr int Gift = 12;

// When the gifts were last taken, by day.
struct EnergyGifts {
  // Each holds the day as yyyy-MM-dd, and a gift counts as taken when that text equals today's.
  std::string Noon, Evening;
  FIELDS(EnergyGifts, Noon, Evening)
};

ResBuyEnergy Refill(Request& request) {
  UserBase& base = request.save.Base;
  // Brings the energy up to the present first, so that the reply doesn't show an old amount.
  RefillEnergy(base, request.now);
  ResBuyEnergy reply;
  reply.State = 1;
  reply.NowJewel = base.Jewel;
  reply.NowEnergy = base.Energy;
  reply.EnergyTime = base.EnergyTime;
  return reply;
}

// Builds the answer for all three gift requests; reward is what was given just now, 0 for a mere
// question. It reads the note afresh, so a change has to be stored before this is called.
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
  // The first hour counts and the last doesn't: 12 and 14 mean 12:00 to 13:59.
  if (hour < from || hour >= until || gifts.*taken == today) return Tell(request, 0);
  gifts.*taken = today;
  // Stored before Tell, which would otherwise report the gift as still to be had.
  request.player.Note(gifts);
  // What time has brought is settled on the old amount, then the gift is added on top, with no
  // upper limit applied here.
  RefillEnergy(request.save.Base, request.now);
  request.save.Base.Energy += Gift;
  return Tell(request, Gift);
}

ResDailyVitReward TellGifts(Request& request) { return Tell(request, 0); }
ResDailyVitReward TakeNoon(Request& request) { return Take(request, &EnergyGifts::Noon, 12, 14); }
ResDailyVitReward TakeEvening(Request& request) { return Take(request, &EnergyGifts::Evening, 21, 23); }

const Answers answers = {{requests::ReqTimeEnergy, Refill},
                         {requests::ReqDailyEnergyGetBool, TellGifts},
                         {requests::ReqDailyEnergyRewardMor, TakeNoon},
                         {requests::ReqDailyEnergyRewardEve, TakeEvening}};

// Energy for the time away is there as soon as the player logs in.
const AtLogin refill([](Request& request) { RefillEnergy(request.save.Base, request.now); });

}  // namespace

}  // namespace game::server
