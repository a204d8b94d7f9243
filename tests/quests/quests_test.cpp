/*
 * Checks the rules that ZqUtil applies to quests, levels and daily activity. The tests set the
 * shared player and the tables in zq_GameData directly, call ZqUtil, and then look at its answer,
 * at the popup queue or at what was sent to a scripted server. The fixture loads a fresh player
 * and makes "Q" his current quest before each test. The quest row is shared with the table, so a
 * test changes the current quest simply by writing to that row.
 */
#include "quests/quests.h"
#include "core/ToolTime.h"
#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "events/competitive/Race.h"
#include "fishing/round/TargetFishing.h"
#include "net/session/ScriptedPeer.h"
#include "net/transport/records/ProgressRecords.h"
#include "player/levels.h"
#include "player/zq_UserInfo.h"
#include "quests/QuestType.h"
#include "quests/liveness.h"
#include "scene/place/ScenePlace.h"
#include "ui/popup/ViewQueue.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

class QuestRules : public UiScene {
 protected:
  QuestRules() {
    zq_UserInfo::Instance().LoadWithNet(SaveData());
    player().CurrQuestID = "Q";
    zq_GameData::m_dicMainQuest.Set("Q", quest);
  }
  static SaveData_User& player() { return *zq_UserInfo::UserData(); }
  const Ptr<zq_QuestData> quest = Ptr<zq_QuestData>::New();
};

// The level-up entry is begun first and keeps its place until End_ChangeExecute, however often the
// queue is run. The quest's panel is queued behind it, and closing a panel that hasn't opened must
// not end the entry in front.
TEST_F(QuestRules, TheMainQuestsPanelWaitsForItsTurn) {
  Node::New("Managers")->Add<ViewQueue>();
  int opened = 0;
  ViewQueue::Begin_Add(QueueType::LevelUp, [&opened] { ++opened; });
  ViewQueue::RudiVize();

  player().m_nCatchCnt = 1;
  ZqUtil::MainQuestCtr();
  ViewQueue::RudiVize();
  EXPECT_TRUE(ViewQueue::IsHaveQueue(QueueType::LevelUp) && ViewQueue::IsHaveQueue(QueueType::MainQuestOpen));
  ZqUtil::MainQuestCloseCtr();  // ends nothing
  ViewQueue::RudiVize();
  EXPECT_TRUE(ViewQueue::IsHaveQueue(QueueType::LevelUp));
  ViewQueue::End_ChangeExecute();
  // Several runs are allowed, because one run needn't both start and finish what is waiting.
  for (int i = 0; i < 3; ++i) ViewQueue::RudiVize();
  EXPECT_FALSE(ViewQueue::IsQueue());  // without a panel nobody waits for it

  // Before the first catch it opens at once; after the last quest there is nothing to open.
  for (const int catches : {0, 1}) {
    player().m_nCatchCnt = catches;
    // Each round tests one condition alone: no catch but a next quest "Q2", then one catch but
    // "Empty". In both the level-up entry must go although nothing here calls End_ChangeExecute;
    // otherwise the queue would be stuck.
    quest->m_strNextQuestID = catches ? "Empty" : "Q2";
    ViewQueue::Begin_Add(QueueType::LevelUp, [&opened] { ++opened; });
    ViewQueue::RudiVize();
    ZqUtil::MainQuestCtr();
    EXPECT_FALSE(ViewQueue::IsHaveQueue(QueueType::MainQuestOpen));
    ViewQueue::RudiVize();
    EXPECT_FALSE(ViewQueue::IsQueue());
  }
  // One opening from the first part and one from each of the two rounds.
  EXPECT_EQ(3, opened);
}

TEST_F(QuestRules, WhatTheMainQuestAsksForHere) {
  // The three answers come in the order aquarium, sale, fish. The row is rewritten for each
  // question, while the condition and the current fish stay as they were last set.
  const auto answers = [this](QuestType category, int place) {
    quest->m_iCategory = +category;
    quest->m_iMap = place;
    return std::vector<bool>{ZqUtil::IsPutInAquaQuest(), ZqUtil::IsSellFishQuest(), ZqUtil::IsQuestFish()};
  };
  // Place 2 counts as the one last entered: aquakeep holds for 2 and not for 1. The fish id is
  // accepted with place 1 all the same.
  ScenePlace::LastEnterStageIdx = 2;
  quest->m_strPerformCondition = "Fish_01_01_09";
  // Asked before any fish is set, so a missing current fish has to mean no.
  EXPECT_THAT(answers(QuestType::fishid, 1), ElementsAre(false, false, false));
  TargetFishing::CurFishData(Ptr<zq_FishData>::New());
  TargetFishing::CurFishData()->m_strID = "Fish_01_01_08";
  EXPECT_THAT(answers(QuestType::fishid, 1), ElementsAre(false, false, false));
  TargetFishing::CurFishData()->m_strID = "Fish_01_01_09";
  EXPECT_THAT(answers(QuestType::fishid, 1), ElementsAre(false, false, true));
  EXPECT_THAT(answers(QuestType::fishidgrade, 1), ElementsAre(false, false, true));
  EXPECT_THAT(answers(QuestType::fishsize, 2), ElementsAre(false, false, false));
  EXPECT_THAT(answers(QuestType::aquaputin, 2), ElementsAre(true, false, false));
  EXPECT_THAT(answers(QuestType::aquakeep, 2), ElementsAre(true, false, false));
  EXPECT_THAT(answers(QuestType::aquakeep, 1), ElementsAre(false, false, false));
  EXPECT_THAT(answers(QuestType::fishsellweight, 2), ElementsAre(false, true, false));

  // An id without a row in the table must give three times no, even for a category that was
  // accepted just before.
  player().CurrQuestID = "unknown";
  EXPECT_THAT(answers(QuestType::fishsellweight, 2), ElementsAre(false, false, false));
  player().CurrQuestID = "Q";
  // During a race of this type the quest asks for nothing, though category and place still fit.
  Race::Type = RaceType::Weight;
  EXPECT_THAT(answers(QuestType::fishsellweight, 2), ElementsAre(false, false, false));
  EXPECT_THAT(answers(QuestType::fishid, 2), ElementsAre(false, false, false));
  // The 5 is a stale count. With no daily quests it has to be counted afresh to 0, not merely
  // added to.
  ZqUtil::inotGetRewardNum = 5;
  ZqUtil::DailyQuestCompleteNum();
  EXPECT_EQ(0, ZqUtil::inotGetRewardNum);
}

