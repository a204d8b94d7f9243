/*
 * Checks how deeds move the main quest, daily quests, achievements and activity points, with a few
 * table rows written out in each test. A test first fills the tables, mostly through Begin, which
 * also puts the main quest in place and reads it. Do then counts deeds within one request and
 * returns the news that a reply would carry, while Ask runs a whole request. All of them work on
 * the same player, tables and time, so a test's steps build on one another.
 */
#include "server/Deeds.h"

#include <gmock/gmock.h>

#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/QuestRecords.h"
#include "quests/daily/DailyPrice.h"
#include "server/Answers.h"
#include "server/features/fishing/Catch.h"
#include "server/players/Rules.h"

namespace game::server {
namespace {

// The player stands outside of players here, and every request is given him directly. The realm is
// built from players, tables and chance, so it has to be declared after them.
class Deeds : public ::testing::Test {
 protected:
  Deeds() { player.Data.Base.Level = 20; }

  // The quest begins when it is read.
  void Begin(const std::string& rows) {
    // The tables are assigned and not built elsewhere, because the realm was made with this very
    // object and has to see the new rows.
    tables = Tables("{" + rows + "}");
    player.Data.Quest = Ptr<QuestInfo>::New();
    player.Data.Quest->ID = "Q";
    // -2 marks a quest that hasn't been read; the request below starts it.
    player.Data.Quest->Progress = -2;
    Ask<ResQuestRewardCtrl>(requests::ReqMainQuestRead);
  }
  template <class Reply>
  Reply Ask(const RequestRow& row, Map<std::string, Any> arguments = {}) {
    // Only the named arguments are replaced. A MainArg that a test has set stays for its later
    // requests.
    asked.SubArg = std::move(arguments);
    Request request(realm, player, now, asked);
    Reply reply;
    EXPECT_TRUE(ReadJson(Answers::For(row)->run(request), reply));
    return reply;
  }
  // What a reply tells of it.
  Ptr<ResADMInfo> Do(const std::vector<Deed>& deeds) {
    // One request takes all the deeds, since ProgressFor tells what was counted in the request it
    // is given.
    Request request(realm, player, now, asked);
    for (const Deed& deed : deeds) request.Count(deed.what, deed.of, deed.value, deed.amount);
    return ProgressFor(request);
  }

