// The way from the house to a chosen place.
#include "engine/system/files.h"
#include "engine/touch.h"
#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "fishing/round/places/AmongPlaceSPoints.h"
#include "fishing/round/places/CheckPointItem.h"
#include "fishing/round/places/ViewTiny_NewGoFishing.h"
#include "handbook/book/ViewTiny_FishBook.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "scene/place/ScenePlace.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UI_ViewPool.h"

namespace game {
namespace {

// Starts in the house with a save of a given experience, opens the choice of places and reads from
// its cards which place is in the centre.
class PlaceChoice : public FishingScene {
 protected:
  static constexpr int kLevel6 = 730, kLevel40 = 500'000;  // experience

  // From the house, until the globe has come to rest.
  bool Open(int experience, float seconds = 9) {
    const std::string player = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(player, R"({"Base": {"Exp": )" + std::to_string(experience) +
                             R"(}, "PlayData": {"CastingCnt": 9, "CatchCnt": 9, "IsSkipTut": 1, "MaxPlaceIdx": 1}})");
    // The save has to be with the server before Start(), which brings the player in.
    server::Order(server, "player " + player);
    if (!Start() || !drive::Tap(Node::FindActive("m_btnGoFishing1"))) return false;
    drive::Run(seconds);
    return static_cast<bool>(Choice());
  }
  static Ref<ViewTiny_NewGoFishing> Choice() { return SingleView<ViewTiny_NewGoFishing>::Living(); }
  // The place in the centre, from 1.
  static int Chosen() {
    // The card in the centre is the one whose m_iNextMoveIdx is 1. If there is none, the result is
    // one more than the number of cards, which matches no place.
    const auto& cards = Choice()->SceneItemList;
    const auto found =
        std::ranges::find(cards, 1, [](const Ref<CheckPointItem>& card) { return card->m_iNextMoveIdx; });
    return static_cast<int>(found - cards.begin()) + 1;
  }
  // Places count from 1 and the list from 0, so place 2 is the card at index 1.
  static Ref<CheckPointItem> Card(int place) { return Choice()->SceneItemList.at(static_cast<std::size_t>(place - 1)); }
  static Ref<Node> Part(int place, std::string_view name) { return Card(place)->node()->FindDeep(name); }
};

// A player at this experience starts on place 2. Pressing twice, and clicking the book as well,
// must still lead into the place just once.
TEST_F(PlaceChoice, OpensAtTheNewestPlaceAndLeadsThereOnce) {
  ASSERT_TRUE(Open(kLevel6));
  EXPECT_EQ(2, Chosen());
  drive::Picture("places");
  int lit = 0;
  for (const Ref<Sprite>& dot : Node::FindActive("m_widgeAllPoint")->AllBelow<Sprite>()) {
    EXPECT_EQ(Vec2(25), dot->size());
    lit += dot->sprite == AmongPlaceSPoints::PLACE_OPEN_STR ? 1 : 0;
  }
  EXPECT_EQ(5, lit);  // the path from the first place to the second
  const Ref<Node> go = Part(2, "m_btnGoScene");
  const Ref<Node> book = Part(2, "m_btnGoFishBook");
  EXPECT_TRUE(drive::Tap(go));
  drive::Tap(go);
  // Calls the button's handler directly, so that the click arrives even if something already
  // covers the button.
  book->Get<ClickDad>()->onClick(book);
  drive::Film("dive", 4);
  EXPECT_FALSE(SingleView<ViewTiny_FishBook>::Living());  // the book stays shut
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  EXPECT_EQ("Place_2", Scene::active());
  EXPECT_EQ(2, zq_UserInfo::Instance().m_iMapIdx);
  // The counter has one entry for each place, from 0, so this is place 2. A second entry through
  // the second press would make it 2.
  EXPECT_EQ(1, ScenePlace::IntoNormalSceneNum[1]);
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// Whoever widens the window sees the three cards, and none that waits.
TEST_F(PlaceChoice, HidesWhatWaits) {
  // The choice is opened in a narrow window and widened afterwards, so that cards placed for the
  // narrow one come into view if they aren't hidden.
  drive::ScreenSize(420, 900);
  ASSERT_TRUE(Open(kLevel40));
  drive::ScreenSize(1200, 900);
  drive::Run(0.5F);
  const auto shown = [] {
    return std::ranges::count_if(Choice()->SceneItemList, [](const auto& card) { return card->node()->active(); });
  };
  drive::Picture("widened");
  EXPECT_EQ(3, shown());
  for (const float steps : {1.0F, 1.0F, -1.0F, -1.0F, -1.0F}) {
    Touch::Wheel(Screen::ToPixels({0, 100}), steps);
    drive::Run(0.5F);
    drive::Picture("widened_moving" + std::to_string(steps > 0));
    // Halfway through a step four cards are seen: the one that leaves and the one that comes are
    // both on their way.
    EXPECT_EQ(4, shown());
    drive::Run(1);
    drive::Picture("widened_after" + std::to_string(steps > 0));
    EXPECT_EQ(3, shown());
  }
}

TEST_F(PlaceChoice, TurnsWithTheWheelAndLeadsToTheBook) {
  ASSERT_TRUE(Open(kLevel40));
  const int newest = Chosen();
  // A wheel step of 1 leads to the place before, and one of -1 back to the newest.
  for (const auto& [steps, place] : {std::pair(1.0F, newest - 1), {-1.0F, newest}}) {
    Touch::Wheel(Screen::ToPixels({0, 100}), steps);
    drive::Run(2);
    EXPECT_EQ(place, Chosen());
  }
  EXPECT_TRUE(drive::Tap(Part(newest, "m_btnGoFishBook")));
  EXPECT_TRUE(drive::Until([] { return SingleView<ViewTiny_FishBook>::IsLifeOn(true); }));
}

TEST_F(PlaceChoice, KeepsLockedPlacesShutAndGivesTheHouseBack) {
  ASSERT_TRUE(Open(kLevel6));
  EXPECT_TRUE(drive::Tap(Card(3)->m_btnMove));
  drive::Run(2);
  EXPECT_EQ(3, Chosen());
  drive::Picture("locked place");
  // A locked place can be brought to the centre, but it has no button to go there, and a tap on
  // its lock leaves the scene as it is.
  EXPECT_FALSE(Part(3, "m_btnGoScene")->active());
  drive::Tap(Part(3, "m_btnLock"));
  drive::Run(1.5F);
  EXPECT_EQ("UIMain", Scene::active());
  EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack));
  drive::Run(2);
  EXPECT_FALSE(Choice());
  EXPECT_TRUE(drive::Tap(Node::FindActive("m_btnGoFishing1")));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(PlaceChoice, TakesOneStepASecondAndOneEachWayInAGesture) {
  ASSERT_TRUE(Open(kLevel40));
  // Waits longer than a second after each move, so that the limit of one step a second can't be
  // what holds a step back.
  const auto drag = [](float to) {
    drive::Move({-200, to});
    drive::Run(1.2F);
    return Chosen();
  };
  EXPECT_EQ(9, Chosen());
  drive::Press({-200, -450});
  drive::Move({-200, -440});
  EXPECT_EQ(1, drag(-290));  // the first one follows the last
  // Another 140 units the same way bring no second step, as the finger hasn't been lifted. The way
  // back, 270 units, does turn once and leads to place 9 again.
  EXPECT_EQ(1, drag(-150));
  EXPECT_EQ(9, drag(-420));
  drive::Release();

  drive::Press({-200, -450});
  // The finger covers 156 units in steps of 4, nearly as far as the 160 that turned the places
  // above, and still must not turn them.
  for (int i = 0; i < 40; ++i) drive::Move({-200, -450 + static_cast<float>(4 * i)});  // too slow
  drive::Release();
  EXPECT_EQ(9, Chosen());

  EXPECT_TRUE(drive::Tap(Card(1)->m_btnMove));
  drive::Run(0.3F);
  // Comes 0.3 seconds after the first step has begun, so it must have no effect.
  drive::Tap({250, -140});
  drive::Run(1.2F);
  EXPECT_EQ(1, Chosen());

  drive::Press({-20, 100});  // on a card, which then lies under the finger
  drive::Move({-20, 350});
  drive::Run(1.2F);
  drive::Release();
  drive::Run(1.2F);
  // One step from place 1. If letting go counted as a click on the card under the finger, the
  // places would have moved on.
  EXPECT_EQ(2, Chosen());
}

TEST_F(PlaceChoice, EntersAlsoWhenTheLineIsCutMeanwhile) {
  ASSERT_TRUE(Open(kLevel6, 5.2F));  // the globe still turns
  // The connection closes once, at the request that names the chosen place. Entering has to go on
  // after that without another press.
  server::Order(server, "once close ReqCurrMapIdx");
  EXPECT_TRUE(drive::Tap(Part(2, "m_btnGoScene")));
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  EXPECT_EQ("Place_2", Scene::active());
}

TEST_F(PlaceChoice, FollowsAFingerBesideAnother) {
  ASSERT_TRUE(Open(kLevel40));
  // The first finger stays down and never moves. The second one draws 200 units upwards, and its
  // stroke alone has to turn the places from 9 to 1.
  drive::Press({250, -100});  // a palm on a card
  drive::Press({-200, -450}, 1);
  for (int i = 1; i <= 10; ++i) drive::Move({-200, -450 + static_cast<float>(20 * i)}, 1);
  drive::Run(1.2F);
  EXPECT_EQ(1, Chosen());
}

}  // namespace
}  // namespace game
