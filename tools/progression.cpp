// Lets many players live through their first hours, by the sheets and the server's own rules and with every fight won,
// and prints when on average they get where:
//
//   tools/build progression && build/progression [HOURS [PLAYERS]]
#include <algorithm>
#include <cstdio>
#include <map>
#include <set>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/EventTables.h"
#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "engine/text.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/QuestRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "server/Answers.h"
#include "server/players/Rules.h"

using namespace game;
using namespace game::server;

namespace {

// What a cast adds to the clock. With energy for it, an hour holds 80 casts.
constexpr double SecondsARound = 45;
constexpr double FirstHours = 5;  // in which there has to be something new all the time
constexpr int Enough = 3;         // lures and lines at which a player buys more

// --- What is told about all players together

struct Average {
  // Running means of what Add() was told; players is the number of calls behind them.
  double cast = 0, hour = 0, level = 0, exp = 0;
  int players = 0;
};

// One Story is filled by all players in turn and printed at the end.
struct Story {
  std::map<std::string, Average> moments;
  std::vector<Average> news;                    // the first new thing, the second …
  Average longestWait;                          // for one, of each player
  std::map<std::string, Average> questCasts;    // how many each quest takes
  std::map<int, std::pair<double, int>> power;  // of the tackle at each place, in parts of what its fish have
};

void Add(Average& average, double cast, double hour, const UserBase& player) {
  // Moves each mean by its share towards the new value, so no sums have to be kept. With casts of
  // 10 and then 20 the shares are 1 and 1/2, and the mean goes from 10 to 15. The count is raised
  // first, so there is no division by zero.
  const double share = 1.0 / ++average.players;
  average.cast += (cast - average.cast) * share;
  average.hour += (hour - average.hour) * share;
  average.level += (player.Level - average.level) * share;
  average.exp += (player.Exp - average.exp) * share;
}

// --- One player

enum Counts {
  // These numbers are compared with m_iCategory of the quest sheet and must agree with it.
  // Progress() works some of them out from the state of the player; for the others Fish() counts
  // from cast to cast.
  Upgrades = 7,
  Kept = 9,
  Fury = 10,
  Rarity = 11,
  Grade = 12,
  SpeciesAndGrade = 13,
  EnergyUsed = 14,
  KeptSold = 15,
  GoldEarned = 17,
  Entered = 18,
  Worn = 20,
  Bought = 21,
  AnyFish = 23,
  Species = 24,
  Level = 27,
  RodLevel = 55,
  ReelLevel = 56
};

struct Kind {
  std::string id;
  int rarity = 0;
  float toughness = 0;
  static constexpr const char* Row = "t2 t6 rofi";
  FIELDS(Kind, id, rarity, toughness)
};

// One simulated player with a save, a clock and a source of chance of his own. Play() repeats the
// same round: Live() settles all that can be done without fishing, then comes a cast, or a minute
// of waiting when the energy is too low. Requests run straight through the server's answers at the
// simulated time.
class Angler {
 public:
  Angler(const Tables& tables, unsigned seed, Story& story) : m_tables(tables), m_chance(seed), m_story(story) {
    m_player.Data = NewSave(tables, m_now);
    m_player.Data.Quest->Progress = 0;
  }

  void Play(double hours) {
    while (Hours() < hours) {
      Live();
      const Ptr<zq_MapData> place = Place();
      // Asked before the energy is read, so that what time has brought since the last round
      // counts.
      Ask<ResBuyEnergy>(requests::ReqTimeEnergy);
      if (Save().Base.Energy < place->m_iRequiresCastingEnergy) {
        m_now = m_now.AddMinutes(1);
      } else {
        Fish(*place);
      }
    }
    // The longest wait takes the place of the casts, so Print() finds it in the cast field.
    Add(m_story.longestWait, m_longestWait, Hours(), Save().Base);
  }

 private:
  SaveData& Save() { return m_player.Data; }
  double Hours() const { return (m_now - m_start).totalHours(); }
  int PlayerLevel() { return Save().Base.Level; }

