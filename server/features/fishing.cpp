// A cast at a place: which fish takes the lure, what it is worth, and what becomes of it.
#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/WorldTables.h"
#include "net/transport/records/FishingRecords.h"
#include "server/Answers.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// --- What the tables say to the server only

struct Bite {
  std::string place, fish;
  float chance = 0;
  int hitPoints = 0, retryJewels = 0;
  static constexpr const char* Row = "t2 t3 chance hp t7";
  FIELDS(Bite, place, fish, chance, hitPoints, retryJewels)
};

struct Species {
  std::string id;
  float longest = 0, heaviest = 0;
  int rarity = 0, gold = 0, exp = 0, score = 0;
  static constexpr const char* Row = "t2 t3 kg t6 gold exp score";
  FIELDS(Species, id, longest, heaviest, rarity, gold, exp, score)
};

// How many per cent more rare and big fish take it.
struct Lure {
  std::string id;
  float rare = 0, big = 0;
  static constexpr const char* Row = "t2 t17 t18";
  FIELDS(Lure, id, rare, big)
};

// The first catches are the same for everybody.
struct FirstCatch {
  int caughtBefore = 0;
  std::string fish;
  static constexpr const char* Row = "id fish_id";
  FIELDS(FirstCatch, caughtBefore, fish)
};

constexpr int RareFrom = 3, BigFrom = 3;
// How often a fish is of grade D, C, B, A, S, SS, SSS.
constexpr float Grades[] = {34, 26, 18, 12, 6, 3, 1};

// --- The fish on the line

ENUM(Fate, None, Hooked, Landed, Lost)

struct CurrentFish {
  ResFishing fish;
  std::string place, cast;
  Fate fate = Fate::None;
  FIELDS(CurrentFish, fish, place, cast, fate)
};

// The player's fish when it has met this fate; else the request makes no sense.
CurrentFish Current(const Request& request, Fate fate) {
  const auto current = request.player.Note<CurrentFish>();
  if (current.fate != fate || request.Text("fid") != std::to_string(current.fish.FID)) {
    throw Refused{StateUnit::Err_Rewarded};
  }
  return current;
}

Ptr<Bite> Choose(Request& request, const std::string& place) {
  std::vector<Ptr<Bite>> bites;
  std::vector<float> chances;
  const Ptr<FirstCatch> first =
      request.tables.Find("TutFishData", &FirstCatch::caughtBefore, request.save.PlayData.CatchCnt);
  const Ptr<Lure> lure = request.tables.Find("ItemBaitData", &Lure::id, request.save.EquipOn.LureID);
  for (const Ptr<Bite>& bite : request.tables.Rows<Bite>("MapFishData")) {
    if (bite->place != place) continue;
    if (first && first->fish == bite->fish) return bite;
    const Ptr<Species> species = request.tables.Find("FishData", &Species::id, bite->fish);
    if (!species) continue;
    bites.push_back(bite);
    chances.push_back(bite->chance * (lure && species->rarity >= RareFrom ? 1 + lure->rare / 100 : 1));
  }
  const int chosen = request.chance.Pick(chances);
  return chosen < 0 ? nullptr : bites[static_cast<std::size_t>(chosen)];
}

int ChooseGrade(Request& request) {
  const Ptr<Lure> lure = request.tables.Find("ItemBaitData", &Lure::id, request.save.EquipOn.LureID);
  std::vector<float> chances(std::begin(Grades), std::end(Grades));
  for (std::size_t grade = BigFrom; lure && grade < chances.size(); ++grade) chances[grade] *= 1 + lure->big / 100;
  return request.chance.Pick(chances);
}

// Takes one of the worn lures or lines.
void WearOut(Request& request, const std::string& id, ResConsume& consumed) {
  const Ptr<Equip> item = request.Owned(id);
  if (!item || item->Count < 1) throw Refused{StateUnit::ErrArg};
  --item->Count;
  consumed.ListEquip.push_back(item);
}

