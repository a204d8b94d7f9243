// The window is made narrower and wider while the player is in the house, in the bag and in a fight.
#include "debug/Beginner.h"
#include "fishing/Angler.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "ui/button/ClickDad.h"

namespace game {
namespace {

// Resizes the window at four points of a session and checks that the important buttons can still
// be reached. Change does the resizing, and the test takes the player from house to bag to water
// to fight, calling it at each stop. The game goes on between the calls, so a layout broken by one
// resize can also stop a later step.
class Shapes : public Angler {
 protected:
  // In each of them these can be tapped. The last one is the usual shape.
  static void Change(const std::string& where, const std::vector<Ref<Node>>& buttons) {
    struct Size {
      int width, height;
    };
    // The order matters: the taps that follow a call are made in the last shape.
    for (const Size& size : {Size{540, 1200}, {768, 1024}, {1200, 900}, {640, 1136}}) {
      drive::ScreenSize(size.width, size.height);
      drive::Run(0.5F);
      drive::Picture(where + " " + std::to_string(size.width));
      for (const Ref<Node>& button : buttons) {
        // A failed expectation doesn't end the loop, so one run reports every shape and button
        // that fails.
        EXPECT_TRUE(Beginner::CanReach(button)) << where << " " << size.width << " " << button->name();
      }
    }
  }
};

TEST_F(Shapes, ChangeAtAnyTime) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/hero.json");
  ASSERT_TRUE(Start());
  const Ref<Node> menu = UI_HouseMenu::Instance->node();
  Change("house", {menu->FindDeep("m_btnGoFishing1"), menu->FindDeep("m_btnBag1"), menu->FindDeep("m_btnAqua"),
                   menu->FindDeep("m_btnMailBox"), menu->FindDeep("btn_LimitStore")->Below<ClickDad>()->node()});
  ASSERT_TRUE(drive::Tap(menu->FindDeep("m_btnBag1")));
  // The first cell is used below, so an empty grid is not enough.
  ASSERT_TRUE(drive::Until([] {
    const Ref<Node> gear = Node::FindActive("m_gridBagEquipItem");
    return gear && gear->childCount() > 0;
  }));
  drive::Run(2);
  // Looked up at each use, because it is needed in the bag and again at the water.
  const auto arrow = [] { return ViewInner_CommTops::Instance()->m_btnBack->node(); };
  Change("bag", {arrow(), Node::FindActive("m_gridBagEquipItem")->Child(0)->Below<ClickDad>()->node()});
  ASSERT_TRUE(drive::Tap(arrow()));
  drive::Run(2);
  ZqUtil::GoFishing(5, false, true, "");
  ASSERT_TRUE(GetReady());
  Change("water", {arrow(), GameReelUICtrl::Instance->tmReelButton});
  ASSERT_TRUE(Cast());
  ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameFighting_R; }));
  Change("fight", {GameReelUICtrl::Instance->tmReelButton});
  Fight(true);
  EXPECT_EQ(FSMRule::GameLanding_R, Round());
}

}  // namespace
}  // namespace game