  template <class Act>
  auto With(Map<std::string, Any> arguments, Act act, const std::string& main = "") {
    // Each call builds a fresh Request for the present moment; Ask(), Give() and Owned() all go
    // through here and so see the same player and clock.
    RequestM asked;
    asked.MainArg = main;
    asked.SubArg = std::move(arguments);
    Request request(m_realm, m_player, m_now, asked);
    return act(request);
  }
  template <class Reply>
  Reply Ask(const RequestRow& row, Map<std::string, Any> arguments = {}, const std::string& main = "") {
    // A refusal means that the simulation asked for something the rules don't allow. It becomes an
    // exception with the request's name, which main() prints before it ends the whole run.
    const auto answer = [&row](Request& request) {
      Reply reply;
      try {
        ReadJson(Answers::For(row)->run(request), reply);
      } catch (const Refused& refused) {
        throw std::runtime_error(std::string(row.name) + " was refused: " + EnumName(refused.state));
      }
      return reply;
    };
    return With(std::move(arguments), answer, main);
  }
  void Give(const std::string& id, int count) {
    With({}, [&](Request& request) { return request.Give(id, count), 0; });
  }
  Ptr<Equip> Owned(const std::string& id) {
    return With({}, [&](Request& request) { return request.Owned(id); });
  }

  // Print() takes the number of calls for a moment as the number of players who got there, so it
  // is meant to be told once for each player.
  void Tell(const std::string& what) { Add(m_story.moments[what], m_casts, Hours(), Save().Base); }
  // Something that the player has not seen before.
  void TellNews(const std::string& what, bool byName = true) {
    // News at casts 4, 4 and 10 gives waits of 4, 0 and 6, so the longest is 6. Waits that end
    // after the first hours don't count, but they still move the starting point of the next one.
    if (!m_known.insert(what).second) return;
    if (byName) Tell(what);
    if (Hours() <= FirstHours) m_longestWait = std::max(m_longestWait, m_casts - m_lastNews);
    m_lastNews = m_casts;
    // One more entry is enough, since m_news grows by one at a time and starts at 0 for each
    // player.
    if (m_story.news.size() <= m_news) m_story.news.emplace_back();
    Add(m_story.news[m_news++], m_casts, Hours(), Save().Base);
  }

  // --- Between two casts

  void Live() {
    // Goes round again after each finished quest: its reward may raise the level or pay for
    // something, and that may finish the next quest. The features come before the daily quests and
    // chests, which look them up in m_known.
    do {
      for (const Ptr<zq_MapData>& place : m_tables.Rows<zq_MapData>("MapData")) {
        if (place->m_iNO <= 9 && place->m_iRequireLv <= PlayerLevel()) {
          TellNews("place " + std::to_string(place->m_iNO) + " opens");
        }
      }
      for (const Ptr<zq_NewPersionCSV>& level : m_tables.Rows<zq_NewPersionCSV>("Person")) {
        if (level->Lv <= PlayerLevel() && !level->funcopen.empty()) TellNews("feature: " + level->funcopen);
      }
      TakeGifts();
      TakeDailyQuests();
      BuyTackle();
      OpenChests();
      Make<zq_PropData_Rod>("ItemRodData", Save().EquipOn.RodID);
      Make<zq_PropData_Reel>("ItemReelData", Save().EquipOn.ReelID);
    } while (EndQuest());
  }

  void TakeGifts() {
    for (const Ptr<zq_RewardsData>& gift : m_tables.Rows<zq_RewardsData>("RewardsData")) {
      if (gift->m_NowPrice != 0 || gift->m_ReceiveCon != "lv" || gift->m_ReceiveConTar > PlayerLevel()) continue;
      // Marks the gift as taken without counting it as news, so it is asked for once.
      if (m_known.insert(gift->m_ID).second)
        Ask<ResFreeGift>(requests::ReqFreeSpecialGift, {{"FreeGiftID", gift->m_ID}});
    }
  }

