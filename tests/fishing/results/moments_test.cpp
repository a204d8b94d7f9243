// The moments of a result, at a real place: what is seen and heard as the card comes in.
//   PICTURES=/tmp/pictures ./test CatchMoments
#include "engine/sound.h"
#include "engine/widgets.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/QuickRound.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "hub/settings/zq_SettingData.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "shop/ViewTiny_RandomStore.h"
#include "ui/button/ClickDad.h"

namespace game {
namespace {

struct CatchMoments : QuickRound {
  bool Begin() {
    // The order comes before Enter, so that the player is already the one from this save when the
    // place is entered.
    server::Order(server, "player " SOURCE_DIR "/tests/server/collector.json");
    const bool isThere = Enter();
    zq_UserInfo::SetData->m_bCameraShoot = false;
    return isThere;
  }
  // A star counts as lit when its sprite is anything but the empty one, so the result runs from 0
  // to the number of sprites below "stars".
  static std::ptrdiff_t Lit(const Ref<Node>& card) {
    return std::ranges::count_if(card->FindDeep("stars")->AllBelow<Sprite>(),
                                 [](const Ref<Sprite>& star) { return star->sprite != "icon/star_empty"; });
  }
};

TEST_F(CatchMoments, TheStarsLightUpAndTheGradeStrikes) {
  ASSERT_TRUE(Begin() && Land("Fish_01_01_04", 2));
  const Ref<Node> card = IViewInGame_Success::Current()->node()->Below<CatchCard>(Node::Inactive)->node();
  ASSERT_TRUE(drive::Until([&card] { return card->active() && card->FindDeep("m_tmMarkParent")->active(); }));
  // Forgets what was left so far, so that the seal and the cheers checked at the end must have
  // sounded during the frames below.
  drive::ForgetLeft();
  std::vector<std::ptrdiff_t> lit;
  for (int i = 0; i < 100; ++i) {
    drive::Frames();
    // Notes a count when it differs from the one before: 0, 0, 1, 1, 2, 3 becomes 0, 1, 2, 3. The
    // first pass notes its count in any case, because the list is still empty.
    if (lit.empty() || lit.back() != Lit(card)) lit.push_back(Lit(card));
  }
  drive::Picture("graded");
  // Grade 2 lights three of the five stars. Two stars lit at once, or one going out again, would
  // give another list.
  EXPECT_THAT(lit, ::testing::ElementsAre(0, 1, 2, 3));
  EXPECT_EQ(5U, card->FindDeep("stars")->AllBelow<Sprite>().size());
  EXPECT_THAT(drive::Left(), ::testing::IsSupersetOf({"sound seal 1", "sound cheers 1"}));
}

TEST_F(CatchMoments, ABottleIsNoFish) {
  ASSERT_TRUE(Begin() && Land("Fish_10_01_01"));
  const Ref<CatchCard> card = IViewInGame_Success::Current()->node()->Below<CatchCard>(Node::Inactive);
  ASSERT_TRUE(drive::Until([&card] { return card->m_btnSell->node()->active(); }));
  drive::Picture("bottle");
  EXPECT_EQ("Recover", card->m_btnSell->Text()->text());
  EXPECT_TRUE(GameFishCtrl::Instance->tmFish->FindDeep("stiff"));
}

TEST_F(CatchMoments, ALossIsNeverEmptyAndLeadsToTheStore) {
  ASSERT_TRUE(Begin() && Lose());
  const Ref<ViewInGame_FailV2> screen = ViewInGame_FailV2::Instance();
  ASSERT_TRUE(drive::Until([&screen] { return screen->node()->active(); }));
  EXPECT_NE("", screen->node()->FindDeep("m_lblFishName")->Get<Label>()->text());
  drive::Run(1);
  const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance();
  for (const Ref<OnclickEnhance>& more : {bar->m_btnGold, bar->m_btnJewel}) {
    // Back is barred while no store is open. The second pass thus checks as well that closing the
    // store bars it again.
    EXPECT_FALSE(bar->m_btnBack->isEnabled());
    EXPECT_TRUE(drive::Tap(more));
    ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_RandomStore>::IsLifeOn(true); }));
    drive::Run(2);
    EXPECT_TRUE(drive::Tap(bar->m_btnBack));
    ASSERT_TRUE(drive::Until([] { return !SingleView<ViewTiny_RandomStore>::IsLifeOn(true); }));
    drive::Run(1);
  }
}

}  // namespace
}  // namespace game
