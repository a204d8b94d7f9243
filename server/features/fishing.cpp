// A cast at a place: what it costs, and what becomes of the fish.
#include <algorithm>
#include <cmath>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "engine/text.h"
#include "net/transport/records/AccountRecords.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "quests/QuestType.h"
#include "server/Answers.h"
#include "server/features/Bite.h"
#include "server/features/placegifts.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// --- The fish on the line

ENUM(Fate, None, Hooked, Landed, Lost)

struct CurrentFish {
  ResFishing fish;
  std::string place;
  Fate fate = Fate::None;
  FIELDS(CurrentFish, fish, place, fate)
};

// The player's fish when it has met this fate; else the request makes no sense.
CurrentFish Current(const Request& request, Fate fate, const std::string& fid) {
  const auto current = request.player.Note<CurrentFish>();
  if (current.fate != fate || fid != std::to_string(current.fish.FID)) throw Refused{StateUnit::Err_Rewarded};
  return current;
}
CurrentFish Current(const Request& request, Fate fate) { return Current(request, fate, request.Text("fid")); }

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

// A client that hasn't told how the last one ended has never received it, and asks again.
bool IsAskedAgain(const CurrentFish& last, const std::string& place) {
  return last.fate == Fate::Hooked && last.place == place;
}

ResFishing CastAt(Request& request, const Ptr<zq_MapData>& map, const WantedFish& wanted = {}) {
  auto last = request.player.Note<CurrentFish>();
  const bool isWanted = wanted.id.empty() || wanted.id == last.fish.ID;
  if (map && isWanted && IsAskedAgain(last, map->m_strID)) {
    last.fish.Consume->Energy = 0;  // the save has told it
    return last.fish;
  }

  UserBase& base = request.save.Base;
  if (!map || (map->m_iRequireLv > base.Level && wanted.id.empty())) throw Refused{StateUnit::LvNotEnough};
  // Who has enough for a plain cast may cast everywhere.
  if (base.Energy < Limits().UseEnergy) throw Refused{StateUnit::NoEnergy};
  const int cost = std::min(map->m_iRequiresCastingEnergy, base.Energy);

  const std::vector<Ptr<Equip>> tackle = Tackle(request);

  ResFishing fish = DrawBite(request, *map, wanted);
  fish.State = 1;
  fish.FID = std::max(last.fish.FID + 1, request.now.unix());
  fish.Consume = Ptr<ResConsume>::New();
  fish.Consume->ListEquip = tackle;
  for (const Ptr<Equip>& item : tackle) --item->Count;
  UseEnergy(base, cost, request.now);
  request.Count(QuestType::energyuse, "", 0, cost);
  fish.Consume->Energy = -cost;
  fish.Consume->EnergyTime = base.EnergyTime;

  ++request.save.PlayData.CastingCnt;
  request.player.Note(CurrentFish{fish, map->m_strID, Fate::Hooked});
  return fish;
}

Ptr<zq_MapData> AskedPlace(const Request& request) {
  return request.tables.Find("MapData", &zq_MapData::m_strFileName, request.Text("placeName"));
}

ResFishing Cast(Request& request) { return CastAt(request, AskedPlace(request)); }

// Testers name the fish, which bites as at its home, whatever the player's level. One that is at home nowhere or
// everywhere bites where he has cast last.
ResFishing TestCast(Request& request) {
  if (!request.realm.hasTesters) throw Refused{StateUnit::ErrArg};
  Ptr<zq_MapData> place = AskedPlace(request);
  for (const std::string& id : {request.player.Note<CurrentFish>().place, std::string("Map_0001_01")}) {
    if (!place) place = request.tables.Find("MapData", &zq_MapData::m_strID, id);
  }
  return CastAt(request, place, {request.Text("fishName"), std::clamp(request.Int("grade"), 0, 6)});
}

// --- Against the present hero of the challenge, as strong as the player has chosen

int HitPoints(const Request& request, const zq_ActHeroData& hero) {
  constexpr int firstPlace = 100, levels = 9;
  const Ptr<zq_MapData> map = request.tables.Find("MapData", &zq_MapData::m_iNO, firstPlace + hero.MapSeceneID);
  if (!map) throw Refused{StateUnit::ErrArg};
  const float share = static_cast<float>(hero.Difficulte - 1) / levels;
  return static_cast<int>(map->m_fMinHP * std::pow(map->m_fMaxHP / map->m_fMinHP, share));
}

