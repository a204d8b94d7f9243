#include "fishing/FishingScene.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/hud/ViewTiny_GameSuspended.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "hub/ViewInner_CommTops.h"
#include "net/transport/records/FishingRecords.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/UI_ViewPool.h"

namespace game {
namespace {

using testing::IsEmpty;

bool IsOpen(const char* window) { return UI_ViewPool::IsLifeOn(window, true); }

TEST_F(FishingScene, ComesInAndLeadsBackToTheHouse) {
  ASSERT_TRUE(Enter());
  drive::Run(1);
  const Ref<UI_InGame> screen = UI_InGame::Instance();
  EXPECT_TRUE(screen->Running());
  EXPECT_FALSE(screen->m_btnPause->active());
  drive::Picture("ready");

  // Not while a line is out.
  const Ref<OnclickEnhance> back = ViewInner_CommTops::Instance()->m_btnBack;
  screen->m_actionCtrl->ActiveOnCast();
  drive::Run(1);
  drive::Picture("cast");
  ViewInner_CommTops::Instance()->TryExit();
  drive::Run(1);
  EXPECT_EQ("Place_1", Scene::active());

  screen->m_actionCtrl->ActiveOnReady(true);
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(back));
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
  drive::Run(2);
  EXPECT_TRUE(IsOpen("UI_House"));
  EXPECT_FALSE(screen);
  drive::Picture("home");
  EXPECT_THAT(drive::Lines(LogKind::Error), IsEmpty());
}

TEST_F(FishingScene, ShowsAFightAndItsPause) {
  ASSERT_TRUE(Enter());
  const Ref<UI_InGame> screen = UI_InGame::Instance();
  const Ref<ViewTiny_InGameFighting> fight = InGameUICtrlS::InGameFighting();
  zq_UserInfo::m_latestFishRes = Ptr<ResFishing>::New();
  screen->m_actionCtrl->ActiveOnCast();
  fight->JudgeState_ActiveTopBar(true);
  screen->m_btnPause->active(true);
  fight->TimerMianCtrl(3725.5F);
  drive::Run(1);
  EXPECT_TRUE(fight->Running());
  drive::Picture("fight");

  EXPECT_TRUE(drive::Tap(screen->m_btnPause));
  drive::Run(0.3F);
  ASSERT_TRUE(IsOpen("ViewTiny_GameSuspended"));
  EXPECT_EQ(0, Time::scale());
  drive::Picture("pause");
  drive::Back();
  drive::Run(0.5F);
  EXPECT_FALSE(IsOpen("ViewTiny_GameSuspended"));
  EXPECT_EQ(1, Time::scale());

  // Given up: the round is ready again.
  EXPECT_TRUE(drive::Tap(screen->m_btnPause));
  drive::Run(0.3F);
  EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_GameSuspended>::Living()->node()->FindDeep("m_btnStop")));
  drive::Run(0.3F);
  drive::Picture("give_up");
  EXPECT_TRUE(drive::Tap(ViewTiny_CommonPrompt::Instance->m_btnAquaA));
  drive::Run(1);
  EXPECT_EQ(1, Time::scale());
  EXPECT_TRUE(IsReady());
  EXPECT_FALSE(screen->m_btnPause->active());

  fight->JudgeState_ActiveTopBar(false);
  drive::Run(0.2F);
  EXPECT_FALSE(fight->node()->active());
  EXPECT_THAT(drive::Lines(LogKind::Error), IsEmpty());
}

}  // namespace
}  // namespace game
