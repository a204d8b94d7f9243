// A cast with the worn tackle: what it costs, and what becomes of the fish.
#include <algorithm>

#include "aquarium/sim/growth.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "engine/text.h"
#include "net/transport/records/AccountRecords.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "quests/QuestType.h"
#include "server/Answers.h"
#include "server/features/events/Festivals.h"
#include "server/features/fishing/Bite.h"
#include "server/features/fishing/Catch.h"
#include "server/features/payment/placegifts.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// What a cast takes of the worn lure and line. Those with which a player starts never run out.
std::vector<Ptr<Equip>> Tackle(const Request& request) {
  std::vector<Ptr<Equip>> worn;
  for (const std::string& id : {request.save.EquipOn.LureID, request.save.EquipOn.LineID}) {
    if (id == zq_CommonValue::DEFAULT_LURE_ID || id == zq_CommonValue::DEFAULT_LINE_ID) continue;
    worn.push_back(request.Owned(id));
    if (!worn.back() || worn.back()->Count < 1) throw Refused{StateUnit::ErrArg};
  }
  return worn;
}

ResFishing CastAt(Request& request, const Ptr<zq_MapData>& map, CurrentFish next, const WantedFish& wanted = {}) {
  auto last = request.player.Note<CurrentFish>();
  const bool isWanted = wanted.id.empty() || (wanted.id == last.fish.ID && wanted.grade == last.fish.Grade);
  next.place = map ? map->m_strID : "";
  if (map && isWanted && last.IsAskedAgain(next)) {
    ResConsume& told = *last.fish.Consume;
    told.Energy = 0;  // the save has told it
    told.EnergyTime = request.save.Base.EnergyTime;
    for (Ptr<Equip>& item : told.ListEquip) item = request.Owned(item->ID);  // he may have bought some since
    return last.fish;
  }

  UserBase& base = request.save.Base;
  if (!map || (map->m_iRequireLv > base.Level && wanted.id.empty())) throw Refused{StateUnit::LvNotEnough};
  // Who has enough for a plain cast may cast everywhere.
  if (base.Energy < Limits().UseEnergy) throw Refused{StateUnit::NoEnergy};
  const int cost = std::min(map->m_iRequiresCastingEnergy, base.Energy);

  const std::vector<Ptr<Equip>> tackle = Tackle(request);

  next.fish = DrawBite(request, *map, wanted, next.round == Round::Plain);
  ResFishing& fish = next.fish;
  fish.Consume = Ptr<ResConsume>::New();
  fish.Consume->ListEquip = tackle;
  for (const Ptr<Equip>& item : tackle) --item->Count;
  UseEnergy(base, cost, request.now);
  request.Count(QuestType::energyuse, "", 0, cost);
  fish.Consume->Energy = -cost;
  fish.Consume->EnergyTime = base.EnergyTime;

  ++request.save.PlayData.CastingCnt;
  return HookNew(request, std::move(next));
}

Ptr<zq_MapData> AskedPlace(const Request& request) {
  return request.tables.Find("MapData", &zq_MapData::m_strFileName, request.Text("placeName"));
}

// --- What becomes of it

ResCommon Outcome(const Request& request) {
  ResCommon reply;
  reply.State = 1;
  reply.OddsType = 1;  // no surprise
  reply.EnergyTime = request.save.Base.EnergyTime;
  reply.Jewel = request.save.Base.Jewel;
  // The game takes these after every contest.
  if (request.save.AHTime) {
    reply.FreeTime = request.save.AHTime->AHTimeFree;
    reply.AHLockLevel = request.save.AHTime->AHLockLevel;
  }
  reply.EqpCha = request.save.EqpCha;
  return reply;
}

// The end of a round, which may bring a surprise. Challenges bring none.
ResCommon EndOf(Request& request, const CurrentFish& round) {
  ResCommon reply = Outcome(request);
  if (round.round != Round::Plain && round.round != Round::Race) return reply;
  const Ptr<zq_MapData> place = request.tables.Find("MapData", &zq_MapData::m_strID, round.place);
  reply.OddsTime = place ? DrawSurprise(request, place->m_iNO) : "";
  if (!reply.OddsTime.empty()) reply.OddsType = 0;
  return reply;
}

// The fourteenth catch: only its experience stays with the player.
bool IsTakenByShark(const Request& request, const ResFishing& fish) {
  return request.save.PlayData.CatchCnt == 14 && fish.ID == "Fish_01_01_09";
}

// Also of a fight that is lost.
void CountFury(Request& request) { request.Count(QuestType::stunuse, "", 0, std::clamp(request.Int("jerk"), 0, 100)); }

