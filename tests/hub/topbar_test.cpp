// The top bar: where it slides, which screen it serves, and the way back.
#include "boot/PreStart.h"
#include "engine/widgets.h"
#include "hub/settings/zq_SettingData.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "scene/SceneType.h"
#include "server/played.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_HandMask.h"

namespace game {
namespace {

using enum CurrUIView;

struct TopBar : PlayedWindows {
  TopBar() {
    SceneType::Current = "Main";
    bar->TryIn(1, TopInMode::With_Head);
  }
  ~TopBar() override { SceneType::Current = "wait"; }

  bool Shows(const char* part) const { return bar->node()->FindDeep(part)->active(); }
  float Height() const { return bar->node()->FindDeep("m_tmTopBar")->localPosition().y; }
  // Stands for a window that comes with its feature.
  static Ref<IView_Tiny> Stand(const char* name) {
    const Ref<Node> window = Node::New(name, Popups());
    Node::New("Panel", window)->Add<Panel>();
    const Ref<IView_Tiny> popup = window->Add<IView_Tiny>();
    UI_ViewPool::Keep(name, popup);
    popup->In();
    return popup;
  }
  static void Serve(CurrUIView screen) {
    ViewInner_CommTops::Instance()->INCtrlBySceneType(screen);
    ViewInner_CommTops::SetCurrUI(screen);
    drive::Run(0.6F);
  }

  const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance();
};

TEST_F(TopBar, EndsWhereTheLastWishWants) {
  constexpr float in = 516, out = 650;
  for (const bool wish : {true, false, true}) bar->SwitchTopBar_AtOnce(wish);
  drive::Run(2);
  EXPECT_EQ(in, Height());
  for (const bool wish : {false, true, false}) bar->SwitchTopBar_AtOnce(wish);
  drive::Run(2);
  EXPECT_EQ(out, Height());

  bar->SwitchTopBar(false, false, false);
  drive::Run(1);
  EXPECT_EQ(in, Height());
  EXPECT_TRUE(Shows("m_btnBack"));
  bar->SwitchTopBar(true, false, true);
  drive::Run(1.5F);
  EXPECT_TRUE(Shows("m_btnAvatar"));
}

// However often the way is announced, its end gives back one lock, and nobody else's.
TEST_F(TopBar, LocksTouchesOnTheWay) {
  ViewInner_CommTops::SetCurrToLock();
  ViewInner_CommTops::SetCurrToLock();
  EXPECT_TRUE(View_Masks::IsLock() && ViewInner_CommTops::IsOnTheWay());
  ViewInner_CommTops::SetCurrUI(Main);
  EXPECT_FALSE(View_Masks::IsLock());
  const InputLock others;
  ViewInner_CommTops::SetCurrUI(Bag);
  EXPECT_TRUE(View_Masks::IsLock());
}

TEST_F(TopBar, LeadsBackToTheHouse) {
  struct Row {
    CurrUIView screen;
    const char *window, *title;
  };
  for (const Row& row :
       {Row{FishBook, "ViewTiny_FishBook", "m_goFishBook"}, Row{Achv, "ViewTiny_Accomplishment", "m_goAchv"},
        Row{SeasonTheory, "ViewTiny_SeasonTheory", "m_goSeasonTheory"}, Row{Bag, "ViewTiny_NewBag", "m_goBag"},
        Row{LimitStore, "ViewTiny_RandomStore", nullptr},
        Row{DecompositionEquip, "ViewTiny_DecompositionEquip", "go_DecompositionEquip"},
        Row{ActHero, "ViewTiny_ActHero", nullptr}}) {
    const Ref<IView_Tiny> window = Stand(row.window);
    Serve(row.screen);
    if (row.title) EXPECT_TRUE(Shows(row.title)) << row.window;
    ViewInner_CommTops::TryExit();
    ViewInner_CommTops::TryExit();  // too soon: does nothing
    drive::Run(1.5F);
    EXPECT_FALSE(window && window->Running()) << row.window;
    EXPECT_TRUE(ViewInner_CommTops::IsInMain()) << row.window;
    EXPECT_FALSE(View_Masks::IsLock()) << row.window;
    if (row.title) EXPECT_FALSE(Shows(row.title)) << row.window;
    EXPECT_TRUE(Shows("Energy") && Shows("Exp") && Shows("Gold")) << row.window;
    if (window) Destroy(window->node());
    drive::Frames(2);
  }
}

TEST_F(TopBar, ClosesPopupsOverTheBagFirst) {
  const Ref<IView_Tiny> bag = Stand("ViewTiny_NewBag");
  Serve(Bag);
  std::string closed;
  bar->actOut = [&closed] { closed += "card "; };
  bar->actUpgradeOut = [&closed] { closed += "upgrade "; };
  for (ActionDefault* const act : {&bar->actUpgradeOut, &bar->actOut}) {
    ViewInner_CommTops::TryExit();
    drive::Run(0.5F);
    *act = nullptr;
  }
  EXPECT_EQ("upgrade card ", closed);
  EXPECT_TRUE(bag->Running());
}

TEST_F(TopBar, StaysWhileSomethingHoldsThePlayer) {
  const Ref<IView_Tiny> book = Stand("ViewTiny_FishBook");
  Serve(FishBook);
  {
    const InputLock lock;
    ViewInner_CommTops::TryExit();
  }
  Tut_Switch::sm_bTutDaily = true;
  PreStart::Instance->commonMask = SingleView<ViewTiny_HandMask>::Instance();
  ViewInner_CommTops::TryExit();
  Tut_Switch::sm_bTutDaily = false;
  drive::Run(1);
  EXPECT_TRUE(book->Running() && ViewInner_CommTops::IsGoBook());
}

// --- The player's settings

TEST_F(TopBar, TellsOfANewNameOnce) {
  zq_SettingData& settings = Settings();
  int names = 0, ids = 0;
  settings.OnNameChange = [&names](const std::string&) { ++names; };
  settings.EvtOnPlayerIdChange = [&ids](int) { ++ids; };
  for (int i = 0; i < 2; ++i) settings.m_strName("Sailor");
  EXPECT_EQ(1, names);
  settings.IPlayerID(0);
  EXPECT_EQ(0, ids);
  settings.IPlayerID(47104);
  EXPECT_EQ("AE10A", settings.PlayerIDStr());
  EXPECT_EQ("003", zq_SettingData::AvatarOf(3));
  EXPECT_EQ("105", zq_SettingData::AvatarOf(105));
}

// What hides the barrage for a while leaves the player's choice as it is.
TEST_F(TopBar, KeepsTheChoiceOfTheBarrage) {
  Play([](SaveData& save) { save.PlayData.CatchCnt = 4; });
  Settings().m_bBullet(true);
  zq_SettingData::SetBullet(false);
  EXPECT_FALSE(Settings().m_bBullet());
  EXPECT_TRUE(zq_SettingData().m_bBullet());
  zq_SettingData::SetBullet(true);
  EXPECT_TRUE(Settings().m_bBullet());
  zq_UserInfo::UserData()->m_nCatchCnt = 3;
  zq_SettingData::SetBullet(true);
  EXPECT_FALSE(Settings().m_bBullet());
}

}  // namespace
}  // namespace game