struct Monster {
  std::string id;
  float longest = 0, heaviest = 0;
  static constexpr const char* Row = "t2 t3 kg";
  FIELDS(Monster, id, longest, heaviest)
};

// Each has its own place.
ResFishing HookMonster(Request& request, const std::string& id, int grade, float hitPoints,
                       std::vector<Ptr<ResActHeroReward>> rewards) {
  const auto last = request.player.Note<CurrentFish>();
  if (IsAskedAgain(last, id)) return last.fish;
  ResFishing fish;
  fish.State = 1;
  fish.FID = std::max(last.fish.FID + 1, request.now.unix());
  fish.ID = id;
  fish.Grade = grade;
  fish.HP = hitPoints;
  fish.RewardArray = std::move(rewards);
  if (const auto species = request.tables.Find("FishData", &Monster::id, id)) {
    const float size = request.chance.Range(0.7F, 1.0F);
    fish.Len = species->longest * size;
    fish.Weight = species->heaviest * size;
  }
  request.player.Note(CurrentFish{fish, id, Fate::Hooked});
  return fish;
}

ResFishing CastAtHero(Request& request) {
  const int kind = std::max(request.save.PlayData.ActHeroType, 1);
  const int level = request.save.AHTime ? std::max(request.save.AHTime->AHLevel, 1) : 1;
  const auto& rows = request.tables.Rows<zq_ActHeroData>("ActHeroData");
  const auto found = std::ranges::find_if(rows, [kind, level](const Ptr<zq_ActHeroData>& row) {
    return row->MonsterIndex == kind && row->Difficulte == level;
  });
  if (found == rows.end()) throw Refused{StateUnit::ErrArg};
  const zq_ActHeroData& hero = **found;
  const auto reward = [](const char* id, int count) { return Ptr<ResActHeroReward>::New(ResActHeroReward{id, count}); };
  return HookMonster(
      request, "ActHero_0" + std::to_string(kind), hero.MonsterGrade, static_cast<float>(HitPoints(request, hero)),
      {reward(zq_CommonValue::EXP_ID, hero.Exp_Reward), reward(zq_CommonValue::GOLD_ID, hero.Gold_Reward)});
}

// What is left of the world boss all players know from its event.
ResFishing CastAtWorldBoss(Request& request) { return HookMonster(request, "Kun", 6, 1, {}); }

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

// At the end of a round there. Challenges have places of their own.
ResCommon PerhapsWithSurprise(Request& request, const std::string& map, ResCommon reply) {
  const Ptr<zq_MapData> place = request.tables.Find("MapData", &zq_MapData::m_strID, map);
  reply.OddsTime = place ? DrawSurprise(request, place->m_iNO) : "";
  if (!reply.OddsTime.empty()) reply.OddsType = 0;
  return reply;
}

// The fourteenth catch: only its experience stays with the player.
bool IsTakenByShark(const Request& request, const ResFishing& fish) {
  return request.save.PlayData.CatchCnt == 13 && fish.ID == "Fish_01_01_09";
}

void CountCatch(Request& request, const ResFishing& fish, const Ptr<zq_FishData>& species) {
  const auto grade = static_cast<float>(fish.Grade);
  request.Count(QuestType::fishall, fish.ID);
  request.Count(QuestType::fishid, fish.ID);
  request.Count(QuestType::fishmeet, fish.ID);
  request.Count(QuestType::fishsize, fish.ID, fish.Len);
  request.Count(QuestType::fishgrade, fish.ID, grade);
  request.Count(QuestType::fishidgrade, fish.ID, grade);
  if (species) request.Count(QuestType::fishstar, fish.ID, static_cast<float>(species->m_iRareRate));
}

// Also of a fight that is lost.
void CountFury(Request& request) { request.Count(QuestType::stunuse, "", 0, std::clamp(request.Int("jerk"), 0, 100)); }