ResCommon Land(Request& request) {
  CurrentFish current = Current(request, Fate::Hooked);
  current.fate = Fate::Landed;
  current.goldTimes = GoldTimes(request);
  PlayData& counters = request.save.PlayData;
  ++counters.CatchCnt;
  if (current.place == "Map_0001_02") ++counters.CatchCntSTwo;
  CountFury(request);
  RoundEnds::Landed(request, current);
  request.player.Note(current);
  return EndOf(request, current);
}

void LandPlainly(Request& request, CurrentFish& current) {
  if (IsTakenByShark(request, current.fish)) {
    current.fate = Fate::None;
    return request.Give(zq_CommonValue::EXP_ID, current.fish.RewardExp);
  }
  // The game keeps no records of things and of what comes with an event.
  const auto species = request.tables.Find("FishData", &zq_FishData::m_strID, current.fish.ID);
  if (species && species->m_iTypeGroup == Ordinary) NoteRecord(request, current.fish);
  TakeCatch(request, current.fish);
}

const RoundEnds ends(Round::Plain, LandPlainly);

// How many adverts the player has watched today to have a fish again.
struct Adverts {
  int watched = 0;
  std::string day;
  FIELDS(Adverts, watched, day)
};

Adverts AdvertsToday(const Request& request) {
  const auto adverts = request.player.Note<Adverts>();
  const std::string today = request.now.date().Text(TimeForm);
  return adverts.day == today ? adverts : Adverts{0, today};
}

ResCommon Lose(Request& request) {
  auto current = request.player.Note<CurrentFish>();
  const bool isNews = current.fate == Fate::Hooked;
  if (isNews) {
    current.fate = Fate::Lost;
    CountFury(request);
    RoundEnds::Lost(request, current);
    request.player.Note(current);
  }
  ResCommon reply = isNews ? EndOf(request, current) : Outcome(request);
  reply.AdvertRetry = Ptr<AdvertInfo>::New(AdvertInfo{AdvertsToday(request).watched, request.now.Text(TimeForm)});
  return reply;
}

ResRetry HookAgain(Request& request) {
  CurrentFish current = Current(request, Fate::Lost);
  const int& jewels = request.save.Base.Jewel;
  if (request.Spend(current.fish.RetryJewel) > 0) return {+StateUnit::NoJewel, jewels, nullptr};
  current.fate = Fate::Hooked;
  request.player.Note(current);
  return {1, jewels, nullptr};
}

ResRetry HookForAdvert(Request& request) {
  constexpr int most = 5;
  CurrentFish current = Current(request, Fate::Lost);
  Adverts adverts = AdvertsToday(request);
  if (adverts.watched >= most) throw Refused{StateUnit::ErrArg};
  ++adverts.watched;
  request.player.Note(adverts);
  current.fate = Fate::Hooked;
  request.player.Note(current);
  return {1, request.save.Base.Jewel, nullptr};
}

void Pay(Request& request, CurrentFish landed) {
  landed.fate = Fate::None;
  request.player.Note(landed);
  const int gold = landed.fish.RewardGold * std::max(landed.goldTimes, 1);
  request.Give(zq_CommonValue::GOLD_ID, gold);
  request.Give(zq_CommonValue::EXP_ID, landed.fish.RewardExp);
  request.Count(QuestType::goldadded, "", 0, gold);
}

// Who closes the game before he has chosen has sold his fish.
void PayForTheLast(Request& request) {
  if (const auto last = request.player.Note<CurrentFish>(); last.fate == Fate::Landed) Pay(request, last);
}

ResReward Sell(Request& request) {
  const CurrentFish current = Current(request, Fate::Landed);
  Pay(request, current);
  ResReward reply;
  reply.S = 1;
  reply.M = std::max(current.goldTimes, 1);
  return reply;
}

ResRewardRaceFish SellInRace(Request& request) {
  const int state = Sell(request).S;
  return {state, request.save.Base.Gold};
}

// Fish are known by the second at which they came, so no two share one.
std::string FreeStart(const AquaInfo& aquarium, std::int64_t second) {
  const auto isTaken = [&aquarium](const std::string& start) {
    return std::ranges::any_of(aquarium.p, [&start](const auto& tank) {
      return std::ranges::any_of(tank.second, [&start](const auto& fish) { return fish && fish->t6 == start; });
    });
  };
  while (isTaken(std::to_string(second))) ++second;
  return std::to_string(second);
}

