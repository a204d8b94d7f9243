// What replies tell of quests, and how their goals are worded.
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "net/transport/records/ProgressRecords.h"
#include "player/zq_UserInfo.h"
#include "quests/FishQuestParam.h"
#include "quests/MainQuestSystem.h"
#include "quests/RenwuSItem.h"
#include "quests/TimeQuestSave.h"
#include "quests/talk/NPC.h"
#include "ui/stage.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

using System = MainQuestSystem;

// Each test gets a player made from an empty SaveData, so progress set by one test doesn't reach
// the next through the shared zq_UserInfo.
class QuestFeed : public UiScene {
 protected:
  QuestFeed() { zq_UserInfo::Instance().LoadWithNet(SaveData()); }
  static SaveData_User& player() { return *zq_UserInfo::UserData(); }
};

// A told 0 changes nothing under Progress (3 stays 3), yet starts an Accepted quest (-2 becomes
// 0). Under Rewarded the next quest's name decides: "Q2" becomes the current quest with progress
// -2, while "Empty" leaves Q1 at -1. Without a next quest even a told 5 is ignored.
TEST_F(QuestFeed, MovesTheMainQuestOn) {
  using enum System::News;
  const struct {
    float before;
    System::News news;
    float told;
    const char* next;
    float after;
    // The default spares the rows that stay on Q1 from saying so; only the row that is rewarded
    // and has a successor names another quest.
    const char* quest = "Q1";
  } cases[] = {
      {3, Progress, 5, "Q2", 5},         {3, Progress, 0, "Q2", 3},  // nothing has happened
      {3, Progress, -1, "Q2", -1},       {-2, Accepted, 0, "Q2", 0},     {-2, Accepted, -1, "Q2", -1},
      {-1, Rewarded, 0, "Q2", -2, "Q2"}, {-1, Rewarded, 0, "Empty", -1}, {3, Progress, 5, "", 3},
  };
  for (const auto& one : cases) {
    // Quest and progress are both set anew for each row, since the row before may have changed
    // either.
    player().CurrQuestID = "Q1";
    player().CurrQuestProgress = one.before;
    System::RefreshMainQuest(false, one.told, one.next, one.news);
    EXPECT_EQ(one.after, player().CurrQuestProgress) << one.before << " " << one.told;
    EXPECT_EQ(one.quest, player().CurrQuestID);
  }
}

TEST_F(QuestFeed, MovesTheDaysQuestsOn) {
  const auto row = Ptr<zq_DailyQuestData>::New();
  row->m_strID = "A";
  row->m_iParam = 3;
  zq_GameData::dicDailyQuest.Set("A", row);
  // Three entries share the id "A", whose goal is 3: one not begun, one at its goal and one at -2.
  // This shows in a single call how the same news treats each state.
  for (const float progress : {0, 3, -2}) {
    player().m_listQuestDailyParam.push_back(Ptr<FishQuestParam>::New());
    player().m_listQuestDailyParam.back()->m_strQuestID = "A";
    player().m_listQuestDailyParam.back()->m_iParam = progress;
  }
  // Gives back the progress of all entries in list order, so that one call shows both what changed
  // and what was left alone.
  const auto tell = [](float progress) {
    System::RefreshDailyQuest({Ptr<DQuestInfo>::New(DQuestInfo{"A", progress})});
    std::vector<float> now;
    for (const auto& one : player().m_listQuestDailyParam) now.push_back(one->m_iParam);
    return now;
  };
  player().m_nLevel(1);
  *zq_GameData::UnlockLevel("daily") = 6;
  // Level 1 is below the 6 at which "daily" opens, so the news is dropped and the list is empty
  // although three entries are stored.
  EXPECT_THAT(tell(2), testing::ElementsAre(0, 3, -2));
  EXPECT_THAT(System::GetQuestList_CurrDaily(), testing::IsEmpty());
  player().m_nLevel(6);
  // News of -1 overwrites 0 and -2 but not the entry that stands at 3. The later news of -2
  // overwrites all three.
  EXPECT_THAT(tell(-1), testing::ElementsAre(-1, 3, -1));

  const auto quests = System::GetQuestList_CurrDaily();
  ASSERT_EQ(1U, quests.size());  // one of each
  EXPECT_TRUE(quests[0]->IsComplete() && !quests[0]->IsGoAhead());
  quests[0]->ParamToWait();
  EXPECT_THAT(tell(-2), testing::ElementsAre(-2, -2, -2));
  EXPECT_TRUE(quests[0]->IsComplete_AtFlag());
}

