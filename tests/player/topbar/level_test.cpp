// The experience bar and the popup of a new level.
//   PICTURES=/tmp/pictures ./test LevelUp     saves what they look like
#include "data/constants/zq_CommonValue.h"
#include "data/tables/WorldTables.h"
#include "engine/device.h"
#include "player/topbar/CurrencyValues.h"
#include "player/topbar/ExpValueS.h"
#include "player/topbar/ViewTiny_LevelUPError.h"
#include "player/topbar/stage.h"
#include "scene/SceneType.h"
#include "scene/place/ScenePlace.h"
#include "server/played.h"
#include "tutorial/Tut_Switch.h"
#include "ui/language.h"
#include "ui/popup/ViewQueue.h"

namespace game {
namespace {

class LevelUp : public PlayerScene {
 protected:
  // The popups wait in this queue, so it has to exist before a level is gained.
  LevelUp() { Node::New("Managers")->Add<ViewQueue>(); }

  static Ref<ViewTiny_LevelUPError> Popup(int level) {
    const Ref<ViewTiny_LevelUPError> popup = SingleView<ViewTiny_LevelUPError>::Instance();
    // Queues the step from the level before, with no further rewards, and returns the view itself
    // so that a test can close it directly.
    popup->QueueIn(level - 1, level, {});
    return popup;
  }
  // The current scene is static: a test that changes it has to put it back.
  static void Enter(const char* scene) { SceneType::Current = scene; }
};

TEST_F(LevelUp, FollowsAFullBarOneByOne) {
  Player().m_iExp(20);
  const Ref<ExpValueS> bar = Counter<ExpValueS>("ExpValue");
  drive::Run(2);
  // Level 1 spans 0 to 100 points, so the bar moves from 0.2 to 0.6 and is in between after half a
  // second.
  Player().m_iExp(60);
  drive::Run(0.5F);
  EXPECT_GT(bar->LevelPercentFillAmount(), 0.2F);
  EXPECT_LT(bar->LevelPercentFillAmount(), 0.6F);
  drive::Run(1);
  EXPECT_FLOAT_EQ(0.6F, bar->LevelPercentFillAmount());
  EXPECT_FLOAT_EQ(0.6F, Player().m_fExpPercent);
  EXPECT_EQ("60%", TextOf(bar->node(), "m_lblLevelPercent"));
  EXPECT_EQ(1, Player().m_nLevel());

  // From 60 to 250 points the bar has to fill twice. Level 2 comes about a second after the change
  // and level 3 about a second later; then it settles at (250 - 200) / 100 = 0.5.
  Player().m_iExp(250);
  drive::Run(0.95F);
  EXPECT_EQ(1, Player().m_nLevel());
  drive::Run(0.2F);
  EXPECT_EQ(2, Player().m_nLevel());
  EXPECT_TRUE(ViewQueue::IsHaveQueue(QueueType::LevelUp));
  drive::Run(1.1F);
  EXPECT_EQ(3, Player().m_nLevel());
  drive::Run(1.2F);
  EXPECT_EQ(3, Player().m_nLevel());
  EXPECT_FLOAT_EQ(0.5F, bar->LevelPercentFillAmount());
  EXPECT_EQ("50%", TextOf(bar->node(), "m_lblLevelPercent"));

  // The server was killed before it had kept the last one, and tells the save as it was.
  Player().m_nLevel(2);
  // Puts level and experience back below the 200 points where level 3 begins. Crossing that border
  // again must raise the level again, though it was reached before.
  Player().m_iExp(190);
  drive::Run(2);
  Player().m_iExp(210);
  drive::Run(1.2F);
  EXPECT_EQ(3, Player().m_nLevel());
}

TEST_F(LevelUp, ComesWhenTheBarIsShownLater) {
  // Experience alone leaves the level at 1, because the bar is what raises it. Once made, the bar
  // catches up: 330 points are level 4 with 30 of 100.
  Player().m_iExp(330);
  drive::Run(2);
  EXPECT_EQ(1, Player().m_nLevel());
  const Ref<ExpValueS> bar = Counter<ExpValueS>("ExpValue");
  drive::Run(5);
  EXPECT_EQ(4, Player().m_nLevel());
  EXPECT_FLOAT_EQ(0.3F, bar->LevelPercentFillAmount());
}

TEST_F(LevelUp, StopsAtTheHighest) {
  Player().m_iExp(1150);
  Player().m_nLevel(12);
  const Ref<ExpValueS> bar = Counter<ExpValueS>("ExpValue");
  drive::Run(2);
  // Level 12 ends at 1200 points and the table has a row for 1290, so it is the player's highest
  // level of 12 that stops the rise.
  Player().m_iExp(1290);
  drive::Run(3);
  EXPECT_EQ(12, Player().m_nLevel());
  EXPECT_EQ(LocalizationFishS::Get("_LevelMax"), TextOf(bar->node(), "m_MaxLevel"));
}

TEST_F(LevelUp, IsCelebratedAndRewarded) {
  Counter<ExpValueS>("ExpValue");
  drive::Run(1);
  Player().m_iExp(120);
  drive::Run(1.3F);
  // Filling the bar has queued the popup; this call lets the queue open it.
  ViewQueue::RudiVize();
  const Ref<ViewTiny_LevelUPError> popup = SingleView<ViewTiny_LevelUPError>::Living();
  ASSERT_TRUE(popup);
  EXPECT_EQ("2", TextOf(popup->node(), "m_lblLevelNum"));
  EXPECT_EQ("+6", TextOf(popup->node(), "m_lblAddEnergy"));
  drive::Run(0.5F);
  // The button comes after the opening animation, so the popup can't be confirmed half a second
  // in.
  EXPECT_FALSE(popup->node()->FindDeep("m_btnYes")->active());
  drive::Picture("level_begins");
  drive::Run(1.6F);
  drive::Picture("level");

  // Read before the tap, so that the checks measure just what the popup pays: 2 jewels and the 6
  // energy its label promised.
  const int jewels = Player().m_nCash(), energy = Player().m_nEnergy();
  EXPECT_TRUE(drive::Tap(popup->node()->FindDeep("m_btnYes")));
  drive::Frames(2);
  // The reference turns false once the view is destroyed.
  EXPECT_FALSE(popup);
  EXPECT_EQ(jewels + 2, Player().m_nCash());
  EXPECT_EQ(energy + 6, Player().m_nEnergy());
  // One level queues one popup, so going on finds nothing more.
  ViewQueue::RudiVize();
  drive::Run(0.5F);
  EXPECT_FALSE(ViewQueue::IsQueue());
}

// The total of a quest's reward may have told them already.
TEST_F(PlayedWindows, ALevelsRewardsDontCountTwice) {
  LogIn();
  SingleView<ViewTiny_LevelUPError>::Instance()->QueueIn(1, 2, {});
  drive::Run(3);
  SingleView<ViewTiny_LevelUPError>::Living()->CloseIt();
  // Compared with the server's save and not with fixed amounts: if closing the popup added the
  // reward a second time, the client would be ahead of the save.
  EXPECT_EQ(save().Base.Jewel, zq_UserInfo::UserData()->m_nCash());
  EXPECT_EQ(save().Base.Energy, zq_UserInfo::UserData()->m_nEnergy());
}

TEST_F(LevelUp, CelebratesEachOfSeveralLevels) {
  Counter<ExpValueS>("ExpValue");
  drive::Run(1);
  zq_GameData::listPersionCSV.at(2)->funcopen = "fishrank";  // which no server keeps, so nothing is shown
  const int jewels = Player().m_nCash();
  // 350 points cross the borders at 100, 200 and 300, which gives three popups, for levels 2, 3
  // and 4.
  Player().m_iExp(350);
  drive::Run(1.3F);
  for (const char* level : {"2", "3", "4"}) {
    ViewQueue::RudiVize();
    const Ref<ViewTiny_LevelUPError> popup = SingleView<ViewTiny_LevelUPError>::Living();
    ASSERT_TRUE(popup) << level;
    EXPECT_EQ(level, TextOf(popup->node(), "m_lblLevelNum"));
    // Levels gained while a popup is open have to wait in the queue and must not be lost or
    // replace it.
    drive::Run(3);  // the others are reached meanwhile
    popup->CloseIt();
    drive::Frames(2);
  }
  ViewQueue::RudiVize();
  drive::Run(0.5F);
  EXPECT_FALSE(ViewQueue::IsQueue());
  // Three popups with 2 jewels each.
  EXPECT_EQ(jewels + 6, Player().m_nCash());
}

TEST_F(LevelUp, TellsWhatOpens) {
  zq_GameData::listPersionCSV.at(9)->funcopen = "aqua";
  for (const char* id : {"Map_0001_03", "Map_0002_02"}) {
    const auto place = Ptr<zq_MapData>::New();
    place->m_strID = id;
    // Two places open at level 9, besides the function set in that level's row.
    place->m_iRequireLv = 9;
    zq_GameData::m_dicPlace.Set(id, place);
  }
  // Also when it is closed at once.
  const auto opens = [](int level) {
    // Closes the popup before any frame has run, so what opens can't depend on its animation
    // having finished.
    Popup(level)->CloseIt();
    const bool queued = ViewQueue::IsHaveQueue(QueueType::OpenFunc);
    // Empties the queue after the answer was read; otherwise what one level queued would still be
    // found for the next.
    ViewQueue::RestoreQueue();
    drive::Frames();
    return queued;
  };
  EXPECT_TRUE(opens(9));
  EXPECT_FALSE(opens(10));
  // Neither level 9 nor level 10 sets this preference; level 7 below does.
  EXPECT_FALSE(Preferences::Has("FishIndexAfterLV"));
  opens(7);
  EXPECT_EQ(1, Preferences::Int("FishIndexAfterLV"));
}

TEST_F(LevelUp, BringsLessonsAtTheFirstPlace) {
  struct Case {
    int level, catches, place;
    bool isTaught;
  };
  // Level 3 teaches at place 1 but not at place 2, level 4 teaches nothing, and level 6 needs 17
  // catches, so 16 are one too few.
  for (const Case& one :
       {Case{3, 0, 1, true}, {3, 0, 2, false}, {4, 0, 1, false}, {6, 17, 1, true}, {6, 16, 1, false}}) {
    // Names the case in a failure: 617 is level 6 with 17 catches.
    SCOPED_TRACE(one.level * 100 + one.catches);
    Enter("InGame");
    Player().m_nLevel(one.level);
    Player().m_nCatchCnt = one.catches;
    ScenePlace::LastEnterStageIdx = one.place;
    Popup(one.level)->CloseIt();
    EXPECT_EQ(one.isTaught, ViewQueue::IsHaveQueue(QueueType::Tutorial));
    ViewQueue::RestoreQueue();
    drive::Frames();
  }
  Enter("Main");
}

TEST_F(LevelUp, CannotBeLeftDuringALesson) {
  Speak(Language::Lan_English);
  const Ref<ViewTiny_LevelUPError> popup = Popup(12);
  drive::Run(2);
  drive::Picture("level_12");
  // While this lesson flag is set, going back leaves the popup open; the same key closes it once
  // the flag is cleared. The flag is static, so it must not stay set.
  Tut_Switch::sm_bTutDaily = true;
  drive::Back();
  EXPECT_TRUE(popup);
  Tut_Switch::sm_bTutDaily = false;
  drive::Back();
  EXPECT_FALSE(popup);
}

}  // namespace
}  // namespace game
