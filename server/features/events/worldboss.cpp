// The giant fish that all players fight together, at noon and in the evening, beside the stand-ins. It is as strong as
// the last ones have shown that the players are: a level more when it was beaten, one less when it got away.
#include <algorithm>
#include <numeric>
#include <utility>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/WorldTables.h"
#include "data/zq_MailData.h"
#include "events/competitive/worldboss/BossPrice.h"
#include "net/transport/records/EventRecords.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "quests/QuestType.h"
#include "server/Answers.h"
#include "server/Later.h"
#include "server/features/fishing/Catch.h"
#include "server/players/Rules.h"
#include "social/StandIns.h"

namespace game::server {

namespace {

constexpr const char* kCoin = "Ie_act_139_01";
constexpr int kHours[] = {12, 20};                                                       // at which it comes
constexpr double kStays = 60, kSettles = 61, kIsTalkedOf = 90, kNotice = 10, kRest = 1;  // minutes

// Of the weakest. A player of the level at which it opens does 0.9 millions in a fight, one of level 25 twice as much,
// one of level 35 five times (tests/events/competitive/boss_strength_test.cpp). So one who fights alone beats it with
// up to seven fights, and is the first with four.
constexpr std::int64_t kHitPoints = 18'000'000;
constexpr int kStrongest = 5;
constexpr double kFlees = 0.05;  // with what is left of it
constexpr int kMostDamage = 60'000'000;

// --- The present appearance, or the last one

struct WorldBoss {
  std::string start;
  int level = 1;
  Map<int, std::int64_t> damage;  // of the players who have fought
  std::string beaten;             // when it was
  bool isSettled = false;
  FIELDS(WorldBoss, start, level, damage, beaten, isSettled)

