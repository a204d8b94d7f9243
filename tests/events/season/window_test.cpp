// The season's window and the way to it, as a player meets them.
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/season/SeasonQuestWay.h"
#include "events/season/SeasonTheoryCtrl.h"
#include "events/season/ViewTiny_SeasonTheory.h"
#include "fishing/FishingScene.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "quests/QuestTarget.h"
#include "quests/QuestType.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

class SeasonWindow : public FishingScene {
 protected:
  static Ref<ViewTiny_SeasonTheory> Window() { return SingleView<ViewTiny_SeasonTheory>::Living(); }
  static Ref<Node> Part(const char* name) { return Window()->node()->FindDeep(name); }
  static SeasonTheory& Season() { return *zq_UserInfo::UserData()->seasonTheory; }
  static bool Open() {
    if (!drive::Tap(Node::FindActive("hub_season")->FindDeep("btn_FirstPay"))) return false;
    const bool isOpen = drive::Until([] { return OpenWindows::IsSeasonTheory() && !View_Masks::IsLock(); });
    drive::Run(0.5F);
    return isOpen;
  }
};

TEST_F(SeasonWindow, OpensFromTheHarbour) {
  server::Order(server, "player " SOURCE_DIR "/tests/events/season/guide.json");
  ASSERT_TRUE(Start());
  drive::Picture("season_harbour");
  ASSERT_TRUE(Open());
  drive::Picture("season_rewards");
  drive::Tap(Part("toggleQuest"));
  drive::Run(1);
  drive::Picture("season_quests");
  ViewInner_CommTops::TryExit();
  EXPECT_TRUE(drive::Until([] { return ViewInner_CommTops::IsInMain() && !View_Masks::IsLock(); }));
  EXPECT_FALSE(OpenWindows::IsSeasonTheory());
}

TEST_F(SeasonWindow, OpensAtTheWater) {
  server::Order(server, "player " SOURCE_DIR "/tests/events/season/guide.json");
  ASSERT_TRUE(Enter());
  drive::Picture("season_water");
  ASSERT_TRUE(Open());
  drive::Picture("season_rewards_water");
  ViewInner_CommTops::TryExit();
  EXPECT_TRUE(drive::Until([] { return ViewInner_CommTops::IsInGame() && !View_Masks::IsLock(); }));
  drive::Run(1);
  drive::Picture("season_water_again");
}

// Where a quest leads, and whether the season's window waits below that.
struct Way {
  int kind;
  const char* window;
  bool staysBelow = false;
};
constexpr Way ways[] = {{+QuestType::energybuy, "ViewTiny_RandomStore", true},
                        {+QuestType::attendbox, "ViewTiny_RandomStore", true},
                        {61, "ViewTiny_RandomStore", true},
                        {60, "ViewTiny_NewBag"},
                        {62, "ViewTiny_Friends"},
                        {64, "ViewTiny_Liveness"},
                        {67, "ViewTiny_QuestStatus"},
                        {78, "ViewTiny_DecompositionEquip"}};

class SeasonWays : public SeasonWindow {
 protected:
  static void Go(int kind) {
    UserTargetDesc quest;
    quest.Category = kind;
    SeasonQuestWay::Go(quest);
  }
  // Each way there, and back.
  void TryAll(bool (*isBack)()) {
    for (const Way& way : ways) {
      if (!OpenWindows::IsSeasonTheory()) ASSERT_TRUE(Open()) << way.window;
      Go(way.kind);
      EXPECT_TRUE(drive::Until([&] { return UI_ViewPool::IsLifeOn(way.window, true) && !View_Masks::IsLock(); }))
          << way.kind;
      drive::Run(1);
      drive::Picture("way_" + std::to_string(way.kind) + (UISceneManager::IsInMain() ? "" : "_water"));
      EXPECT_EQ(way.staysBelow, OpenWindows::IsSeasonTheory()) << way.kind;
      isBack() ? drive::Back() : ViewInner_CommTops::TryExit();  // popups leave the bar as it is
      const auto isThere = way.staysBelow ? [] { return true; } : isBack;
      EXPECT_TRUE(drive::Until([&] {
        return !UI_ViewPool::IsLifeOn(way.window, true) && isThere() && !View_Masks::IsLock();
      })) << way.kind;
      drive::Run(1);
      drive::Picture("way_" + std::to_string(way.kind) + (UISceneManager::IsInMain() ? "_back" : "_water_back"));
    }
  }
};

TEST_F(SeasonWays, FromTheHarbour) {
  server::Order(server, "player " SOURCE_DIR "/tests/events/season/veteran.json");
  ASSERT_TRUE(Start());
  TryAll(&ViewInner_CommTops::IsInMain);
  ASSERT_TRUE(Open());
  Go(+QuestType::fishall);
  EXPECT_TRUE(drive::Until([] { return IsReady(); }));
}

TEST_F(SeasonWays, FromTheWater) {
  server::Order(server, "player " SOURCE_DIR "/tests/events/season/veteran.json");
  ASSERT_TRUE(Enter());
  TryAll(&ViewInner_CommTops::IsInGame);
  ASSERT_TRUE(Open());
  Go(+QuestType::maturesell);
  EXPECT_TRUE(drive::Until([] { return UISceneManager::IsInAqua(); }));
}

}  // namespace
}  // namespace game
