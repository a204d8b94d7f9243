// Whatever opens by itself, the player finds the way back to the harbour.
#include "engine/widgets.h"
#include "events/competitive/hero/ViewTiny_ActHeroSkill.h"
#include "events/competitive/worldboss/ViewTiny_WorldBoss.h"
#include "events/festival/EventDay.h"
#include "events/framework/ViewTiny_RewardMainUImanager.h"
#include "events/season/notices/ViewTiny_SeasonTheoryNotice.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/equipment/page/ViewTiny_GetEquipRoad.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

struct WayBack : EventDay {
  using Hub = ViewTiny_RewardMainUImanager;
  using Notice = ViewTiny_SeasonTheoryNotice;

  // With all that opens at the start of a day on which the world boss is there.
  bool ArriveDisturbed() {
    const std::string save =
        R"({"Base":{"Exp":18100,"Level":21,"Gold":20000,"Jewel":800},"PlayData":{"TutRace":"2024-03-01 10:00:00",)"
        R"("CastingCnt":300,"CatchCnt":260,"IsSkipTut":1,"MaxPlaceIdx":5}})";
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    drive::Frames();
    server::Order(server, "clock 2026-12-24 12:05:00");
    Files::Write(file, Bytes(save.begin(), save.end()));
    Files::MakeFolder(server.board);
    Files::Write(server.board + "/activities.json", *Files::Read(SOURCE_DIR "/server/board/activities.json"));
    server::Order(server, "player " + file);
    return StartedGame::Arrive() && drive::Until([] { return !View_GameStartLoading::Instance; });
  }
  template <class Window>
  static bool IsOpen() {
    return SingleView<Window>::IsLifeOn(true);
  }
  // By the back key, out of all that comes before.
  template <class Window>
  static bool BackUntil() {
    for (int i = 0; i < 60 && !IsOpen<Window>(); ++i) {
      if (!IView_Tiny::StackUI().empty()) drive::Back();
      drive::Run(1);
    }
    drive::Run(1);
    return IsOpen<Window>();
  }
  static bool TapBack() {
    const Ref<Node> button = ViewInner_CommTops::Instance()->m_btnBack->node();
    const bool isTapped = drive::Until([&button] { return drive::Tap(button); });
    drive::Run(2);
    return isTapped;
  }
};

TEST_F(WayBack, LeadsFromTheBossToItsWheelAndHome) {
  ASSERT_TRUE(ArriveDisturbed());
  ASSERT_TRUE(BackUntil<ViewTiny_WorldBoss>());
  ASSERT_TRUE(Tap(SingleView<ViewTiny_WorldBoss>::Living()->node(), "BtnKunWheel"));
  drive::Run(5);
  drive::Picture("kun_wheel");
  EXPECT_TRUE(IsOpen<Hub>());
  EXPECT_FALSE(IsOpen<Notice>());  // it waits
  ASSERT_TRUE(TapBack());
  EXPECT_FALSE(IsOpen<Hub>());
  ASSERT_TRUE(drive::Until([] { return IsOpen<Notice>(); }));
  drive::Run(1);
  ASSERT_TRUE(TapBack());
  EXPECT_TRUE(IView_Tiny::StackUI().empty() && ViewInner_CommTops::IsInMain());
}

// The notice comes at once: the bar stays for it.
TEST_F(WayBack, LeadsFromTheBossToTheSeason) {
  ASSERT_TRUE(ArriveDisturbed());
  ASSERT_TRUE(BackUntil<ViewTiny_WorldBoss>());
  drive::Back();
  EXPECT_TRUE(drive::Until([] { return !IsOpen<ViewTiny_WorldBoss>(); }));
  drive::Run(0.2F);
  EXPECT_TRUE(IsOpen<Notice>());
}

// The bar goes to the page that lay below.
TEST_F(WayBack, LeadsFromWindowToWindow) {
  ASSERT_TRUE(Arrive("2026-12-24 12:05:00", {}));
  EventHub::Open(WelfareRewardUIType::FORTUNE_WHEEL_ACTIVITY, "Test");
  drive::Run(2);
  for (const char* window :
       {"ViewTiny_SeasonTheoryNotice", "ViewTiny_SeasonTheory", "ViewTiny_WorldBoss", "ViewTiny_DecompositionEquip"}) {
    OpenWindows::Visit(window);
    const Ref<Panel> panel = UI_ViewPool::Find(window)->GetPanel();
    float seen = 0;
    for (int frame = 0; frame < 120; ++frame, seen = panel->alpha()) {
      drive::Frames();
      ASSERT_GE(panel->alpha(), seen) << window << " fades in once";
    }
    ASSERT_TRUE(UI_ViewPool::IsLifeOn(window, true)) << window;
    if (drive::Tap(ViewInner_CommTops::Instance()->m_btnJewel->node())) {  // to the store, and back
      drive::Run(2);
      ASSERT_TRUE(TapBack()) << window;
      ASSERT_TRUE(UI_ViewPool::IsLifeOn(window, true)) << window;
    }
    ASSERT_TRUE(TapBack()) << window;
    EXPECT_FALSE(UI_ViewPool::IsLifeOn(window, true)) << window;
    ASSERT_TRUE(IsOpen<Hub>()) << window;
    drive::Picture(window);
  }
  ASSERT_TRUE(drive::Until([] { return !View_Masks::IsLock(); }));
  UI_HouseMenu::Instance->GoBag();  // as after a purchase
  ASSERT_TRUE(drive::Until([] { return UI_ViewPool::IsLifeOn("ViewTiny_NewBag", true); }));
  drive::Run(1);
  ASSERT_TRUE(TapBack());
  ASSERT_TRUE(IsOpen<Hub>());
  drive::Picture("hub after the bag");
  ASSERT_TRUE(TapBack());
  EXPECT_TRUE(IView_Tiny::StackUI().empty() && ViewInner_CommTops::IsInMain());
}