ResFishing Cast(Request& request) {
  const std::string place = request.Text("placeName");
  auto last = request.player.Note<CurrentFish>();
  // After a cut line the client asks again for what it has not received.
  const auto cast = DateTime::Parse(last.cast);
  if (last.fate == Fate::Hooked && last.place == place && cast && request.now < cast->AddSeconds(20)) return last.fish;

  UserBase& base = request.save.Base;
  const Ptr<zq_MapData> map = request.tables.Find("MapData", &zq_MapData::m_strID, place);
  if (!map || map->m_iRequireLv > base.Level) throw Refused{StateUnit::LvNotEnough};
  // Who has enough for a plain cast may cast everywhere.
  if (base.Energy < Limits().UseEnergy) throw Refused{StateUnit::NoEnergy};
  const int cost = std::min(map->m_iRequiresCastingEnergy, base.Energy);
  const Ptr<Bite> bite = Choose(request, place);
  if (!bite) throw Refused{StateUnit::ErrArg};
  const Species& species = *request.tables.Find("FishData", &Species::id, bite->fish);

  ResFishing fish;
  fish.State = 1;
  fish.Consume = Ptr<ResConsume>::New();
  WearOut(request, request.save.EquipOn.LureID, *fish.Consume);
  WearOut(request, request.save.EquipOn.LineID, *fish.Consume);
  UseEnergy(base, cost, request.now);
  fish.Consume->Energy = -cost;
  fish.Consume->EnergyTime = base.EnergyTime;

  fish.ID = species.id;
  fish.FID = std::max(last.fish.FID + 1, request.now.unix());
  fish.Grade = ChooseGrade(request);
  // From half the length that the species can reach up to all of it; the weight grows with all three measures.
  const float size = (static_cast<float>(fish.Grade) + request.chance.Range(0.0F, 1.0F)) / std::size(Grades);
  const float length = 0.5F + size / 2;
  fish.Len = species.longest * length;
  fish.Weight = species.heaviest * length * length * length;
  fish.HP = static_cast<float>(bite->hitPoints) * (1 + 0.4F * size);
  const float worth = 1 + 0.2F * static_cast<float>(fish.Grade);
  fish.RewardGold = static_cast<int>(static_cast<float>(species.gold) * worth);
  fish.RewardExp = static_cast<int>(static_cast<float>(species.exp) * worth);
  fish.RewardScore = static_cast<int>(static_cast<float>(species.score) * worth);
  fish.RetryJewel = bite->retryJewels;
  fish.QuestCatchFish = request.Int("QuestCatchFish");

  ++request.save.PlayData.CastingCnt;
  request.player.Note(CurrentFish{fish, place, request.now.Text(TimeForm), Fate::Hooked});
  return fish;
}

// --- What becomes of it

void Record(Request& request, const ResFishing& fish) {
  const std::string now = request.now.Text(TimeForm);
  auto& records = request.save.Record;
  const auto known =
      std::ranges::find_if(records, [&](const Ptr<FishingRec>& record) { return record && record->ID == fish.ID; });
  if (known == records.end()) {
    // Catches count from 0.
    records.push_back(Ptr<FishingRec>::New(FishingRec{fish.ID, fish.Grade, fish.Len, fish.Weight, now, 0, 0}));
    return;
  }
  FishingRec& record = **known;
  ++record.Catches;
  if (fish.Grade > record.Grade || fish.Weight > record.Weight) record.Length = fish.Len;
  record.Grade = std::max(record.Grade, fish.Grade);
  record.Weight = std::max(record.Weight, fish.Weight);
}

ResCommon Outcome(const Request& request) {
  ResCommon reply;
  reply.State = 1;
  reply.OddsType = 1;  // no surprise
  reply.EnergyTime = request.save.Base.EnergyTime;
  reply.Jewel = request.save.Base.Jewel;
  return reply;
}

ResCommon Land(Request& request) {
  CurrentFish current = Current(request, Fate::Hooked);
  current.fate = Fate::Landed;
  request.player.Note(current);
  Record(request, current.fish);
  PlayData& counters = request.save.PlayData;
  ++counters.CatchCnt;
  if (current.place == "Map_0001_02") ++counters.CatchCntSTwo;
  return Outcome(request);
}

ResCommon Lose(Request& request) {
  auto current = request.player.Note<CurrentFish>();
  if (current.fate == Fate::Hooked) {
    current.fate = Fate::Lost;
    request.player.Note(current);
  }
  ResCommon reply = Outcome(request);
  reply.AdvertRetry = Ptr<AdvertInfo>::New(AdvertInfo{5, request.now.Text(TimeForm)});  // all used up
  return reply;
}

ResRetry HookAgain(Request& request) {
  CurrentFish current = Current(request, Fate::Lost);
  int& jewels = request.save.Base.Jewel;
  if (jewels < current.fish.RetryJewel) return {+StateUnit::NoJewel, jewels, nullptr};
  jewels -= current.fish.RetryJewel;
  current.fate = Fate::Hooked;
  request.player.Note(current);
  return {1, jewels, nullptr};
}

ResReward Sell(Request& request) {
  CurrentFish current = Current(request, Fate::Landed);
  current.fate = Fate::None;
  request.player.Note(current);
  request.Give(zq_CommonValue::GOLD_ID, current.fish.RewardGold);
  request.Give(zq_CommonValue::EXP_ID, current.fish.RewardExp);
  ResReward reply;
  reply.S = reply.M = 1;
  return reply;
}

// Reports that only count something.
RespCom Noted(Request&) { return {1}; }

const Answers answers = {
    {requests::ReqFishing, Cast},
    {requests::ReqFishingResult, Land},
    {requests::ReqFishingFailed, Lose},
    {requests::ReqFishingRetry, HookAgain},
    {requests::ReqRewardFishingWin, Sell},
    {requests::ReqHook, Noted},
    {requests::ReqTut, Noted},
    {requests::ReqADShow, Noted},
};

}  // namespace

}  // namespace game::server