  void TakeDailyQuests() {
    // The text must match what Live() makes of the funcopen column, or the daily quests are never
    // taken up.
    if (!m_known.contains("feature: daily")) return;
    constexpr float complete = -1, waits = -2;
    Ask<DailyInfo>(requests::ReqRefreshAllDaily);
    for (const Ptr<DailyItem>& item : Save().DailyQuest.DailyItem) {
      // A copy, as the request that gets it may change the item.
      const std::string id = item->ID;
      if (item->Prog == complete) {
        Ask<ResRewardDaily>(requests::ReqRewardDaily, {}, id);
      } else if (item->Prog == waits && *DateTime::Parse(item->Date) <= m_now) {
        Ask<ResRefreshDaily>(requests::ReqRefreshDaily, {}, id);
      }
    }
  }

  // Wears the best that is there, and buys the best that he can pay for when that runs out.
  void BuyTackle() {
    auto& worn = Save().EquipOn;
    worn.LureID = Tackle<zq_PropData_Lure>("ItemBaitData");
    worn.LineID = Tackle<zq_PropData_Line>("ItemLineData");
  }
  template <class Row>
  std::string Tackle(const char* table) {
    const Row* best = nullptr;
    const Row* pack = nullptr;
    int count = 0;
    for (const Ptr<Row>& row : m_tables.Rows<Row>(table)) {
      // Finds two things in one pass: the owned row with the most stars to wear, and the pack to
      // buy if the stock is low. In both cases the later row wins among those that qualify.
      if (row->m_nLv > PlayerLevel()) continue;
      const Ptr<Equip> owned = Owned(row->m_strID);
      if (owned && owned->Count > 0) {
        TellNews("has " + row->m_strID, false);
        if (!best || row->m_nStar >= best->m_nStar) best = row.get();
      }
      if (row->m_nShopOrder < 0) continue;  // the first lasts for ever, the others can't be bought
      count += owned ? owned->Count : 0;
      // A pack counts as affordable when the gold would pay for eight: at a price of 100 it takes
      // 800. The first pack with a price is chosen even without that, so a poor player still has
      // something to buy.
      const bool canPay = row->m_nGoldBuy > 0 && row->m_nGoldBuy * 8 <= Save().Base.Gold;
      if (row->m_nGoldBuy > 0 && (!pack || canPay)) pack = row.get();
    }
    // The stock is the sum over all kinds that can be bought, so with 4 pieces nothing is bought
    // and with 3 a pack is. If there is too little gold, he keeps what he has.
    if (count > Enough || !pack || pack->m_nGoldBuy > Save().Base.Gold) {
      if (!best) throw std::runtime_error("a player has neither tackle nor the gold for it");
      return best->m_strID;
    }
    // Gold is an item like the others, and a negative count takes it away.
    Give(zq_CommonValue::GOLD_ID, -pack->m_nGoldBuy);
    Give(pack->m_strID, pack->m_nCnt);
    // The name of the table serves as the mark for the first purchase, once for lures and once for
    // lines.
    if (m_known.insert(table).second) Tell("buys " + pack->m_strID + ", the first tackle");
    ++m_bought;
    return pack->m_strID;
  }

  // All jewels go into golden chests.
  void OpenChests() {
    if (!m_known.contains("feature: gacha")) return;
    const int price = m_tables.Find("GachaData", &zq_GachaData::m_iType, 1)->m_iJewelPrice;
    // Relies on the request taking the jewels away; otherwise the loop would not end.
    while (Save().Base.Jewel >= price) {
      Ask<ResBuyChest>(requests::ReqBuyBoxKing, {{"ChestType", "1"}, {"Times", "1"}, {"Index", "-1"}});
      // Tells of the 1st, 6th, 11th chest and so on.
      if (++m_chests % 5 == 1) Tell("opens golden chest " + std::to_string(m_chests));
    }
  }