TEST_F(QuestRules, WhatTheNextLevelBrings) {
  // Level n spans n * 100 to n * 100 + 100. At level 1 with 150 points, 49 more make 199 and fall
  // short, while 50 more reach 200.
  for (int level = 0; level <= 3; ++level) {
    const auto row = Ptr<zq_NewPersionCSV>::New();
    row->Lv = level;
    row->exp = level * 100;
    row->expnext = level * 100 + 100;
    zq_GameData::listPersionCSV.Set(level, row);
  }
  zq_GameData::dicPersonOpenFunc = {{1, "daily"}, {3, "race"}, {3, "friend"}};
  player().m_iExp(150);
  player().m_nLevel(1);
  EXPECT_FALSE(ZqUtil::IsCanLevelUp(49));
  EXPECT_TRUE(ZqUtil::IsCanLevelUp(50));
  // Nothing opens at level 2, so the search goes on to 3, where the first of the two entries is
  // given. From level 3 on there is nothing higher and the result is null.
  EXPECT_EQ("race", ZqUtil::GetNextOpenFunc()->ID);
  player().m_nLevel(3);
  EXPECT_FALSE(ZqUtil::GetNextOpenFunc());
}

TEST_F(QuestRules, TheDaysActivityOpensChests) {
  for (const int points : {20, 40, 60}) {
    zq_GameData::m_listLiveRewData.push_back(Ptr<LivenessRewardsData>::New());
    zq_GameData::m_listLiveRewData.back()->LiveNum = points;
  }
  // Without any activity record no chest can be due, and the count must cope with the null.
  player().m_LiveInfo = nullptr;
  EXPECT_EQ(0, ZqUtil::ReceiveLiveReward());
  const auto today = Ptr<Liveness>::New();
  today->LiveNum = 40;
  ZqUtil::ChangeUserLive(today, nullptr);
  EXPECT_EQ(2, ZqUtil::ReceiveLiveReward());
  // With 40 points the chests at 20 and 40 are due. Marking "40" as taken leaves one. The mark is
  // set on today after it was handed over, so the player must hold this very object.
  today->Reward.Set("40", 1);
  EXPECT_EQ(1, ZqUtil::ReceiveLiveReward());
}

TEST_F(QuestRules, ANewDayAsksForFreshActivity) {
  const Ref<ScriptedPeer> server = ScriptedPeer::New();
  player().m_LiveInfo = Ptr<Liveness>::New();
  player().m_LiveInfo->Date = "2024-03-07 08:00:00";
  player().m_LiveWeekInfo = Ptr<LivenessWeek>::New();
  player().m_LiveWeekInfo->LiveNum = 90;
  // Two frames let the request reach the scripted server before its list is taken.
  const auto ask = [&server] {
    ZqUtil::RefreshLiveness();
    drive::Frames(2);
    return server->Taken();
  };
  ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 23, 58, 0);
  EXPECT_THAT(ask(), IsEmpty());
  ToolTime::SerTimeNewest = DateTime(2024, 3, 8, 0, 1, 0);
  // The first two answers bring no record, so the old date remains and the next call asks again.
  // Only the third moves the date to the new day, after which the last call sends nothing.
  for (const char* answer : {"", "[]", R"({"DayLive":{"Date":"2024-03-08 00:01:00","LiveNum":5}})"}) {
    EXPECT_THAT(ask(), ElementsAre("RefreshAllLive 0"));
    EXPECT_EQ(0, player().m_LiveInfo->LiveNum);
    server->Answer<proto::ResRefreshAllLive>(1, answer);
    drive::Frames(2);
  }
  EXPECT_EQ(5, player().m_LiveInfo->LiveNum);
  // The answer has no part for the week, so the week's points must survive it.
  EXPECT_EQ(90, player().m_LiveWeekInfo->LiveNum);
  EXPECT_THAT(ask(), IsEmpty());
}

}  // namespace
}  // namespace game
