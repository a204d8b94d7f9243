// The ways to parts, and the places and the chest that they lead to.
#include "data/zq_PropCommon.h"
#include "engine/resources.h"
#include "fishing/FishingScene.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_DebrisGetChannel.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "server/played.h"
#include "shop/ViewTiny_RandomStore.h"
#include "ui/button/ClickDad.h"
#include "ui/language.h"

namespace game {
namespace {

using Popup = ViewTiny_DebrisGetChannel;

// One level and one item go in, and the sprite names of the ways come out in list order, so
// ElementsAre checks the order of the places as well as their number. The chest is last both
// times.
TEST_F(PlayedWindows, PartsNameThePlacesThatHaveThem) {
  Speak(Language::Lan_English);
  const auto ways = [](int level, const char* parts) {
    // The level is written into the game's own user data before the popup is shown. It isn't put
    // back, so the rest of the test runs at 45.
    zq_UserInfo::UserData()->m_nLevel(level);
    SingleView<Popup>::Instance()->Show(*StoreItem::CreateStoreItemData(parts));
    drive::Run(0.5F);
    drive::Picture("ways to " + std::string(parts) + " at " + std::to_string(level));
    std::vector<std::string> places;
    const Ref<Node> list = SingleView<Popup>::Living()->node()->FindDeep("m_GridInfo");
    // WithoutSelf starts the search below the way's own node, so a sprite on the cell itself isn't
    // taken for the place's.
    for (const Ref<Node>& way : list->children()) places.push_back(way->Below<Sprite>(Node::WithoutSelf)->sprite);
    drive::Back();
    // The next call shows the same single instance again, so this one has to be gone first.
    drive::Run(0.6F);
    EXPECT_FALSE(IsOpen<Popup>());
    return places;
  };
  using ::testing::ElementsAre;
  EXPECT_THAT(ways(6, "D_Rod_0005_01"), ElementsAre("SelectLevel_Map01", "SelectLevel_Map02", "Fun_Chest"));
  EXPECT_THAT(ways(45, "D_Sr_0012_01"),
              ElementsAre("SelectLevel_Map03", "SelectLevel_Map06", "SelectLevel_Map09", "Fun_Chest"));

  SingleView<Popup>::Instance()->Show(*StoreItem::CreateStoreItemData("D_Rod_0005_01"));
  const struct {
    int from, to;
    const char* text;
  } changes[] = {{100, 240, "[68fe3f]14"}, {240, 100, "[fc1919]-14"}, {100, 104, ""}, {0, 12345, "[68fe3f]1,234"}};
  for (const auto& change : changes) {
    SingleView<Popup>::Living()->SetDamageAdd(change.from, change.to);
    EXPECT_EQ(change.text, Text<Popup>("m_AddDamage"));
  }
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(StartedGame, PartsLeadToTheirPlace) {
  // The server has to know its player before the game starts and asks for him.
  server::Order(server, "player " SOURCE_DIR "/tests/server/twelve_catches.json");
  ASSERT_TRUE(Start());
  const auto tapPlace = [](std::size_t place) {
    SingleView<Popup>::Instance()->Show(*StoreItem::CreateStoreItemData("D_Rod_0002_01"));
    drive::Run(1);
    drive::Picture("ways to parts");
    EXPECT_TRUE(drive::Tap(SingleView<Popup>::Living()->node()->FindDeep("m_GridInfo")->Child(place)));
  };
  tapPlace(0);
  ASSERT_TRUE(drive::Until([] { return FishingScene::IsReady(); }));
  drive::Run(2);
  // The second tap starts from the water, where the scene is ready already. What shows that the
  // tap was taken is that the popup goes.
  tapPlace(0);  // he is there
  drive::Run(1);
  EXPECT_TRUE(FishingScene::IsReady());
  EXPECT_FALSE(SingleView<Popup>::IsLifeOn(true));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(StartedGame, PartsLeadToTheChests) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/trader.json");
  ASSERT_TRUE(Start());
  SingleView<Popup>::Instance()->Show(*StoreItem::CreateStoreItemData("D_Rod_0005_01"));
  drive::Run(1);
  // The chest is the last way for these parts, so back() finds it however many places come before
  // it.
  const Ref<Node> ways = SingleView<Popup>::Living()->node()->FindDeep("m_GridInfo");
  EXPECT_TRUE(drive::Tap(ways->children().back()));
  // The store may be there while the mask still holds touches back, and the tap on the arrow below
  // needs both to be over.
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_RandomStore>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  EXPECT_FALSE(SingleView<Popup>::IsLifeOn(true));
  drive::Run(1);
  drive::Picture("chests for parts");
  EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack->node()));
  ASSERT_TRUE(drive::Until([] { return ViewInner_CommTops::IsInMain() && !View_Masks::IsLock(); }));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
