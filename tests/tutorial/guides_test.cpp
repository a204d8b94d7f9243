// The courses for who has lost a fish, and the guide to the kinds of water.
#include "data/tables/WorldTables.h"
#include "engine/device.h"
#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "items/ViewTiny_NewBag.h"
#include "player/profile/SaveData_User.h"
#include "quests/MainQuestSystem.h"
#include "scene/place/MapSInfo.h"
#include "tutorial/guides/ViewTiny_GameGuide.h"
#include "tutorial/guides/courses.h"
#include "ui/popup/ViewQueue.h"

namespace game {
namespace {

// Goes through two kinds of help to their ends. The courses open from the help window and are
// leafed through with the right arrow, while the guide to the waters comes through the popup queue
// and goes on with each tap. The guide keeps its step in the preference Index_GuideChange, which
// outlasts its window, so its test sets that value before each case.
TEST_F(StartedGame, TheCoursesCanBeLeafedThrough) {
  ASSERT_TRUE(Start());
  const Ref<IView_Tiny> help = UI_ViewPool::GiveTinyUI("ViewTiny_HelpNovice");
  help->Open();
  drive::Run(0.5F);
  drive::Picture("help");
  for (const auto& [button, window, pages] : {std::tuple("m_btnBasicTut", "ViewTiny_BasicTut", 7),
                                              std::tuple("m_btnAdvancedTut", "ViewTiny_AdvanceTut", 5)}) {
    ASSERT_TRUE(drive::Tap(help->node()->FindDeep(button)));
    drive::Run(0.5F);
    const Ref<Node> course = UI_ViewPool::Find(window)->node();
    for (int page = 1; page <= pages; ++page) {
      drive::Picture(std::string(window) + std::to_string(page));
      // The label shows the page and their number, such as 3/7.
      EXPECT_EQ(std::to_string(page) + "/" + std::to_string(pages),
                course->FindDeep("m_LblbPage")->Get<Label>()->text());
      // On the last page the tap has to fail: 7 < 7 is false, so the arrow must be out of reach
      // there.
      EXPECT_EQ(page < pages, drive::Tap(course->FindDeep("m_BtnArrowRight")));
      drive::Run(0.1F);
    }
    drive::Back();
    drive::Run(0.5F);
    EXPECT_FALSE(UI_ViewPool::Find(window));
  }
  EXPECT_TRUE(help->Running());
}

// An interrupted guide goes on where it was.
TEST_F(FishingScene, TheGuidePointsAtGearForOtherWaters) {
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(file, R"({"Base":{"Level":12,"Exp":3000},"PlayData":{"CastingCnt":90,"CatchCnt":80,"IsSkipTut":1,
    "MaxPlaceIdx":3}})");
  server::Order(server, "player " + file);
  ASSERT_TRUE(Enter(3));
  Preferences::Set("Index_GuideChange", 0);
  // The function is kept, not its result, so each guide() asks anew whether the window is there.
  const auto guide = SingleView<ViewTiny_GameGuide>::Living;
  ViewQueue::Begin_Add(QueueType::Tutorial, [] { SingleView<ViewTiny_GameGuide>::Instance()->Open(); });
  for (int step = 1; step <= 3; ++step) {
    ASSERT_TRUE(drive::Until([&] { return Preferences::Int("Index_GuideChange") == step; }));
    drive::Run(1);
    drive::Picture("guide" + std::to_string(step));
    drive::Tap({0, 0});
  }
  drive::Run(1);
  drive::Picture("guide4");
  // The third tap moves the step from 3 to 4. The window and its place in the queue are gone then,
  // and only the small hand on the fishing screen remains.
  EXPECT_EQ(4, Preferences::Int("Index_GuideChange"));
  EXPECT_FALSE(guide() || ViewQueue::IsQueue());
  EXPECT_TRUE(ViewInner_InGame::Instance->go_HandGuide);

  // Once it is over it stays away, whatever he wears later.
  Preferences::Set("Index_GuideChange", -1);
  // A quest that has just begun, with the index at -1: reading it must queue nothing.
  zq_UserInfo::UserData()->CurrQuestID = "Q03001";
  zq_UserInfo::UserData()->CurrQuestProgress = 0;
  MainQuestSystem::MianQuestIsReadCtrl();
  EXPECT_FALSE(ViewQueue::IsQueue());

  // Interrupted, it doesn't go on where his gear suits the water.
  MapSInfo::CurPlace()->m_strWaterType = "Ocean";
  // Step 1 is a guide broken off early, which opening the fishing screen would otherwise take up
  // again.
  Preferences::Set("Index_GuideChange", 1);
  ViewInner_InGame::OpenInGameUI({}, false);
  drive::Run(1);
  EXPECT_FALSE(guide());

  // In the bag its hand leads to what this water asks for.
  MapSInfo::CurPlace()->m_strWaterType = "River";
  Preferences::Set("Index_GuideChange", 4);
  const Ref<ViewTiny_NewBag> bag = ViewTiny_NewBag::Instance();
  bag->Open({}, BagViewItemType::Rod);
  drive::Run(1);
  // The hand hangs below the item it points at, so the name of its parent tells which rod was
  // chosen.
  EXPECT_EQ("Rod_0004_01", bag->go_HandGuide->parent()->name());
}

}  // namespace
}  // namespace game