  Tables tables;
  RequestM asked;
  DateTime now{2024, 3, 7, 11};  // a Thursday
  Chance chance{1};
  Player player;
  Players players{""};
  Realm realm{players, tables, chance};
};

// Progress counts up to t16 and then turns into -1. Gold of 49 towards 50 gives 49, and 51 gives
// -1. For a level the value itself is the progress, as 23 of 25 shows, while t15 can be a least
// value, as for stars, or the one that has to match, as for the scene.
TEST_F(Deeds, CountForTheMainQuestWhenItAsksForThem) {
  using enum QuestType;
  const struct {
    const char* quest;
    Deed deed;
    float progress;
  } cases[] = {
      {R"("t13": 23, "t14": "Empty", "t16": 3)", {fishall, "Carp", 0, 1}, 1},
      {R"("t13": 23, "t14": "Empty", "t16": 3)", {fishid, "Carp", 0, 1}, 0},
      {R"("t13": 24, "t14": "Carp", "t16": 3)", {fishid, "Carp", 0, 2}, 2},
      {R"("t13": 24, "t14": "Carp", "t16": 3)", {fishid, "Tuna", 0, 2}, 0},
      {R"("t13": 11, "t15": 3, "t16": 3)", {fishstar, "Carp", 2, 1}, 0},
      {R"("t13": 11, "t15": 3, "t16": 3)", {fishstar, "Carp", 4, 1}, 1},
      {R"("t13": 18, "t15": 2, "t16": 1)", {goscene, "", 3, 1}, 0},
      {R"("t13": 18, "t15": 2, "t16": 1)", {goscene, "", 2, 1}, -1},
      {R"("t13": 17, "t16": 50)", {goldadded, "", 0, 49}, 49},
      {R"("t13": 17, "t16": 50)", {goldadded, "", 0, 51}, -1},
      {R"("t13": 27, "t16": 25)", {userlevel, "", 23, 1}, 23},
      {R"("t13": 55, "t14": "Lake", "t15": 5, "t16": 5)", {equipupgrod, "Lake", 4, 1}, 4},
      {R"("t13": 55, "t14": "Lake", "t15": 5, "t16": 5)", {equipupgrod, "Ocean", 9, 1}, 0},
      {R"("t13": 0, "t16": 0)", {fishall, "Carp", 0, 1}, 0},  // the end of the chain
  };
  for (const auto& one : cases) {
    // The quest is begun anew for each case, so no progress is carried over from the one before.
    Begin(std::string(R"("MainQuestData": [{"t1": "Q", "t19": "Next", )") + one.quest + "}]");
    EXPECT_EQ(one.progress, Do({one.deed})->M->Prog) << one.quest;
  }
}

// The fixture's level 20 and the rod in use fulfil these quests without any new deed, so reading
// finds them done.
TEST_F(Deeds, WhatThePlayerHasCountsWhenTheQuestIsRead) {
  player.Data.EquipOn.RodID = "Rod";
  for (const char* quest : {R"("t13": 27, "t16": 20)", R"("t13": 20, "t14": "Rod", "t16": 1)"}) {
    Begin(std::string(R"("MainQuestData": [{"t1": "Q", "t19": "Next", )") + quest + "}]");
    EXPECT_EQ(-1, Ask<ResQuestRewardCtrl>(requests::ReqMainQuestRead).Q->Prog) << quest;
  }
  player.Data.Quest->Progress = -2;
  EXPECT_EQ(0, Do({})->M->Prog);  // never unread, which a late reply would do to the quest after it
  EXPECT_EQ(-104, Ask<ResQuestRewardCtrl>(requests::ReqRewardMainQuest).state);
}

// The first round brings All to its goal of 1 and A to 1 of 2. The second finishes A, which is
// told as -1, and says no more of All. The third changes nothing, so nothing is told. Rare asks
// for rarity 3 and never moves for a fish of 2.
TEST_F(Deeds, RepliesTellOnlyWhatHasChanged) {
  Begin(R"("Person": [{"lv": 6, "func_open": "daily"}],
    "QuestData": [{"t1": "A", "t13": 23, "t16": 2}, {"t1": "B", "t13": 14, "t16": 5}],
    "AchvData": [{"c1": "All", "c3": "catch", "c4": "0", "c5": 1}, {"c1": "Rare", "c3": "rarity", "c4": "3", "c5": 9},
                 {"c1": "Level", "c3": "level", "c5": 7}])");
  for (const char* id : {"A", "B"}) {
    player.Data.DailyQuest.DailyItem.push_back(Ptr<DailyItem>::New(DailyItem{id, 1, 0, "", 0}));
  }
  const auto told = [this] {
    std::string text;
    const Ptr<ResADMInfo> news = Do({{QuestType::fishall, "", 0, 1}, {QuestType::fishstar, "", 2, 1}});
    for (const Ptr<AchvInfo>& one : news->A) text += one->ID + " " + std::to_string(int(one->Prog)) + " ";
    for (const Ptr<DQuestInfo>& one : news->D) text += one->ID + " " + std::to_string(int(one->Prog)) + " ";
    return text;
  };
  EXPECT_EQ("All 1 A 1 ", told());
  EXPECT_EQ("A -1 ", told());
  EXPECT_EQ("", told());
  EXPECT_EQ(7, Do({{QuestType::userlevel, "", 7, 1}})->A.at(0)->Prog);
  // The Person row opens daily quests at level 6, so at 5 none may be told.
  player.Data.Base.Level = 5;  // daily quests aren't open yet
  EXPECT_EQ(0U, Do({{QuestType::energyuse, "", 0, 5}})->D.size());
}

TEST_F(Deeds, CountFishAtTheDailyQuestsPlace) {
  Begin(R"("Person": [{"lv": 6, "func_open": "daily"}], "QuestData": [{"t1": "A", "t12": 1, "t13": 23, "t16": 2}],
    "MapData": [{"t1": 1, "t2": "Reef"}, {"t1": 2, "t2": "Coast"}])");
  player.Data.DailyQuest.DailyItem.push_back(Ptr<DailyItem>::New(DailyItem{"A", 1, 0, "", 0}));
  // Coast comes first, so that a catch wrongly counted there would show before Reef adds its own.
  // The deed names no place; it is taken from the fish noted below.
  for (const auto& [place, counted] : {std::pair("Coast", 0U), {"Reef", 1U}}) {
    CurrentFish caught;
    caught.place = place;
    player.Note(caught);
    EXPECT_EQ(counted, Do({{QuestType::fishall, "", 0, 1}})->D.size()) << place;
  }
}

// Both purses hold price - 1 at first, so 1 is missing whichever is asked. Then both hold 2 *
// price: of 4 * price together, 3 * price must be left if the price was taken once and from one
// purse.
TEST_F(Deeds, ANewDailyQuestIsPaidOnceOrTellsWhatIsMissing) {
  Begin(R"("QuestData": [{"t1": "A", "t12": 1}, {"t1": "B", "t12": 1}])");
  const std::string free = now.AddHours(1).Text(TimeForm);
  asked.MainArg = std::string("A");
  for (const auto& [refreshes, state] : {std::pair(5, -2), {40, -1}}) {  // in gold, in jewels
    const int price = DailyPrice::Of(3599, refreshes, true).amount;
    player.Data.DailyQuest = {"", refreshes, {Ptr<DailyItem>::New(DailyItem{"A", 1, -2, free, 0})}};
    player.Data.Base.Gold = player.Data.Base.Jewel = price - 1;
    const auto reply = Ask<ResRefreshDaily>(requests::ReqRefreshDaily);
    EXPECT_EQ(state, reply.S);
    EXPECT_EQ(1, reply.G);  // the game offers a pack with so many
    player.Data.Base.Gold = player.Data.Base.Jewel = 2 * price;
    EXPECT_EQ(1, Ask<ResRefreshDaily>(requests::ReqRefreshDaily).S);
    EXPECT_EQ(3 * price, player.Data.Base.Gold + player.Data.Base.Jewel);
  }
}

// The first row gives its 10 points once a day. The second gives 5 at most twice, so four
// purchases bring 10 and not 20. On Sunday the day starts again at 10 while the week goes from 20
// to 30; Monday starts both again.
TEST_F(Deeds, BringActivityPointsUpToADaysMost) {
  tables = Tables(R"({"LivenessData": [{"t2": 48, "t5": 1, "t6": 10}, {"t2": 56, "t5": 2, "t6": 5}]})");
  const auto points = [this] {
    const auto reply = Ask<ResRefreshAllLive>(requests::ReqRefreshAllLive);
    return std::pair(reply.DayLive->LiveNum, reply.WeekLive->LiveNum);
  };
  EXPECT_EQ(std::pair(10, 10), points());
  Do({{QuestType::goldbuy, "", 0, 1}, {QuestType::goldbuy, "", 0, 3}});
  EXPECT_EQ(std::pair(20, 20), points());
  now = now.AddDays(3);  // Sunday
  EXPECT_EQ(std::pair(10, 30), points());
  now = now.AddDays(1);
  EXPECT_EQ(std::pair(10, 10), points());
}

}  // namespace
}  // namespace game::server