  // Makes gear as soon as the parts are there, upgrades what suits the water and wears the strongest.
  template <class Row>
  void Make(const char* table, std::string& worn) {
    const std::string water = Place()->m_strWaterType;
    float strongest = 0;
    // The sheet has a row for each level of a piece. When the rows of a piece rise in level, one
    // pass can upgrade it several times, because UpgLv is read anew for each row.
    for (const Ptr<Row>& row : m_tables.Rows<Row>(table)) {
      const Ptr<Equip> owned = row->Lv > 0 ? Owned(row->m_strID) : nullptr;
      if (!owned) continue;
      const bool suits = row->m_strWaterType == water;
      // A piece at level 2 can take the row with Lv 3. Level 1 means making it, which is done for
      // any water; higher levels are paid for only if they suit the present place.
      if (owned->UpgLv == row->Lv - 1 && (suits || row->Lv == 1) && CanPay(*row, *owned)) {
        Pay(*row, *owned);
        if (row->Lv == 1) TellNews("makes " + row->m_strID);
        if (row->Lv > 1) ++m_upgrades;
      }
      // Weighed after the upgrade, so the new level already counts. If no piece has been made,
      // what is worn stays as it was.
      const float strength = row->m_fDMG * (suits ? row->m_fMate : row->m_fMisMate);
      if (owned->UpgLv == row->Lv && strength > strongest) strongest = strength, worn = row->m_strID;
    }
  }
  bool CanPay(const zq_PropData& row, const Equip& owned) {
    return row.Lv <= PlayerLevel() && owned.Count >= row.NeedDebrisCnt && Save().Base.Gold >= row.NeedGordCnt;
  }
  void Pay(const zq_PropData& row, Equip& owned) {
    // Changes the record that Owned() handed out, which must therefore be the one in the save and
    // not a copy.
    owned.Count -= row.NeedDebrisCnt;
    owned.UpgLv = row.Lv;
    Give(zq_CommonValue::GOLD_ID, -row.NeedGordCnt);
  }

  // --- The main quests

  Ptr<zq_QuestData> Quest() { return m_tables.Find("MainQuestData", &zq_QuestData::m_strID, Save().Quest->ID); }

  // Where the quest is, or as near as he may go.
  Ptr<zq_MapData> Place() {
    const Ptr<zq_QuestData> quest = Quest();
    Ptr<zq_MapData> chosen;
    for (const Ptr<zq_MapData>& place : m_tables.Rows<zq_MapData>("MapData")) {
      // The last row that passes wins, so the places have to stand in rising order. Once the
      // quests are over, the ninth place is the limit, as in Live().
      if (place->m_iNO <= (quest ? quest->m_iMap : 9) && place->m_iRequireLv <= PlayerLevel()) chosen = place;
    }
    return chosen;
  }

  template <class Row>
  int GearLevel(const char* table, const std::string& water) {
    int level = 0;
    for (const Ptr<Row>& row : m_tables.Rows<Row>(table)) {
      // Rows with Lv 1 name each piece once; its real level comes from what the player owns.
      if (row->Lv != 1 || row->m_strWaterType != water) continue;
      if (const Ptr<Equip> owned = Owned(row->m_strID)) level = std::max(level, owned->UpgLv);
    }
    return level;
  }

  // The result is compared with m_iPerformParam. Conditions that are either met or not give 1 or
  // 0.
  double Progress(const zq_QuestData& quest) {
    switch (quest.m_iCategory) {
      case Upgrades:
        return m_upgrades;
      case Entered:
        return Place()->m_iNO >= quest.m_iPerformTarget;
      case Worn: {
        const Ptr<Equip> owned = Owned(quest.m_strPerformCondition);
        // Gear has to be made first, while owning a lure is enough.
        return owned && (owned->UpgLv > 0 || quest.m_strPerformCondition.starts_with("Bait_"));
      }
      case Bought:
        // Gold above 100 counts as one purchase more, so with 150 gold and nothing bought the
        // progress is 1.
        return m_bought + (Save().Base.Gold > 100);
      case Level:
        return PlayerLevel();
      case RodLevel:
        return GearLevel<zq_PropData_Rod>("ItemRodData", quest.m_strPerformCondition);
      case ReelLevel:
        return GearLevel<zq_PropData_Reel>("ItemReelData", quest.m_strPerformCondition);
      default:
        return m_counted;
    }
  }