TEST_F(QuestFeed, GoalsAreWordedByTheirKind) {
  Node::New("Language")->Add<LangS>();
  // Both text columns hold the same words, so the result doesn't hang on the language chosen. The
  // "-n" in the template must be gone from the finished goal.
  LocalizationFishS::LoadFont(R"({"StringData": [{"t1": "Q_On", "t2": "{0} {1} {2}-n{3}", "t3": "{0} {1} {2}-n{3}"},
    {"t1": "Q_Description", "t2": "{0} {1}", "t3": "{0} {1}"}, {"t1": "Carp", "t2": "carp", "t3": "carp"}]})");
  const auto word = [](int kind, const char* key, bool isSeason = false) {
    return System::UserTargetDescCtrl({"Q", "Carp", 1, kind, 2, 3, 5, key}, false, isSeason);
  };
  // A place that a kind doesn't fill stays visible. Kind 8 puts 2, 5 and 3 into the first three
  // and leaves {3}, which gives "2 5 3{3}"; kind 41 writes its numbers with two decimals.
  const struct {
    int kind;
    const char *text, *background;
  } cases[] = {{6, "2 5 {2}{3}", "TipBottom"},
               {7, "2 5 {2}{3}", "TipBottomYellow"},
               {8, "2 5 3{3}", "TipBottom"},
               {9, "2 5 5{3}", "TipBottomBlue"},
               {11, "2 5 Fish_RareRate_3{3}", "TipBottom"},
               {13, "2 5 carp4", "TipBottom"},
               {41, "2.00 5.00 5.00{3}", "TipBottom"},
               {47, "2 5 carp5", "TipBottomYellow"},
               {55, "2 5 _Carp_1_ShopTog_Rod5", "TipBottomYellow"}};
  for (const auto& one : cases) {
    EXPECT_EQ(one.text, word(one.kind, "_On").target) << one.kind;
    EXPECT_EQ(one.background, word(one.kind, "_On").bgName) << one.kind;
  }
  // For a season the numbers are placed differently: kind 8 puts its 3 into {0} and leaves {1},
  // and kind 30 gives no text at all.
  EXPECT_EQ("3 {1}", word(8, "_Description", true).target);
  EXPECT_EQ("5 Fish_10_02_01", word(75, "_Description", true).target);
  EXPECT_EQ("", word(30, "_Description", true).target);
  UserTargetDesc aquarium;
  aquarium.ID = "Q01010";
  EXPECT_EQ("TipBottomBlue", System::UserTargetDescCtrl(aquarium, false, false).bgName);
}

TEST(TimedQuests, AreKeptByPlace) {
  SaveData_TimeQuestS quests;
  quests.DataSetFromJson(JSONObject(R"([{"t1":"Map_0001_01","t7":2,"t11":100},{"t1":"Map_0001_02","t5":true}])"));
  // The entry is copied before its count is changed, so the 3 can reach the stored quests only
  // through RefreshDataNew. The 100 under t11 must come through that replacement and the writing
  // unharmed.
  const auto again = Ptr<ResData_TimeQuest>::New(*quests.TryDataNew("Map_0001_01"));
  again->m_iCatchCount = 3;
  quests.RefreshDataNew(again);
  quests.RemoveCompleteNew("Map_0001_02");
  EXPECT_FALSE(quests.TryDataNew("Map_0001_02"));
  const JSONObject json = JSONObject::arr();
  quests.DataToJsonNew(json);
  ASSERT_EQ(1U, json.list().size());
  EXPECT_EQ(3, json[0]["t7"].i());
  EXPECT_EQ(100, json[0]["t11"].i());
}

TEST_F(QuestFeed, StoriesAreReadLineByLine) {
  // Each line ends with "]]" and needs four fields parted by "|". What stands before "[[" is
  // dropped, "broken|line" has too few fields and is skipped, and so is the unfinished "rest". A
  // text without any such line gives an empty list.
  const std::vector<NPC> lines = NPC::Read("1[[NPC01|Hello, %%!|2|1]]broken|line]]NPC00|Hi.|1|0]]rest");
  ASSERT_EQ(2U, lines.size());
  EXPECT_EQ("Hello, %%!", lines[0].NPCTalk);
  EXPECT_EQ(1, lines[0].Gogogo);
  EXPECT_EQ(USER, lines[1].npcNum);
  EXPECT_TRUE(NPC::Read("talk_Q_get").empty());
}

}  // namespace
}  // namespace game