// The game names the tank. "0" is the answer when it has no room.
std::string Keep(Request& request) {
  const Ptr<AquaInfo::AquaFish> asked = FromJson<AquaInfo::AquaFish>(request.Text("main"));
  if (!asked) throw Refused{StateUnit::ErrArg};
  CurrentFish current = Current(request, Fate::Landed, std::to_string(asked->t9));
  const auto fish = Ptr<AquaInfo::AquaFish>::New();
  fish->t3 = asked->t3;
  AquaInfo& aquarium = request.save.Aqua;
  const Ptr<zq_Data_Aquarium> tank = request.tables.Find("AquariumData", &zq_Data_Aquarium::m_strAquaID, fish->t3);
  if (!tank || std::ranges::find(aquarium.a, fish->t3) == aquarium.a.end()) return "0";
  auto& kept = aquarium.p[fish->t3];
  if (std::ssize(kept) >= tank->m_iMaxCount) return "0";

  current.fate = Fate::None;
  request.player.Note(current);
  fish->t1 = current.fish.ID;
  fish->t2 = current.fish.Weight;
  fish->t4 = current.place;
  fish->t5 = current.fish.Grade;
  fish->t6 = FreeStart(aquarium, FishGrowth::Second(request.now));
  fish->t8 = current.fish.RewardGold;
  kept.push_back(fish);
  request.Give(zq_CommonValue::EXP_ID, current.fish.RewardExp);
  request.Count(QuestType::aquaputin, current.fish.ID);
  ResPutAqua reply;
  reply.S = reply.M = 1;
  reply.D = fish->t6;
  return TextFor(request, reply);
}

struct LessonReward {
  int caught = 0;  // with which it came
  FIELDS(LessonReward, caught)
};

// Who has taken the lessons so far gets their present, once.
Ptr<Equip> GiveLessonReward(Request& request) {
  const PlayData& play = request.save.PlayData;
  if (play.IsSkipTut != -1 || request.player.Note<LessonReward>().caught > 0) return nullptr;
  for (const Ptr<zq_TutFishData>& row : request.tables.Rows<zq_TutFishData>("TutFishData")) {
    const std::vector<std::string> reward = Text::Split(row->Reward, ",");
    if (row->ID >= play.CatchCnt || reward.size() != 2) continue;
    request.player.Note(LessonReward{play.CatchCnt});
    const auto given = Ptr<Equip>::New();
    given->ID = reward[0];
    given->Count = Text::Int(reward[1]);
    request.Give(given->ID, given->Count);
    return given;
  }
  return nullptr;
}

// The player wants the first lessons, or has been through some of them; or he doesn't want them. The game adds what
// this tells to what he has.
ResSkipTut ChooseLessons(Request& request) {
  request.save.PlayData.IsSkipTut = request.Int("IsSkip") == 0 ? -1 : 1;
  return {GiveLessonReward(request), request.save.PlayData.IsSkipTut};
}

ResFishing CastPlainly(Request& request) { return Cast(request, {}); }
ResFishing TestPlainly(Request& request) { return TestCast(request, {}); }

// Reports that only count something.
RespCom Noted(Request&) { return {1}; }

const Answers answers = {
    {requests::ReqFishing, CastPlainly},
    {requests::ReqTestFishing, TestPlainly},
    {requests::ReqFishingResult, Land},
    {requests::ReqFishingRaceResult, Land},
    {requests::ReqFishingFailed, Lose},
    {requests::ReqFishingRetry, HookAgain},
    {requests::ReqAdvertFishRetry, HookForAdvert},
    {requests::ReqRewardFishingWin, Sell},
    {requests::ReqRewardRaceFishWin, SellInRace},
    {requests::ReqPutAqua, Keep},
    {requests::ReqIsSkipTut, ChooseLessons},
    {requests::ReqHook, Noted},
    {requests::ReqTut, Noted},
    {requests::ReqADShow, Noted},
};

const AtLogin paying(PayForTheLast);
// Who has closed the game before the present came finds it in his bag.
const AtLogin rewarding([](Request& request) { GiveLessonReward(request); });

}  // namespace

ResFishing Cast(Request& request, const CurrentFish& round) { return CastAt(request, AskedPlace(request), round); }

// One that is at home nowhere or everywhere bites where the player has cast last.
ResFishing TestCast(Request& request, const CurrentFish& round) {
  if (!request.realm.hasTesters) throw Refused{StateUnit::ErrArg};
  Ptr<zq_MapData> place = AskedPlace(request);
  for (const std::string& id : {request.player.Note<CurrentFish>().place, std::string("Map_0001_01")}) {
    if (!place) place = request.tables.Find("MapData", &zq_MapData::m_strID, id);
  }
  return CastAt(request, place, round, {request.Text("fishName"), std::clamp(request.Int("grade"), 0, 6)});
}

}  // namespace game::server