  bool EndQuest() {
    const Ptr<zq_QuestData> quest = Quest();
    // Without a quest there is nothing to end, which also stops the loop in Live().
    if (!quest || Progress(*quest) < quest->m_iPerformParam) return false;
    Add(m_story.questCasts[quest->m_strID], m_casts - m_questBegan, Hours(), Save().Base);
    Give(zq_CommonValue::EXP_ID, quest->m_iRewardExp);
    Give(zq_CommonValue::GOLD_ID, quest->m_iRewardGold);
    Give(zq_CommonValue::JEWEL_ID, quest->m_iRewardJewel);
    // The word "Empty" in the sheet stands for no item, or for no next quest.
    if (quest->m_strRewardItem1 != "Empty") Give(quest->m_strRewardItem1, quest->m_strRewardItemCont1);
    if (quest->m_strRewardItem2 != "Empty") Give(quest->m_strRewardItem2, quest->m_strRewardItemCont2);
    Save().Quest->ID = quest->m_strNextQuestID;
    Save().Quest->Progress = 0;  // read at once
    // Looked up by the ID just stored, so it is null after the last quest.
    const Ptr<zq_QuestData> next = Quest();
    const std::string chapter = "chapter " + std::to_string(quest->m_iMap);
    if (!next || next->m_iMap != quest->m_iMap) {
      Tell(chapter + " ends");
    } else if (next->m_strNextQuestID == "Empty" || next->m_strNextQuestID[2] != next->m_strID[2]) {
      Tell(chapter + " has one quest left");
    }
    m_questBegan = m_casts;
    // Upgrades, purchases and catches count from the start of a quest, so what was done before
    // doesn't help with the new one.
    m_counted = m_upgrades = m_bought = 0;
    return next != nullptr;
  }

  // --- A cast

  void Fish(const zq_MapData& place) {
    const Ptr<zq_QuestData> quest = Quest();
    const int kind = quest ? quest->m_iCategory : 0;
    // Remembered before the cast, which spends it; the quest for used energy counts the
    // difference.
    const int energy = Save().Base.Energy;
    const auto fish = Ask<ResFishing>(requests::ReqFishing, {{"placeName", place.m_strFileName}});
    ++m_casts;
    m_now = m_now.AddSeconds(SecondsARound);
    const std::string number = std::to_string(fish.FID);
    // Decided before the result is reported, since that request may change the number of catches.
    // A fish that is gone brings no reward, so none is asked for.
    const bool isLeft = Save().PlayData.CatchCnt != 13 || fish.ID != "Fish_01_01_09";  // a shark takes that one
    Ask<ResCommon>(requests::ReqFishingResult, {{"fid", number}});
    if (isLeft) Ask<ResReward>(requests::ReqRewardFishingWin, {{"fid", number}});
    // Each new fish is news, but only those whose ID ends in "_10" get a line of their own in the
    // table.
    TellNews(fish.ID, fish.ID.ends_with("_10"));
    const Kind& caught = *m_tables.Find("FishData", &Kind::id, fish.ID);
    if (caught.rarity < 5 && !fish.ID.starts_with("Fish_10")) Measure(place, caught.toughness);
    if (!quest) return;
    const int goal = static_cast<int>(quest->m_iPerformTarget);
    switch (kind) {
      case Kept:
      case KeptSold:
      case Fury:
      case AnyFish:
        ++m_counted;
        break;
      case Rarity:
        // A comparison adds 1 or 0. Rarity counts only at the place of the quest, since Place()
        // may still lead to an earlier one.
        m_counted += place.m_iNO == quest->m_iMap && caught.rarity >= goal;
        break;
      case Grade:
        m_counted += fish.Grade >= goal;
        break;
      case Species:
        m_counted += fish.ID == quest->m_strPerformCondition;
        break;
      case EnergyUsed:
        m_counted += energy - Save().Base.Energy;
        break;
      case GoldEarned:
        m_counted += fish.RewardGold;
        break;
    }
  }

  void Measure(const zq_MapData& place, float toughness) {
    const std::string& worn = Save().EquipOn.ReelID;
    const int level = Owned(worn)->UpgLv;
    // Adds the reel's value, weighted by how well it suits the water, to the one of the player's
    // level. With 20 from the level, 30 from a reel at factor 1 and a fish of 100, the share is
    // 0.5.
    float power = m_tables.Find("Person", &zq_NewPersionCSV::Lv, PlayerLevel())->rofi;
    for (const Ptr<zq_PropData_Reel>& reel : m_tables.Rows<zq_PropData_Reel>("ItemReelData")) {
      if (reel->m_strID != worn || reel->Lv != level) continue;
      power += reel->rofi * (reel->m_strWaterType == place.m_strWaterType ? reel->m_fMate : reel->m_fMisMate);
    }
    auto& [sum, casts] = m_story.power[place.m_iNO];
    sum += power / toughness;
    ++casts;
  }