ResCommon Land(Request& request) {
  CurrentFish current = Current(request, Fate::Hooked);
  const bool isTaken = IsTakenByShark(request, current.fish);
  current.fate = isTaken ? Fate::None : Fate::Landed;
  request.player.Note(current);
  PlayData& counters = request.save.PlayData;
  ++counters.CatchCnt;
  if (current.place == "Map_0001_02") ++counters.CatchCntSTwo;
  if (isTaken) {
    request.Give(zq_CommonValue::EXP_ID, current.fish.RewardExp);
    return Outcome(request);
  }
  const Ptr<zq_FishData> species = request.tables.Find("FishData", &zq_FishData::m_strID, current.fish.ID);
  if (species && species->m_iTypeGroup == Bottles) ++EventCatches(request.save, request.now).Times;
  Record(request, current.fish);
  for (const Ptr<Equip>& drop : current.fish.DropEquip) request.Give(drop->ID, drop->Count);
  for (const Ptr<ResActHeroReward>& reward : current.fish.RewardArray)
    request.Give(reward->RewardID, reward->RewardCnt);
  CountCatch(request, current.fish, species);
  CountFury(request);
  return PerhapsWithSurprise(request, current.place, Outcome(request));
}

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
  ResCommon reply = Outcome(request);
  if (current.fate == Fate::Hooked) {
    current.fate = Fate::Lost;
    request.player.Note(current);
    CountFury(request);
    reply = PerhapsWithSurprise(request, current.place, std::move(reply));
  }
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
  request.Give(zq_CommonValue::GOLD_ID, landed.fish.RewardGold);
  request.Give(zq_CommonValue::EXP_ID, landed.fish.RewardExp);
  request.Count(QuestType::goldadded, "", 0, landed.fish.RewardGold);
}

// Who closes the game before he has chosen has sold his fish.
void PayForTheLast(Request& request) {
  if (const auto last = request.player.Note<CurrentFish>(); last.fate == Fate::Landed) Pay(request, last);
}

ResReward Sell(Request& request) {
  Pay(request, Current(request, Fate::Landed));
  ResReward reply;
  reply.S = reply.M = 1;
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
  fish->t6 = FreeStart(aquarium, request.now.unix());
  fish->t8 = current.fish.RewardGold;
  kept.push_back(fish);
  request.Give(zq_CommonValue::EXP_ID, current.fish.RewardExp);
  request.Count(QuestType::aquaputin, current.fish.ID);
  ResPutAqua reply;
  reply.S = reply.M = 1;
  reply.D = fish->t6;
  return TextFor(request, reply);
}

// Nobody else is in the race.
ResRaceRank Ranks(Request&) {
  ResRaceRank reply;
  reply.State = 1;
  return reply;
}

struct LessonReward {
  int caught = 0;  // with which it came
  FIELDS(LessonReward, caught)
};

// The player wants the first lessons, or has been through some of them; or he doesn't want them. The catch just made
// may have a present for who has them, which is given once.
ResSkipTut ChooseLessons(Request& request) {
  PlayData& play = request.save.PlayData;
  play.IsSkipTut = request.Int("IsSkip") == 0 ? -1 : 1;
  const Ptr<zq_TutFishData> row = request.tables.Find("TutFishData", &zq_TutFishData::ID, play.CatchCnt - 1);
  const std::vector<std::string> reward = Text::Split(row ? row->Reward : "", ",");
  if (play.IsSkipTut == 1 || reward.size() != 2 || request.player.Note<LessonReward>().caught > 0) {
    return {nullptr, play.IsSkipTut};
  }
  request.player.Note(LessonReward{play.CatchCnt});
  const int count = Text::ToInt(reward[1]).value_or(0);
  request.Give(reward[0], count);
  return {request.Told(reward[0], count), play.IsSkipTut};
}

// Reports that only count something.
RespCom Noted(Request&) { return {1}; }

const Answers answers = {
    {requests::ReqFishing, Cast},
    {requests::ReqRaceFishing, Cast},
    {requests::ReqActHerofishing, CastAtHero},
    {requests::ReqWBfishing, CastAtWorldBoss},
    {requests::ReqTestFishing, TestCast},
    {requests::ReqRaceFishingTest, TestCast},
    {requests::ReqFishingResult, Land},
    {requests::ReqFishingRaceResult, Land},
    {requests::ReqFishingFailed, Lose},
    {requests::ReqFishingRetry, HookAgain},
    {requests::ReqAdvertFishRetry, HookForAdvert},
    {requests::ReqRewardFishingWin, Sell},
    {requests::ReqRewardRaceFishWin, SellInRace},
    {requests::ReqPutAqua, Keep},
    {requests::ReqUpRaceWeight, Ranks},
    {requests::ReqMyRankAround, Ranks},
    {requests::ReqIsSkipTut, ChooseLessons},
    {requests::ReqHook, Noted},
    {requests::ReqTut, Noted},
    {requests::ReqADShow, Noted},
};

const AtLogin paying(PayForTheLast);

}  // namespace

}  // namespace game::server
