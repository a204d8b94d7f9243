// The gear challenge and the heroes: the day's tries, casts, and what is won. A try is paid when it is won.
#include <algorithm>
#include <cmath>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/WorldTables.h"
#include "events/competitive/ChallengePrice.h"
#include "net/transport/records/RaceRecords.h"
#include "quests/QuestType.h"
#include "server/Answers.h"
#include "server/features/Bite.h"
#include "server/features/Catch.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// --- The day's tries

int HeroOf(const Request& request, DateTime day) {
  // Sunday stands first because the day's number is used as the index. A day without a row falls
  // back to hero 1.
  constexpr const char* days[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
  const auto row = request.tables.Find("ActHeroConfig", &zq_ActHeroConfig::Week, days[day.dayOfWeek()]);
  return row ? row->Type : 1;
}

// Also for who has never had any.
void BeginDay(Request& request) {
  // Runs at login and before each refresh, so a player who stays past midnight gets his new day
  // too. Repeating it on the same day leaves the counts alone.
  const std::string today = request.now.date().Text(TimeForm);
  SaveData& save = request.save;
  if (!save.AHTime) save.AHTime = Ptr<ActHero>::New();
  ActHero& heroes = *save.AHTime;
  if (heroes.AHLockLevel <= 0) heroes.AHLockLevel = 11;  // the first level of both
  heroes.AHLevel = std::max(heroes.AHLevel, 1);
  heroes.TimeLimit = 3;
  // The stored date has to be compared before it is overwritten in the next line, or the counts
  // would never start anew.
  if (heroes.Date != today) heroes.AHTimeFree = heroes.AHTimes = 0;
  heroes.Date = today;
  save.PlayData.ActHeroType = HeroOf(request, request.now);

  if (!save.EqpCha) save.EqpCha = Ptr<EquipChallenge>::New();
  EquipChallenge& gear = *save.EqpCha;
  // Raises each water to at least difficulty 1 and leaves higher ones as they are.
  for (int* const open : {&gear.Ocean, &gear.Lake, &gear.River}) *open = std::max(*open, 1);
  if (gear.Date != today) gear.ChaTime = 0;
  gear.Date = today;
}

ResRefreshActHero RefreshHeroes(Request& request) {
  BeginDay(request);
  return {request.save.AHTime, request.save.PlayData.ActHeroType};
}

EquipChallenge RefreshGear(Request& request) {
  BeginDay(request);
  return *request.save.EqpCha;
}

// Who has spent his jewels meanwhile gives what he has left.
void Pay(Request& request, int price) { request.Spend(std::min(price, request.save.Base.Jewel)); }

// --- Gear

// The highest difficulty that is open in a water, or none.
int* OpenIn(const Request& request, int water) {
  // Waters are numbered from 1 in this order. The pointer leads into the save, so WinGear can
  // raise the difficulty through it.
  static constexpr int EquipChallenge::* waters[] = {&EquipChallenge::Ocean, &EquipChallenge::Lake,
                                                     &EquipChallenge::River};
  if (!request.save.EqpCha || water < 1 || water > std::ssize(waters)) return nullptr;
  return &((*request.save.EqpCha).*waters[water - 1]);
}

// One thing of one of the two pairs.
Ptr<Equip> GearWon(const zq_EquipChallengeData& row, Chance& chance) {
  // Two draws decide: the first picks a pair by the row's weights, the second one of its two
  // items. The count then comes from the range of the pair, not of the item.
  const bool isFirst = chance.Pick({static_cast<float>(row.Group1Pro), static_cast<float>(row.Group2Pro)}) <= 0;
  const bool isLeft = chance.Range(0, 1) == 0;
  const auto item = Ptr<Equip>::New();
  item->ID = isFirst ? (isLeft ? row.Item1ID : row.Item2ID) : (isLeft ? row.Item3ID : row.Item4ID);
  item->Count =
      isFirst ? chance.Range(row.Group1MinNum, row.Group1MaxNum) : chance.Range(row.Group2MinNum, row.Group2MaxNum);
  return item;
}

// Checks that the water and difficulty are open, draws a fish from the row's map and fills
// CurrentFish, which WinGear reads once the fish is landed. Nothing is counted or paid here.
ResFishing CastForGear(Request& request) {
  CurrentFish next;
  next.round = Round::Gear;
  next.water = request.Int("ChaType");
  next.difficulty = request.Int("DifType");
  const auto& rows = request.tables.Rows<zq_EquipChallengeData>("EquipInstance");
  const auto row = std::ranges::find_if(rows, [&next](const Ptr<zq_EquipChallengeData>& one) {
    return one->ChallengeType == next.water && one->DifficultyType == next.difficulty;
  });
  const int* const open = OpenIn(request, next.water);
  // The null check of open has to come before it is read. Difficulties of 0 or less pass this line
  // and are refused only if they have no row.
  const bool isOpen = HasOpened(request.tables, request.save, "equipchallenge") && open && next.difficulty <= *open;
  if (!isOpen || row == rows.end()) throw Refused{StateUnit::ErrArg};
  const Ptr<zq_MapData> place = request.tables.Find("MapData", &zq_MapData::m_iNO, (*row)->MapIndex);
  // The draw is limited to the row's species and grade. Without a map it stays empty, so place can
  // be used after the check that follows.
  const auto chosen =
      place ? Shoal(request.tables, *place).Draw(request.chance, (*row)->FishID, (*row)->FishGrade) : std::nullopt;
  if (!chosen) throw Refused{StateUnit::ErrArg};
  next.place = place->m_strID;
  next.fish.ID = chosen->id;
  next.fish.Grade = chosen->grade;
  next.fish.Len = chosen->length;
  next.fish.Weight = chosen->weight;
  next.fish.HP = chosen->hitPoints;
  // The prize is drawn at the cast and travels with the fish, so winning gives exactly this item.
  next.fish.DropEquip = {GearWon(**row, request.chance)};
  return Hook(request, std::move(next));
}

// It counts for nothing else: these are the bosses that main quests ask for.
void WinGear(Request& request, CurrentFish& current) {
  constexpr int hardest = 4;
  current.fate = Fate::None;
  for (const Ptr<Equip>& item : current.fish.DropEquip) request.Give(item->ID, item->Count);
  int& rounds = request.save.EqpCha->ChaTime;
  // The price goes by the wins before this one, so the counter is raised only afterwards. The
  // day's first win is priced with 0.
  Pay(request, ChallengePrice::OfGear(current.difficulty, rounds));
  ++rounds;
  // This can't be null for a round that began in CastForGear, which refuses when OpenIn finds
  // nothing.
  int& open = *OpenIn(request, current.water);
  // Beating 2 opens 3, and beating 4 leaves it at 4. The outer max keeps a win at an easy
  // difficulty from closing harder ones.
  open = std::max(open, std::min(current.difficulty + 1, hardest));
  request.Count(QuestType::eqpchallenge);
}

// --- Heroes

struct Hero {
  int hero = 0, level = 0, grade = 0, exp = 0, gold = 0, hitPoints = 0;
  // Six columns for the six fields, in the same order; change both together.
  static constexpr const char* Row = "t2 t3 t5 t13 t14 hp";
  FIELDS(Hero, hero, level, grade, exp, gold, hitPoints)
};

struct Monster {
  std::string id;
  float longest = 0, heaviest = 0;
  static constexpr const char* Row = "t2 t3 kg";
  FIELDS(Monster, id, longest, heaviest)
};

// Against the present one, as strong as the player has chosen.
ResFishing CastAtHero(Request& request) {
  // Takes the hero from PlayData and the level from AHTime, both at least 1, and refuses when no
  // row has this pair. The rewards are fixed here and paid out by BeatHero.
  CurrentFish next;
  next.round = Round::Hero;
  next.hero = std::max(request.save.PlayData.ActHeroType, 1);
  next.level = request.save.AHTime ? std::max(request.save.AHTime->AHLevel, 1) : 1;
  const auto& rows = request.tables.Rows<Hero>("ActHeroData");
  const auto row = std::ranges::find_if(
      rows, [&next](const Ptr<Hero>& one) { return one->hero == next.hero && one->level == next.level; });
  if (row == rows.end() || !HasOpened(request.tables, request.save, "acthero")) throw Refused{StateUnit::ErrArg};
  const auto reward = [](const char* id, int count) { return Ptr<ResActHeroReward>::New(ResActHeroReward{id, count}); };
  // The place and the fish share one name: hero 2 gives ActHero_02.
  next.place = next.fish.ID = "ActHero_0" + std::to_string(next.hero);
  next.fish.Grade = (*row)->grade;
  next.fish.HP = static_cast<float>((*row)->hitPoints);
  next.fish.RewardArray = {reward(zq_CommonValue::EXP_ID, (*row)->exp), reward(zq_CommonValue::GOLD_ID, (*row)->gold)};
  if (const auto species = request.tables.Find("FishData", &Monster::id, next.fish.ID)) {
    // One factor serves both sizes, so length and weight stay in proportion: 0.8 makes 100 and 50
    // into 80 and 40.
    const float size = request.chance.Range(0.7F, 1.0F);
    next.fish.Len = species->longest * size;
    next.fish.Weight = species->heaviest * size;
  }
  return Hook(request, std::move(next));
}

// Each hero has a digit, the first one the last: up to which level it is open. 5 lets the fourth be swept.
void OpenNext(int& open, int hero, int beaten) {
  constexpr int most = 5;
  const int digit = static_cast<int>(std::pow(10, hero - 1));
  // With 21 open, hero 2 has the digit 10, and 21 / 10 % 10 gives level 2.
  const int now = open / digit % 10;
  // Only a win at the highest open level moves it: from 11, hero 2 beaten at level 1 gives 21.
  // Stopping at 5 also keeps a digit from running over into the next hero's.
  if (beaten == now && now < most) open += digit;
}

void BeatHero(Request& request, CurrentFish& current) {
  current.fate = Fate::None;
  NoteRecord(request, current.fish);
  for (const Ptr<ResActHeroReward>& reward : current.fish.RewardArray)
    request.Give(reward->RewardID, reward->RewardCnt);
  ActHero& heroes = *request.save.AHTime;
  // As with the gear, the price is taken from the count before this win is added.
  Pay(request, ChallengePrice::OfHero(current.level, heroes.AHTimeFree));
  ++heroes.AHTimeFree;
  OpenNext(heroes.AHLockLevel, current.hero, current.level);
  request.Count(QuestType::attendacthero, current.fish.ID, static_cast<float>(current.level));
}

// Who has lost casts anew.
void Lose(Request&, CurrentFish& current) { current.fate = Fate::None; }

// Ties each kind of round to its two endings: the first function for a win, the second for a loss.
// Tries are counted and paid in the winning ones alone, so a lost round leaves the counters as
// they were.
const RoundEnds gear(Round::Gear, WinGear, Lose), heroes(Round::Hero, BeatHero, Lose);
// After this both records exist, which BeatHero relies on when it reads AHTime without a check.
const AtLogin renewal(BeginDay);

const Answers answers = {{requests::ReqActChallengefishing, CastForGear},
                         {requests::ReqActHerofishing, CastAtHero},
                         {requests::ReqRefreshChallenge, RefreshHeroes},
                         {requests::ReqRefreshEquipChallenge, RefreshGear}};

}  // namespace

}  // namespace game::server