// The hub at the bottom comes back to sight when the store closes, but the market lies over it.
TEST_F(WayBack, LeadsFromTheStoreToTheMarket) {
  ASSERT_TRUE(Arrive("2026-12-24 12:05:00", {}));
  EventHub::Open(WelfareRewardUIType::FORTUNE_WHEEL_ACTIVITY, "Test");
  drive::Run(2);
  OpenWindows::Visit("ViewTiny_DecompositionEquip");
  drive::Run(2);
  ASSERT_TRUE(Tap(ViewInner_CommTops::Instance()->m_btnJewel->node()));
  drive::Run(2);
  ASSERT_TRUE(UI_ViewPool::IsLifeOn("ViewTiny_RandomStore", true));
  zq_UserInfo::Instance().Give("Rod_0002_01", 7, "Test");
  ASSERT_TRUE(TapBack());
  const Ref<Node> bought = UI_ViewPool::Find("ViewTiny_DecompositionEquip")->node()->FindDeep("Rod_0002_01");
  EXPECT_EQ("7/10", bought->FindDeep("m_Debris")->Get<Label>()->text());
  for (const char* window : {"ViewTiny_DecompositionEquip", "ViewTiny_RewardMainUImanager"}) {
    ASSERT_TRUE(UI_ViewPool::IsLifeOn(window, true)) << window;
    ASSERT_TRUE(TapBack()) << window;
    EXPECT_FALSE(UI_ViewPool::IsLifeOn(window, true)) << window;
  }
  EXPECT_TRUE(IView_Tiny::StackUI().empty() && ViewInner_CommTops::IsInMain());
}

TEST_F(WayBack, NothingComesAlongToTheWater) {
  ASSERT_TRUE(Arrive("2026-12-24 12:05:00", {}));
  EventHub::Open(WelfareRewardUIType::FORTUNE_WHEEL_ACTIVITY, "Test");
  drive::Run(2);
  ViewQueue::Begin_Add(QueueType::Board, [] {
    OpenWindows::Visit("ViewTiny_Activity");
    ViewQueue::EndsWith(UI_ViewPool::Find("ViewTiny_Activity"));
  });
  drive::Run(2);
  ASSERT_EQ(2U, IView_Tiny::StackUI().size());
  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  drive::Run(3);
  EXPECT_TRUE(IView_Tiny::StackUI().empty());
  EXPECT_TRUE(Land());
}

// From "It got away" to the bag, and on to the handbook: the bars of the water stay away.
TEST_F(WayBack, LeadsToTheLostFish) {
  ASSERT_TRUE(Arrive("2026-12-24 12:05:00", {}));
  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(GetReady());
  ASSERT_TRUE(Lose());
  const Ref<Node> loss = ViewInGame_FailV2::Instance()->node();
  ASSERT_TRUE(Tap(loss->FindDeep("m_btnMoveToBag")));
  drive::Run(2);
  ViewTiny_GetEquipRoad::Instance()->Show("Rod_0005_01");
  drive::Run(1);
  ASSERT_TRUE(Tap(ViewTiny_GetEquipRoad::Instance()->node()->FindDeep("m_gridListBtn")->Child(2)));
  drive::Run(4);
  ASSERT_TRUE(UI_ViewPool::IsLifeOn("ViewTiny_FishBook", true));
  for (int page = 0; page < 2 && UI_ViewPool::IsLifeOn("ViewTiny_FishBook", true); ++page) ASSERT_TRUE(TapBack());
  drive::Picture("lost_after_book");
  EXPECT_TRUE(loss->active());
  EXPECT_FALSE(ViewInner_InGame::Instance->node()->active());
  EXPECT_FALSE(ViewInner_CommTops::Instance()->m_btnBack->isEnabled());
  EXPECT_TRUE(Tap(loss->FindDeep("m_btnQuit")));
  EXPECT_TRUE(drive::Until([] { return IsReady(); }));
}

// He may have changed it on a page above.
TEST_F(WayBack, LeadsToTheWaterWithOtherGear) {
  ASSERT_TRUE(Arrive("2026-12-24 12:05:00", {}));
  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(GetReady());
  OpenWindows::Visit("ViewTiny_ActHero");
  drive::Run(2);
  std::string& rod = zq_UserInfo::UserData()->m_EquipOn.RodID;
  rod = rod == "Rod_0001_01" ? "Rod_0002_01" : "Rod_0001_01";
  const float power = zq_EquipInfo::m_fPower;
  EXPECT_TRUE(TapBack());
  EXPECT_NE(power, zq_EquipInfo::m_fPower);
}

// The loss has no way back, and neither has the skill's popup; the window between them has.
TEST_F(WayBack, LeadsFromAHeroToTheLostFish) {
  ASSERT_TRUE(Arrive("2026-12-24 12:05:00", {}));
  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(GetReady() && Lose());
  drive::Run(3);
  OpenWindows::Visit("ViewTiny_ActHero");
  drive::Run(2);
  SingleView<ViewTiny_ActHeroSkill>::Instance()->Open("AHSkill_Monster2_4");
  drive::Run(1);
  drive::Back();
  drive::Run(1);
  ASSERT_TRUE(UI_ViewPool::IsLifeOn("ViewTiny_ActHero", true));
  EXPECT_TRUE(TapBack());
  EXPECT_FALSE(UI_ViewPool::IsLifeOn("ViewTiny_ActHero", true));
}

}  // namespace
}  // namespace game