  const Tables& m_tables;
  Chance m_chance;
  Story& m_story;
  // Members are set up in the order of their declaration: the start comes before the clock that
  // copies it, and the realm comes after the players, tables and chance it is built from.
  const DateTime m_start{2024, 3, 7, 8};
  DateTime m_now = m_start;
  Player m_player;
  Players m_players{""};
  Realm m_realm{m_players, m_tables, m_chance};
  // Holds the news, the gifts already taken and the tables from which something was bought, all in
  // one set, so their texts must not coincide.
  std::set<std::string> m_known;
  std::size_t m_news = 0;
  int m_lastNews = 0, m_longestWait = 0;
  int m_casts = 0, m_questBegan = 0, m_chests = 0;
  int m_counted = 0, m_upgrades = 0, m_bought = 0;  // for the present quest
};

// --- The table

void Print(const Story& story, int players) {
  std::vector<std::pair<std::string, Average>> moments;
  for (const auto& moment : story.moments) {
    // Keeps what more than half of the players reached: 51 of 100, but not 50. Averages over a few
    // lucky ones would mislead, as they leave out all who never got there.
    if (moment.second.players * 2 > players) moments.push_back(moment);
  }
  std::ranges::sort(moments, {}, [](const auto& moment) { return moment.second.cast; });
  std::printf(" hour  cast level    exp\n");
  for (const auto& [what, when] : moments) {
    std::printf("%5.1f %5.0f %5.1f %6.0f  %s\n", when.hour, when.cast, when.level, when.exp, what.c_str());
  }
  std::printf("\nPower of the tackle, in parts of what the fish of a place have:");
  // There is no zero here, as Measure() makes an entry together with its first cast.
  for (const auto& [place, power] : story.power) std::printf("  %d: %.2f", place, power.first / power.second);
  const Average* before = nullptr;
  double longest = 0, at = 0;
  for (const Average& news : story.news) {
    // Stops at the first entry that too few players reached or that lies past the first hours.
    // Half of the players are enough here.
    if (news.players * 2 < players || news.hour > FirstHours) break;
    // The distance between two averages. It evens out the luck of single players, which is why
    // their own longest wait is printed separately below.
    const double wait = news.cast - (before ? before->cast : 0);
    if (wait > longest) longest = wait, at = news.cast;
    before = &news;
  }
  std::printf("\nIn the first %.0f hours the next new thing is expected after %.1f casts at most (at cast %.0f);\n",
              FirstHours, longest, at);
  std::printf("the longest wait of a single player is %.1f casts on average.\n", story.longestWait.cast);
  std::vector<std::pair<double, std::string>> slowest;
  for (const auto& [quest, casts] : story.questCasts) slowest.emplace_back(casts.cast, quest);
  std::ranges::sort(slowest, std::greater());
  std::printf("The longest quests take");
  for (std::size_t i = 0; i < std::min<std::size_t>(8, slowest.size()); ++i) {
    std::printf("%s %.0f casts (%s)", i ? "," : "", slowest[i].first, slowest[i].second.c_str());
  }
  std::printf(".\n");
}

}  // namespace

// The whole function is a try block, so a refused request or a player without tackle ends the run
// with a message and the code 1.
int main(int count, char** words) try {
  // A missing or unreadable word gives the default, 20 hours and 100 players.
  const double hours = count > 1 ? Text::ToDouble(words[1]).value_or(20) : 20;
  const int players = count > 2 ? static_cast<int>(Text::ToInt(words[2]).value_or(100)) : 100;
  const Tables tables = Tables::Load("assets/Config/dataIn.json");
  Story story;
  // The player's number is the seed, so the same sheets and arguments use the same seeds each
  // time.
  for (int player = 0; player < players; ++player) Angler(tables, static_cast<unsigned>(player), story).Play(hours);
  Print(story, players);
} catch (const std::exception& fault) {
  std::fprintf(stderr, "%s\n", fault.what());
  return 1;
}
