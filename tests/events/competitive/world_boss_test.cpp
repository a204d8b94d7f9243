// The world boss, from the real start on.
#include "events/competitive/worldboss/ViewTiny_WorldBoss.h"

#include "events/competitive/Contests.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/Angler.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "player/profile/SaveData_User.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

using Boss = WorldBossActivity;
using Window = ViewTiny_WorldBoss;

class WorldBossDay : public Angler {
 protected:
  bool StartAt(const std::string& time) {
    server::Order(server, "player " SOURCE_DIR "/tests/server/hero.json");
    drive::Frames();  // from here on it is a Thursday in 2024
    server::Order(server, "clock 2024-03-07 " + time);
    return Start();
  }
  static bool IsOpen() { return SingleView<Window>::IsLifeOn(true); }
  static bool Tap(const char* name) {
    const Ref<Node> button = Node::FindActive(name);
    const bool isTapped = button && drive::Tap(button);
    drive::Run(1.5F);
    return isTapped;
  }
};

TEST_F(WorldBossDay, IsFoughtAndLeft) {
  ASSERT_TRUE(StartAt("20:05:00"));
  ASSERT_TRUE(Contests::Visit(Contest::Boss));
  drive::Run(2);
  drive::Picture("window");
  for (const char* popup : {"BtnAward", "BtnStore", "BtnExplain", "BtnGetDamageUp"}) {
    EXPECT_TRUE(Tap(popup)) << popup;
    drive::Picture(popup);
    UIManager::GetTopViewTiny()->Close();
    drive::Run(1);
  }
  EXPECT_TRUE(Tap("Go"));
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "WorldBoss_01"; }));
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameHook_R; }));
  for (int part = 0; part < 3 && !FightUntil([] { return Round() == FSMRule::GameDefeat_R; }); ++part) {
  }
  drive::Run(10);
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
  drive::Run(6);
  drive::Picture("back");
  EXPECT_TRUE(IsOpen());
  ViewInner_CommTops::TryExit();
  drive::Run(4);
  drive::Picture("home");
  EXPECT_FALSE(IsOpen());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
