/*
 * Checks the rules that decide whether a timed event is on, what a further round costs, and when a
 * window may invite the player. No server takes part: the fixture fills the static state that the
 * rules read, and each test changes it and asks again. Invitations go by way of the view queue,
 * where a step waits until it is ended, so a test has to end one before it can ask for the next.
 * The count of invitations is kept in the preferences and begins anew with another race or boss.
 */
#include "events/framework/activities.h"
#include "core/ToolTime.h"
#include "engine/device.h"
#include "events/calendar/SignLandManager.h"
#include "events/competitive/Race.h"
#include "events/competitive/ViewTiny_RaceInfos.h"
#include "events/competitive/worldboss/ViewTiny_WorldBoss.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/invitations.h"
#include "net/session/Netres.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "scene/SceneType.h"
#include "tutorial/Tut_Switch.h"
#include "ui/popup/ViewQueue.h"
#include "ui/stage.h"
#include "ui/text/labels.h"

namespace game {
namespace {

class TimedEvents : public UiScene {
 protected:
  TimedEvents() {
    Node::New("Managers")->Add<ViewQueue>();
    zq_UserInfo::m_MainTen = Ptr<MainTain>::New();
    zq_UserInfo::Instance().LoadWithNet(SaveData());
    ToolTime::SerTimeNewest = now;
  }
  // Whether the rule brings up a step of the queue that waits for its window.
  static bool Shows(void (*rule)(), const char* scene) {
    // The scene must be set before the rule runs, as the rule depends on it. A true answer leaves
    // the step in the queue; without EndStep the next question would find that old one.
    SceneType::Current = scene;
    rule();
    ViewQueue::UpdateIt();
    return ViewQueue::IsQueue();
  }
  static void EndStep() {
    ViewQueue::End_ChangeExecute();
    ViewQueue::UpdateIt();
  }
  // Set before the constructor's body runs, though it stands below it, so the clock there gets
  // this time.
  const DateTime now{2024, 3, 7, 12};
};

TEST_F(TimedEvents, RunBetweenTheirTimes) {
  EXPECT_FALSE(ZqUtil::IsHaveCanActivity());
  zq_UserInfo::m_MainTen->ActivityCanOpen = "2024-03-07 11:00:00";
  zq_UserInfo::m_MainTen->ActivityCanEnd = "2024-03-07 13:00:00";
  EXPECT_TRUE(ZqUtil::IsHaveCanActivity());

  const auto add = [](int code, DateTime start, DateTime end) {
    Commondata_Act::NewActivityData.push_back(Ptr<ActivityItemData>::New(code, start, end));
    return Commondata_Act::NewActivityData.back();
  };
  const auto past = add(35, now.AddDays(-2), now.AddDays(-1));
  EXPECT_FALSE(ZqUtil::IsDecomActivityOpen());
  add(35, now.AddDays(-1), now.AddDays(1));
  EXPECT_TRUE(ZqUtil::IsDecomActivityOpen());
  // The lookup by code gives the first entry even if it is over, whereas the question whether one
  // is open considers the later one too.
  EXPECT_EQ(past, ZqUtil::DecomActivityData());
  EXPECT_FALSE(ZqUtil::GetActivity(34));

  // The least that can stand in for a calendar: GetSignID looks for its length and gives its id,
  // or 0 if none fits.
  struct Calendar : SignLandBase {
    Calendar(int id, int length) { signId = id, DaysNum = length; }
    void AnalyticSignDaysData() override {}
  };
  SignLandManager::OpenSigns = {{4, Ptr<Calendar>::New(4, 7)}, {5, Ptr<Calendar>::New(5, 30)}};
  EXPECT_EQ(5, ZqUtil::GetSignID(30));
  EXPECT_EQ(0, ZqUtil::GetSignID(3));
}

TEST_F(TimedEvents, CostMoreWithEachRound) {
  SaveData_User& player = *zq_UserInfo::UserData();
  struct Price {
    int rounds, hero, equipment;
  };
  // Below zero there is no price but -99. The hero's first paid round costs 500 and each further
  // one 50 more: the fifth 500 + 4 * 50 = 700. For equipment the first round is still free, the
  // second costs 50 and the fifth 80.
  for (const Price& price : {Price{-1, -99, -99}, {0, 0, 0}, {1, 500, 0}, {2, 550, 50}, {5, 700, 80}}) {
    player.m_nAHTimeFree = player.m_nChaTime = price.rounds;
    EXPECT_EQ(price.hero, ZqUtil::GetActHeroPrice(10));
    EXPECT_EQ(price.equipment, ZqUtil::GetEquipChallengePrice(3));
  }
}

TEST_F(TimedEvents, NameTheirMultiples) {
  Ref<Label> labels[3];
  for (Ref<Label>& label : labels) label = Node::New("label")->Add<Label>();
  // The multiples without a name come after ones that have one, so a text left standing would be
  // noticed.
  for (const auto& [multiple, text] : std::initializer_list<std::pair<int, const char*>>{
           {2, "Double"}, {9, "NineTime"}, {10, ""}, {3, "Triple"}, {1, ""}}) {
    ZqUtil::SetMultiple(labels[0], labels[1], labels[2], multiple);
    for (const Ref<Label>& label : labels) EXPECT_EQ(text, label->text());
  }
}

TEST_F(TimedEvents, InviteToARaceAtMostTwice) {
  const auto invites = [](const char* scene) { return Shows(&ZqUtil::IsPopupRaceUI, scene); };
  const auto races = SingleView<ViewTiny_RaceInfos>::Instance();
  EXPECT_FALSE(invites("InGame"));
  Race::RaceID = 7;
  EXPECT_TRUE(invites("InGame"));
  // Ends the step through the window's own callback, as opposed to EndStep.
  races->actQueueEnd();
  ViewQueue::UpdateIt();
  // Each scene invites once for a race; the main one still has its turn.
  EXPECT_FALSE(invites("InGame"));
  EXPECT_TRUE(invites("Main"));
  EndStep();
  EXPECT_FALSE(invites("Main"));
  EXPECT_FALSE(invites("InGame"));
  EXPECT_EQ(2, Preferences::Int("RaceOpenPopup"));

  // Another race starts the count from 0, even while the player can't be invited.
  Race::RaceID = 8;
  Race::Type = RaceType::Weight;
  EXPECT_FALSE(invites("InGame"));  // who races already is left alone
  EXPECT_EQ(0, Preferences::Int("RaceOpenPopup"));
  Race::Type = RaceType::Null;
  UISceneManager::Instance->sceneType = InGameSceneType::EquipChallenge;
  EXPECT_FALSE(invites("InGame"));
  UISceneManager::Instance->sceneType = InGameSceneType::Ordinary;
  EXPECT_TRUE(invites("Main"));
  EndStep();
  Race::RaceID = -1;
  EXPECT_FALSE(invites("Main"));
  EXPECT_EQ(0, Preferences::Int("RaceOpenPopup"));
}

TEST_F(TimedEvents, InviteToEachWorldBoss) {
  const auto invites = [](const char* scene) { return Shows(&ZqUtil::IsPopupWBUI, scene); };
  EXPECT_FALSE(invites("Main"));
  const auto boss = Ptr<WorldBossActivity>::New(ActivityDate{now.AddMinutes(5), now.AddHours(1), now});
  ActivityBase::AddActivity(Ptr<WorldBossActivity>::New());  // long over
  ActivityBase::AddActivity(boss);
  // As if left from an earlier boss. Asking before the new one has opened clears it, or both
  // invitations would seem used up.
  Preferences::Set("WBOpenPopup", 2);
  EXPECT_FALSE(invites("InGame"));
  EXPECT_EQ(0, Preferences::Int("WBOpenPopup"));
  boss->OpenActivity();
  for (const InGameSceneType busy : {InGameSceneType::WorldBoss, InGameSceneType::ActHero}) {
    UISceneManager::Instance->sceneType = busy;
    EXPECT_FALSE(invites("InGame"));
  }
  UISceneManager::Instance->sceneType = InGameSceneType::Ordinary;
  EXPECT_TRUE(invites("InGame"));
  EndStep();
  EXPECT_TRUE(invites("Main"));
  EndStep();
  EXPECT_FALSE(invites("Main"));
}

TEST_F(TimedEvents, EndWithTheRaceLessonOnce) {
  Tut_Switch::sm_bTutRaceOpen = true;
  // Closing twice must still leave a single lesson, which ends by itself.
  for (int i = 0; i < 2; ++i) ZqUtil::RaceClose(false);
  EXPECT_TRUE(ZqUtil::isShowTutRace);
  EXPECT_TRUE(Tut_Switch::sm_bTutRaceOpen);
  drive::Run(1);
  EXPECT_FALSE(Tut_Switch::sm_bTutRaceOpen) << "nothing here to point at, so it has ended";
}

}  // namespace
}  // namespace game
