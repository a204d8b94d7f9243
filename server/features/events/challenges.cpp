// The gear challenge and the heroes: the day's tries, casts, and what is won. A try is paid when it is won.
#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/WorldTables.h"
#include "events/competitive/ChallengePrice.h"
#include "net/transport/records/EquipmentRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "quests/QuestType.h"
#include "server/Answers.h"
#include "server/features/fishing/Bite.h"
#include "server/features/fishing/Catch.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// --- The day's tries

int HeroOf(const Request& request, DateTime day) {
  constexpr const char* days[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
  const auto row = request.tables.Find("ActHeroConfig", &zq_ActHeroConfig::Week, days[day.dayOfWeek()]);
  return row ? row->Type : 1;
}

// Both begin their tries anew with the first question of a day.
ActHero& Heroes(Request& request) {
  Ptr<ActHero>& heroes = request.save.AHTime;
  const std::string today = request.now.date().Text(TimeForm);
  if (!heroes) heroes = Ptr<ActHero>::New();
  if (heroes->Date != today) heroes->AHTimeFree = heroes->AHTimes = 0;
  heroes->Date = today;
  return *heroes;
}
EquipChallenge& Gear(Request& request) {
  Ptr<EquipChallenge>& gear = request.save.EqpCha;
  const std::string today = request.now.date().Text(TimeForm);
  if (!gear) gear = Ptr<EquipChallenge>::New();
  if (gear->Date != today) gear->ChaTime = 0;
  gear->Date = today;
  return *gear;
}

// Also for who has never had any.
void BeginDay(Request& request) {
  ActHero& heroes = Heroes(request);
  heroes.AHLockLevel = std::max(heroes.AHLockLevel, 0);
  for (const int digit : {1, 10}) {  // the first level of both is always open
    if (heroes.AHLockLevel / digit % 10 == 0) heroes.AHLockLevel += digit;
  }
  heroes.AHLevel = std::max(heroes.AHLevel, 1);
  heroes.TimeLimit = 3;
  request.save.PlayData.ActHeroType = HeroOf(request, request.now);

  EquipChallenge& gear = Gear(request);
  for (int* const open : {&gear.Ocean, &gear.Lake, &gear.River}) *open = std::max(*open, 1);
}

ResRefreshActHero RefreshHeroes(Request& request) {
  BeginDay(request);
  return {request.save.AHTime, request.save.PlayData.ActHeroType};
}

EquipChallenge RefreshGear(Request& request) {
  BeginDay(request);
  return *request.save.EqpCha;
}

// Below its level a feature answers nothing.
void AskForLevel(const Request& request, std::string_view feature) {
  if (!HasOpened(request.tables, request.save, feature)) throw Refused{StateUnit::LvNotEnough};
}

// What the player is told at the door.
enum Entry { MayStart = 1, IsLocked, IsTooPoor };

// Who has spent his jewels meanwhile gives what he has left.
void Pay(Request& request, int price) { request.Spend(std::min(price, request.save.Base.Jewel)); }

// --- Gear

// The highest difficulty that is open in a water, or none.
int* OpenIn(const Request& request, int water) {
  static constexpr int EquipChallenge::* waters[] = {&EquipChallenge::Ocean, &EquipChallenge::Lake,
                                                     &EquipChallenge::River};
  if (!request.save.EqpCha || water < 1 || water > std::ssize(waters)) return nullptr;
  return &((*request.save.EqpCha).*waters[water - 1]);
}

// Nothing is taken yet. When jewels are short the answer tells how many.
ResGoEqpCha EnterGear(Request& request) {
  AskForLevel(request, "equipchallenge");
  const int difficulty = request.Int("diff"), jewels = request.save.Base.Jewel;
  const int* const open = OpenIn(request, request.Int("type"));
  if (!open || difficulty < 1 || difficulty > *open) return {IsLocked, jewels};
  const int missing = ChallengePrice::OfGear(difficulty, Gear(request).ChaTime) - jewels;
  return missing > 0 ? ResGoEqpCha{IsTooPoor, missing} : ResGoEqpCha{MayStart, jewels};
}

// One thing of one of the two pairs.
Ptr<Equip> GearWon(const zq_EquipChallengeData& row, Chance& chance) {
  const bool isFirst = chance.Pick({static_cast<float>(row.Group1Pro), static_cast<float>(row.Group2Pro)}) <= 0;
  const bool isLeft = chance.Range(0, 1) == 0;
  const auto item = Ptr<Equip>::New();
  item->ID = isFirst ? (isLeft ? row.Item1ID : row.Item2ID) : (isLeft ? row.Item3ID : row.Item4ID);
  item->Count =
      isFirst ? chance.Range(row.Group1MinNum, row.Group1MaxNum) : chance.Range(row.Group2MinNum, row.Group2MaxNum);
  return item;
}

ResFishing CastForGear(Request& request) {
  CurrentFish next;
  next.round = Round::Gear;
  next.water = request.Int("ChaType");
  next.difficulty = request.Int("DifType");
  const auto& rows = request.tables.Rows<zq_EquipChallengeData>("EquipInstance");
  const auto row = std::ranges::find_if(rows, [&next](const Ptr<zq_EquipChallengeData>& one) {
    return one->ChallengeType == next.water && one->DifficultyType == next.difficulty;
  });
  AskForLevel(request, "equipchallenge");
  const int* const open = OpenIn(request, next.water);
  if (!open || next.difficulty > *open || row == rows.end()) throw Refused{StateUnit::ErrArg};
  const Ptr<zq_MapData> place = request.tables.Find("MapData", &zq_MapData::m_iNO, (*row)->MapIndex);
  const auto chosen =
      place ? Shoal(request.tables, *place).Draw(request.chance, (*row)->FishID, (*row)->FishGrade) : std::nullopt;
  if (!chosen) throw Refused{StateUnit::ErrArg};
  next.place = place->m_strID;
  next.fish.ID = chosen->id;
  next.fish.Grade = chosen->grade;
  next.fish.Len = chosen->length;
  next.fish.Weight = chosen->weight;
  next.fish.HP = chosen->hitPoints;
  next.fish.DropEquip = {GearWon(**row, request.chance)};
  return Hook(request, std::move(next));
}

// It counts for nothing else: these are the bosses that main quests ask for.
void WinGear(Request& request, CurrentFish& current) {
  constexpr int hardest = 4;
  current.fate = Fate::None;
  for (const Ptr<Equip>& item : current.fish.DropEquip) request.Give(item->ID, item->Count);
  int& rounds = Gear(request).ChaTime;
  Pay(request, ChallengePrice::OfGear(current.difficulty, rounds));
  ++rounds;
  int& open = *OpenIn(request, current.water);
  open = std::max(open, std::min(current.difficulty + 1, hardest));
  request.Count(QuestType::eqpchallenge);
}

// --- Heroes

struct Hero {
  int hero = 0, level = 0, grade = 0, exp = 0, gold = 0, hitPoints = 0;
  static constexpr const char* Row = "t2 t3 t5 t13 t14 hp";
  FIELDS(Hero, hero, level, grade, exp, gold, hitPoints)
};

struct Monster {
  std::string id;
  float longest = 0, heaviest = 0;
  static constexpr const char* Row = "t2 t3 kg";
  FIELDS(Monster, id, longest, heaviest)
};

const Hero& RowOf(const Request& request, int hero, int level) {
  const auto& rows = request.tables.Rows<Hero>("ActHeroData");
  const auto row =
      std::ranges::find_if(rows, [=](const Ptr<Hero>& one) { return one->hero == hero && one->level == level; });
  if (row == rows.end()) throw Refused{StateUnit::ErrArg};
  return **row;
}

// Each hero has a digit, the first one the last: up to which level it is open. 5 lets the fourth be swept.
int DigitOf(int hero) { return hero == 2 ? 10 : 1; }
int OpenLevel(const SaveData& save) { return save.AHTime->AHLockLevel / DigitOf(save.PlayData.ActHeroType) % 10; }

// Also notes the level for the cast, which doesn't name it.
ResActHero EnterHero(Request& request) {
  AskForLevel(request, "acthero");
  constexpr int hardest = 4;
  ActHero& heroes = Heroes(request);
  const int level = request.Int("id");
  ResActHero reply;
  if (level < 1 || level > std::min(OpenLevel(request.save), hardest)) {
    reply.State = IsLocked;
  } else {
    heroes.AHLevel = level;
    reply.State = ChallengePrice::OfHero(level, heroes.AHTimeFree) > request.save.Base.Jewel ? +IsTooPoor : +MayStart;
  }
  // The game takes these in any case.
  reply.AHTimeFree = heroes.AHTimeFree;
  reply.AHLevel = heroes.AHLevel;
  return reply;
}

// The rewards of the level below the highest, for a token and without a round.
ResSweapActHero Sweep(Request& request) {
  AskForLevel(request, "acthero");
  enum { NoneLeft, Swept, NoToken };
  ActHero& heroes = Heroes(request);
  ResSweapActHero reply;
  reply.State = heroes.AHTimes >= heroes.TimeLimit ? NoneLeft : heroes.AHExtItem < 1 ? NoToken : Swept;
  if (reply.State == Swept) {
    const Hero& row = RowOf(request, request.save.PlayData.ActHeroType, std::clamp(OpenLevel(request.save) - 1, 1, 4));
    --heroes.AHExtItem;
    ++heroes.AHTimes;
    request.Give(zq_CommonValue::EXP_ID, row.exp);
    request.Give(zq_CommonValue::GOLD_ID, row.gold);
    reply.ExpReward = row.exp;
    reply.GoldReward = row.gold;
  }
  reply.AHTimes = heroes.AHTimes;
  reply.AHExtItem = heroes.AHExtItem;
  return reply;
}

// Against the present one, as strong as the player has chosen.
ResFishing CastAtHero(Request& request) {
  AskForLevel(request, "acthero");
  CurrentFish next;
  next.round = Round::Hero;
  next.hero = request.save.PlayData.ActHeroType;
  next.level = std::min(request.save.AHTime->AHLevel, std::max(OpenLevel(request.save), 1));
  const Hero& row = RowOf(request, next.hero, next.level);
  const auto reward = [](const char* id, int count) { return Ptr<ResActHeroReward>::New(ResActHeroReward{id, count}); };
  next.place = next.fish.ID = "ActHero_0" + std::to_string(next.hero);
  next.fish.Grade = row.grade;
  next.fish.HP = static_cast<float>(row.hitPoints);
  next.fish.RewardArray = {reward(zq_CommonValue::EXP_ID, row.exp), reward(zq_CommonValue::GOLD_ID, row.gold)};
  if (const auto species = request.tables.Find("FishData", &Monster::id, next.fish.ID)) {
    const float size = request.chance.Range(0.7F, 1.0F);
    next.fish.Len = species->longest * size;
    next.fish.Weight = species->heaviest * size;
  }
  return Hook(request, std::move(next));
}

void BeatHero(Request& request, CurrentFish& current) {
  current.fate = Fate::None;
  NoteRecord(request, current.fish);
  for (const Ptr<ResActHeroReward>& reward : current.fish.RewardArray)
    request.Give(reward->RewardID, reward->RewardCnt);
  ActHero& heroes = Heroes(request);
  Pay(request, ChallengePrice::OfHero(current.level, heroes.AHTimeFree));
  ++heroes.AHTimeFree;
  const int digit = DigitOf(current.hero);
  if (heroes.AHLockLevel / digit % 10 == current.level) heroes.AHLockLevel += digit;
  request.Count(QuestType::attendacthero, current.fish.ID, static_cast<float>(current.level));
}

// Who has lost casts anew.
void Lose(Request&, CurrentFish& current) { current.fate = Fate::None; }

const RoundEnds gear(Round::Gear, WinGear, Lose), heroes(Round::Hero, BeatHero, Lose);
const AtLogin renewal(BeginDay);

const Answers answers = {{requests::ReqActChallengefishing, CastForGear},
                         {requests::ReqActHerofishing, CastAtHero},
                         {requests::ReqVerifyEqpCha, EnterGear},
                         {requests::ReqVerifyActHeroTime, EnterHero},
                         {requests::ReqBuyExtItem, Sweep},
                         {requests::ReqRefreshChallenge, RefreshHeroes},
                         {requests::ReqRefreshEquipChallenge, RefreshGear}};

}  // namespace

}  // namespace game::server
