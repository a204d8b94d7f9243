// Where gear is to be had, from its page to the place.
#include "fishing/FishingScene.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/house/UI_HouseMenu.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/page/ViewTiny_GetEquipRoad.h"
#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"
#include "server/played.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"

namespace game {
namespace {

// A player of the tenth level has no place at a lake yet.
TEST_F(PlayedWindows, GearNamesTheWaysToIt) {
  // Shows the popup for one item and gives back the label of each way in list order. It closes the
  // popup itself and lets it go, so that calls can follow one another.
  const auto ways = [](const char* item) {
    const Ref<ViewTiny_GetEquipRoad> popup = ViewTiny_GetEquipRoad::Instance();
    popup->Show(item);
    drive::Run(0.5F);
    std::vector<std::string> texts;
    for (const Ref<Node>& way : popup->node()->FindDeep("m_gridListBtn")->children()) {
      texts.push_back(way->Below<Label>()->text());
    }
    popup->Close();
    drive::Run(1);
    return texts;
  };
  // Level and experience are set together, before the first popup asks what is open to the player.
  Play([](SaveData& save) { save.Base.Level = 10, save.Base.Exp = 6000; });
  EXPECT_THAT(ways("Rod_0002_01"), ::testing::ElementsAre("GetRoad_11", "GetRoad_08", "GetRoad_09"));
  EXPECT_THAT(ways("Rod_0003_01"), ::testing::ElementsAre("GetRoad_08"));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// From the bag, by the first way.
void GoWhereARodIs() {
  // The caller has only tapped the button of the bag. This waits until the bag is there and
  // touches are taken again.
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_NewBag>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  drive::Run(1);
  // The cell is looked up by the rod's ID, so the order of the bag doesn't matter. The tap goes to
  // the button inside it.
  const Ref<Node> cell = SingleView<ViewTiny_NewBag>::Living()->FindTargetBagBaseItem("Rod_0002_01");
  ASSERT_TRUE(drive::Tap(cell->FindDeep("btn")));
  drive::Run(1);
  ASSERT_TRUE(drive::Tap(SingleView<ViewTiny_NewBagItemInfo>::Living()->node()->FindDeep("m_BtnGetItemMethod")));
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_GetEquipRoad>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  drive::Run(1);
  drive::Picture("ways");
  ASSERT_TRUE(drive::Tap(SingleView<ViewTiny_GetEquipRoad>::Living()->node()->FindDeep("m_gridListBtn")->Child(0)));
  // On the second call the scene is ready from the start, so the wait then rests on the bag being
  // gone. On the first it has to wait for the water as well.
  ASSERT_TRUE(drive::Until([] { return FishingScene::IsReady() && !SingleView<ViewTiny_NewBag>::IsLifeOn(false); }));
  drive::Run(3);
}

// At the place itself the way there only closes the bag.
TEST_F(StartedGame, MissingPartsLeadToTheWater) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/twelve_catches.json");
  ASSERT_TRUE(Start());
  ASSERT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnBag")));
  GoWhereARodIs();
  // The same walk again, now from the bar at the water instead of the house.
  ASSERT_TRUE(drive::Tap(ViewInner_InGame::Instance->node()->FindDeep("m_tmBarEquip")->Below<ClickDad>()->node()));
  GoWhereARodIs();
  drive::Picture("at the water");
  // A drag of 300 upwards must still bring the round to GameHook_R. A window or mask left over
  // from the bag would catch it, and the wait would fail.
  drive::Drag({0, -390}, {0, -90});
  EXPECT_TRUE(drive::Until([] { return GameMainCtrl::Instance->GetCtrl_R() == FSMRule::GameHook_R; }));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