  DateTime begins() const { return DateTime::Parse(start).value_or(DateTime()); }
  DateTime ends() const { return begins().AddMinutes(kStays); }
  int number() const { return Text::Int(begins().Text("yyyyMMddHH")) - 2'000'000'000; }  // yyMMddHH
  std::int64_t hitPoints() const { return kHitPoints * level; }
  int NextLevel() const { return std::clamp(level + (!beaten.empty() ? 1 : damage.empty() ? 0 : -1), 1, kStrongest); }
};

bool IsWeekend(DateTime day) { return day.dayOfWeek() == 0 || day.dayOfWeek() == 6; }

// The appearance that runs or has ended not long ago; else the next.
DateTime StartAt(DateTime now, double isOver) {
  for (int day = 0;; ++day) {
    for (const int hour : kHours) {
      const DateTime start = now.date().AddDays(day).AddHours(hour);
      if (now < start.AddMinutes(isOver)) return start;
    }
  }
}

// The stand-ins strike it evenly for as long as it is there, and leave the rest to the players.
double ShareOfStandIns(const WorldBoss& boss) { return Chance(static_cast<unsigned>(boss.number())).Range(0.6F, 0.9F); }

double HoursFought(const WorldBoss& boss, DateTime now) {
  const DateTime end = std::min(now, DateTime::Parse(boss.beaten).value_or(boss.ends()));
  return std::clamp((end - boss.begins()).totalHours(), 0.0, kStays / 60);
}

double DamageOfPlayers(const WorldBoss& boss) {
  double all = 0;
  for (const auto& [uid, damage] : boss.damage) all += static_cast<double>(damage);
  return all;
}

std::int64_t Left(const WorldBoss& boss, DateTime now) {
  const auto full = static_cast<double>(boss.hitPoints());
  const double done = DamageOfPlayers(boss) + full * ShareOfStandIns(boss) * HoursFought(boss, now);
  return static_cast<std::int64_t>(std::clamp(full - done, 0.0, full));
}

// Whether it has been beaten since that moment, and when.
void LookAfter(WorldBoss& boss, DateTime since, DateTime now) {
  if (!boss.beaten.empty()) return;
  const auto full = static_cast<double>(boss.hitPoints());
  const double hours = (full * (1 - kFlees) - DamageOfPlayers(boss)) / (full * ShareOfStandIns(boss));
  const DateTime end = std::min(now, boss.ends()), falls = boss.begins().AddHours(hours);
  if (falls <= end) boss.beaten = std::max(falls, std::min(since, end)).Text(TimeForm);
}

// --- Who has done how much

struct Fighter {
  int uid = 0;
  std::string name;
  std::int64_t damage = 0;
};

std::vector<Fighter> Ranking(const Request& request, const WorldBoss& boss) {
  std::vector<Fighter> all;
  for (const auto& [uid, damage] : boss.damage) {
    if (const auto player = request.players.Listed(uid)) all.push_back({uid, player->Name, damage});
  }
  // The first of them does about twice as much as the second, three times as much as the third.
  std::vector<Ptr<StandIn>> others = request.tables.Rows<StandIn>(StandIn::Sheet);
  Chance chance(static_cast<unsigned>(boss.number()));
  for (std::size_t i = others.size(); i > 0; --i) {
    std::swap(others[i - 1], others[static_cast<std::size_t>(chance.Range(0, static_cast<int>(i) - 1))]);
  }
  std::vector<double> shares;
  for (std::size_t i = 0; i < others.size(); ++i) {
    shares.push_back(static_cast<double>(chance.Range(0.75F, 1.25F)) / static_cast<double>(i + 1));
  }
  const double done = static_cast<double>(boss.hitPoints()) * ShareOfStandIns(boss) * HoursFought(boss, request.now) /
                      std::accumulate(shares.begin(), shares.end(), 0.0);
  for (std::size_t i = 0; i < others.size(); ++i) {
    const auto damage = static_cast<std::int64_t>(done * shares[i]);
    if (damage > 0) all.push_back({others[i]->uid, others[i]->name, damage});
  }
  std::ranges::stable_sort(all, std::greater(), &Fighter::damage);
  return all;
}

// --- What is left to do when it has gone

const WBossRewardData* RewardOf(const Request& request, const WorldBoss& boss, std::size_t place) {
  const char* const table = IsWeekend(boss.begins()) ? "WorldBossLiveData" : "WorldBossData";
  std::size_t places = 0;
  for (const Ptr<WBossRewardData>& band : request.tables.Rows<WBossRewardData>(table)) {
    if (band->FishLv != boss.level) continue;
    places += static_cast<std::size_t>(std::max(band->PeopleNum, 0));
    if (place < places || band->PeopleNum == 0) return band.get();
  }
  return nullptr;
}

// Half of it when the boss got away, as the window shows it.
void Reward(Request request, const WorldBoss& boss, const WBossRewardData& band) {
  const auto count = [&boss](int full) { return boss.beaten.empty() ? (full + 1) / 2 : full; };
  zq_MailData letter;
  letter.Title = "_Boss_Letter";
  letter.Content = "_Boss_Letter_" + std::to_string(band.RewardGear);
  letter.WorldBossID = boss.number();
  letter.BaseItem1Id = band.Item1;
  letter.BaseItem1Count = count(band.Count1);
  letter.BaseItem2Id = band.Item2;
  letter.BaseItem2Count = count(band.Count2);
  request.Mail(letter);
}

void Settle(const Request& request, WorldBoss& boss) {
  boss.isSettled = true;
  const std::vector<Fighter> all = Ranking(request, boss);
  for (std::size_t place = 0; place < all.size(); ++place) {
    Player* const player = StandIn::Is(all[place].uid) ? nullptr : request.players.Find(all[place].uid);
    const WBossRewardData* const band = player ? RewardOf(request, boss, place) : nullptr;
    if (band) Reward(player == &request.player ? request : request.For(*player), boss, *band);
  }
}

// As it stands now. What is over is settled first, for all who took part.
WorldBoss Present(const Request& request) {
  auto boss = request.realm.Note<WorldBoss>();
  const WorldBoss before = boss;
  if (!boss.start.empty()) {
    LookAfter(boss, boss.begins(), request.now);
    if (!boss.isSettled && boss.begins().AddMinutes(kSettles) <= request.now) Settle(request, boss);
  }
  const DateTime start = StartAt(request.now, kIsTalkedOf);
  if (start <= request.now && boss.start != start.Text(TimeForm)) {
    const int level = boss.NextLevel();
    boss = {};
    boss.start = start.Text(TimeForm);
    boss.level = level;
    boss.isSettled = start.AddMinutes(kSettles) <= request.now;  // nobody was there
  }
  if (ToJson(boss) != ToJson(before)) request.realm.Note(boss);
  return boss;
}

bool IsOn(const WorldBoss& boss, DateTime now) { return boss.begins() <= now && now < boss.ends(); }

const AtTime settling("world boss", [](Request& request, const Due&) { Present(request); });
const AtLogin lookingBack([](Request& request) { Present(request); });

// --- A player's part

// In one appearance.
struct BossFights {
  std::string start;
  int boost = 0;
  std::string next;       // when he may fight again
  std::int64_t cast = 0;  // the last one at the boss, by its fish
  std::int64_t fid = 0;   // of the last one that has been counted
  int damage = 0;         // with it
  FIELDS(BossFights, start, boost, next, cast, fid, damage)
};

BossFights FightsOf(const Request& request, const WorldBoss& boss) {
  auto fights = request.player.Note<BossFights>();
  if (fights.start != boss.start) fights = {};
  fights.start = boss.start;
  return fights;
}

bool IsResting(const Request& request, const BossFights& fights) {
  return DateTime::Parse(fights.next).value_or(request.now) > request.now;
}

int& Coins(Request& request) { return request.save.CoinActivity.Coins[kCoin]; }

void AskForLevel(const Request& request) {
  if (!HasOpened(request.tables, request.save, zq_CommonValue::FUNOPENWORLDBOSS)) throw Refused{StateUnit::LvNotEnough};
}

BossRankInfo RowOf(const Fighter& fighter, std::size_t place) {
  return {static_cast<int>(place) + 1, fighter.name,
          static_cast<int>(std::min<std::int64_t>(fighter.damage, INT32_MAX))};
}

// How it stands; before its time, what will come. Also those hear it who are still to reach its level.
ResUIBossInfo Tell(Request& request) {
  constexpr std::size_t shown = 10;
  const WorldBoss boss = Present(request);
  const DateTime start = StartAt(request.now, kIsTalkedOf);
  ResUIBossInfo reply;
  reply.WBCurrency = Coins(request);
  reply.IsAddReward = IsWeekend(start) ? 1 : 0;
  reply.RankInfo.emplace();
  reply.MyRank.T2 = request.save.SettingInfo ? request.save.SettingInfo->Name : "";
  if (start > request.now) {
    reply.FishLv = boss.NextLevel();
    reply.BossHP = reply.BossTotalHP = kHitPoints * reply.FishLv;
    return reply;
  }
  const BossFights fights = FightsOf(request, boss);
  reply.FishLv = boss.level;
  reply.BossTotalHP = boss.hitPoints();
  reply.BossHP = Left(boss, request.now);
  reply.IsDead = boss.beaten.empty() ? 0 : 1;
  reply.Boost = fights.boost;
  reply.IntvTime = fights.next;
  const std::vector<Fighter> all = Ranking(request, boss);
  for (std::size_t place = 0; place < all.size(); ++place) {
    if (place < shown) reply.RankInfo->push_back(Ptr<BossRankInfo>::New(RowOf(all[place], place)));
    if (all[place].uid == request.player.UID) reply.MyRank = RowOf(all[place], place);
  }
  return reply;
}

ResWBSE Enter(Request& request) {
  enum { HasToWait, Entered, IsBeaten, IsNotThere };
  AskForLevel(request);
  const WorldBoss boss = Present(request);
  ResWBSE reply;
  reply.BossTotalHP = boss.hitPoints();
  reply.BossHP = Left(boss, request.now);
  if (!IsOn(boss, request.now)) {
    reply.State = IsNotThere;
  } else if (!boss.beaten.empty()) {
    reply.State = IsBeaten;
  } else if (IsResting(request, FightsOf(request, boss))) {
    reply.State = HasToWait;
  } else {
    reply.State = Entered;
    request.Count(QuestType::kun);
    request.Count(QuestType::worldboss);
  }
  return reply;
}

// It is told twice what a fight has done, as the fight ends and with its loss. The larger one counts, also when the
// boss has gone meanwhile. The first report may come late, when he is fishing elsewhere.
ResDmg Strike(Request& request, int damage) {
  enum { Counted = 1, IsTooMuch };
  if (damage > kMostDamage) return {IsTooMuch};
  WorldBoss boss = Present(request);
  BossFights fights = FightsOf(request, boss);
  if (fights.cast == 0 || boss.isSettled || boss.start.empty() || damage <= 0) return {Counted};
  if (fights.fid != fights.cast) {
    if (IsResting(request, fights)) return {Counted};  // he has gone without asking
    fights.fid = fights.cast;
    fights.damage = 0;
    fights.next = request.now.AddMinutes(kRest).Text(TimeForm);
  }
  boss.damage[request.player.UID] += std::max(damage - fights.damage, 0);
  fights.damage = std::max(damage, fights.damage);
  LookAfter(boss, request.now, request.now);
  request.player.Note(fights);
  request.realm.Note(boss);
  request.Later(settling, "", boss.begins().AddMinutes(kSettles));
  return {Counted};
}

// More than a number holds is too much, too.
int Damage(const Request& request, const char* name) {
  const auto told = Text::ToInt(request.Text(name)).value_or(0);
  return static_cast<int>(std::clamp<std::int64_t>(told, 0, INT32_MAX));
}

ResDmg TakeDamage(Request& request) { return Strike(request, Damage(request, "Dmg")); }

// --- What jewels buy

ResBuyBoost Boost(Request& request) {
  enum { Bought = 1, IsTooPoor, HasAll, IsGone };
  AskForLevel(request);
  const WorldBoss boss = Present(request);
  BossFights fights = FightsOf(request, boss);
  constexpr int one = 1;  // else all that are left
  const int levels = request.Int("Type") == one ? 1 : BossPrice::Levels - fights.boost;
  const int price = BossPrice::OfBoost(fights.boost, levels);
  ResBuyBoost reply;
  reply.Boosts = fights.boost;
  reply.State = !IsOn(boss, request.now) || !boss.beaten.empty() ? IsGone
                : fights.boost >= BossPrice::Levels              ? HasAll
                                                                 : Bought;
  if (reply.State != Bought) return reply;
  if (const int missing = request.Spend(price); missing > 0) {
    reply.State = IsTooPoor;
    reply.JewelChange = missing;
    return reply;
  }
  reply.JewelChange = -price;
  reply.Boosts = fights.boost += levels;
  request.player.Note(fights);
  return reply;
}

ResRefBosInt EndRest(Request& request) {
  enum { Ended = 1, HasNone, IsTooPoor };
  AskForLevel(request);
  const WorldBoss boss = Present(request);
  BossFights fights = FightsOf(request, boss);
  const bool isThere = IsOn(boss, request.now) && boss.beaten.empty();
  if (!isThere || !IsResting(request, fights)) return {HasNone, 0};
  if (const int missing = request.Spend(BossPrice::OfRest); missing > 0) return {IsTooPoor, missing};
  fights.next = request.now.Text(TimeForm);
  request.player.Note(fights);
  return {Ended, -BossPrice::OfRest};
}

// --- Its shop

ResWBBuy Buy(Request& request) {
  enum { Bought = 1, IsTooPoor };
  AskForLevel(request);
  const Ptr<WBShopData> row = request.tables.Find("ShopsData", &WBShopData::shopID, request.Text("WBShopId"));
  if (!row) throw Refused{StateUnit::ErrArg};
  if (row->lv > request.save.Base.Level) throw Refused{StateUnit::LvNotEnough};
  ResWBBuy reply;
  if (Coins(request) < row->price) {
    reply.State = IsTooPoor;
    reply.CurCurrency = Coins(request);
    return reply;
  }
  Coins(request) -= row->price;
  request.Give(row->itemID, row->count);
  reply.State = Bought;
  reply.CurCurrency = Coins(request);
  reply.Item = request.Told(row->itemID, row->count);
  reply.GiveItem = Ptr<Equip>::New();
  reply.GiveItem->ID = row->itemID;
  reply.GiveItem->Count = row->count;
  return reply;
}

// --- The timetable, which the game asks for once

ResLargeAct Timetable(Request& request) {
  constexpr int days = 7;
  const auto event = Ptr<SLargeAct>::New();
  event->ActID = 2;
  for (DateTime start = StartAt(request.now, kStays); start < request.now.AddDays(days);
       start = StartAt(start.AddMinutes(kStays), kStays)) {
    event->ActInfo.TimesInfo.push_back(
        {start.Text(TimeForm), start.AddMinutes(kStays).Text(TimeForm), start.AddMinutes(-kNotice).Text(TimeForm)});
  }
  return {{event}};
}

// --- On the line

// What is left of it the game knows from its event.
ResFishing Cast(Request& request) {
  AskForLevel(request);
  CurrentFish next;
  next.round = Round::Boss;
  next.place = next.fish.ID = "Kun";
  next.fish.Grade = 6;
  next.fish.HP = 1;
  // Its damage counts once: who asks again after a fight gets another one.
  BossFights fights = FightsOf(request, Present(request));
  const bool hasFought = fights.fid == request.player.Note<CurrentFish>().fish.FID;
  const ResFishing fish = hasFought ? HookNew(request, std::move(next)) : Hook(request, std::move(next));
  fights.cast = fish.FID;
  request.player.Note(fights);
  return fish;
}

// It is never landed, and nobody gets it back on the line.
void End(Request& request, CurrentFish& current) {
  current.fate = Fate::None;
  Strike(request, Damage(request, "damg"));
}

const RoundEnds ends(Round::Boss, End, End);

const Answers answers = {{requests::ReqLargeActInfo, Timetable},    {requests::ReqWBfishing, Cast},
                         {requests::ReqWBInfo, Tell, Again::Asked}, {requests::ReqEntryWBScene, Enter},
                         {requests::ReqUpLoadDamge, TakeDamage},    {requests::ReqBuyBossBoost, Boost},
                         {requests::ReqRefreshBIntv, EndRest},      {requests::ReqWBShopBuy, Buy}};

}  // namespace

}  // namespace game::server
