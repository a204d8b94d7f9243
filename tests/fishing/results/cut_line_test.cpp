// The connection ends while a result shows, and in the middle of a second chance.
#include "core/util/objects.h"
#include "fishing/hud/ViewTiny_GameSuspended.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/QuickRound.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "net/transport/records/FishingRecords.h"
#include "player/profile/SaveData_User.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/UI_ViewPool.h"

namespace game {
namespace {

// The helpers bring a round to the point where a button of its result can be tapped. They return
// an empty Ref if the round or the window does not get there, so a test must check it before
// tapping.
class CutLine : public QuickRound {
 protected:
  // The window and the button are both asked, since a button can be switched on within a window
  // that is still hidden.
  static bool Shows(const Ref<Node>& screen, const char* button) {
    return drive::Until([&] { return screen->active() && screen->FindDeep(button)->active(); });
  }
  // The button that sells it.
  static Ref<Node> LandToSell() {
    if (!Land("Fish_01_01_01")) return nullptr;  // a rare one is talked about
    const Ref<Node> result = IViewInGame_Success::Current()->node();
    const Ref<Node> sell = result->Below<CatchCard>(Node::Inactive)->m_btnSell->node();
    if (!drive::Until([&] { return result->active() && sell->active(); })) return nullptr;
    drive::Run(1);
    PutAwayTheDrop();
    return sell;
  }
  // The button for a second chance.
  static Ref<Node> LoseWithOffer() {
    if (!Lose()) return nullptr;
    const Ref<Node> screen = ViewInGame_FailV2::Instance()->node();
    if (!Shows(screen, "m_btnAgain")) return nullptr;
    drive::Run(1);
    return screen->FindDeep("m_btnAgain");
  }
};

class CutAtTheResult : public CutLine, public ::testing::WithParamInterface<const char*> {};

TEST_P(CutAtTheResult, TheCatchIsSoldOnce) {
  ASSERT_TRUE(Enter());
  // Given after Enter(), so that the cut meets this round's requests and not the way into the
  // scene.
  Order(server, GetParam());
  const Ref<Node> sell = LandToSell(), result = IViewInGame_Success::Current()->node();
  ASSERT_TRUE(sell);
  // A reference, so later reads show what the server's answers have changed; the gold before the
  // sale is copied for that reason.
  const SaveData_User& player = *zq_UserInfo::UserData();
  const int gold = player.m_nGold();
  EXPECT_TRUE(drive::Tap(sell));
  ASSERT_TRUE(drive::Until([&result] { return !result->active(); }));
  EXPECT_FALSE(ViewTiny_CommonPrompt::Instance);
  // With 100 gold and a reward of 20 the result must be 120. A request sent again after the cut
  // and counted twice would give 140.
  EXPECT_EQ(gold + zq_UserInfo::m_latestFishRes->RewardGold, player.m_nGold());
  EXPECT_EQ(1, player.m_nCatchCnt);
  EXPECT_EQ(FSMRule::GameReady_R, Round());
  EXPECT_FALSE(BtnEventShield::IsOn());
}

// The connection fails at the report of the catch, by closing or by silence, or at the sale
// itself. Each happens once, so the repeated request gets through.
INSTANTIATE_TEST_SUITE_P(, CutAtTheResult,
                         ::testing::Values("once close ReqFishingResult", "once silent ReqFishingResult",
                                           "once close ReqRewardFishingWin"));

TEST_F(CutLine, WhoSellsBeforeTheCatchIsReportedSeesThatHeWaits) {
  ASSERT_TRUE(Enter());
  // Without "once" the silence lasts until the order "normal" below, which leaves time to see the
  // lock.
  Order(server, "silent ReqFishingResult");
  const Ref<Node> sell = LandToSell();
  ASSERT_TRUE(sell);
  EXPECT_TRUE(drive::Tap(sell));
  drive::Run(0.5F);
  EXPECT_TRUE(View_Masks::IsLock());
  Order(server, "normal");
  // The first tap sold nothing, so it is repeated until one is taken; while the lock is still up,
  // a tap may not reach the button.
  EXPECT_TRUE(drive::Until([&sell] { return drive::Tap(sell); }));
  EXPECT_TRUE(drive::Until([] { return Round() == FSMRule::GameReady_R; }));
}

TEST_F(CutLine, ALostFishIsHookedAgainForOnePrice) {
  ASSERT_TRUE(Enter());
  const Ref<Node> again = LoseWithOffer();
  ASSERT_TRUE(again);
  const int jewels = zq_UserInfo::UserData()->m_nCash();
  // Ordered when the offer is already on screen, so it is the paid request that is cut.
  Order(server, "once close ReqFishingRetry");
  EXPECT_TRUE(drive::Tap(again));
  // Either rule will do, because the hook may already have passed into the fight by the time of a
  // look.
  ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameHook_R || Round() == FSMRule::GameFighting_R; }));
  // One price: 50 jewels and a retry for 5 must leave 45, although the request went out more than
  // once.
  EXPECT_EQ(jewels - zq_UserInfo::m_latestFishRes->RetryJewel, zq_UserInfo::UserData()->m_nCash());
  // The fish must really be on the line again, in a fight that can still be lost.
  ASSERT_TRUE(GetsAway());
}

// He is asked whether to wait, and gives up in the moment in which the answer comes.
TEST_F(CutLine, WhoGivesUpASecondChanceCanCastAgain) {
  ASSERT_TRUE(Enter());
  const Ref<Node> again = LoseWithOffer();
  ASSERT_TRUE(again);
  const int jewels = zq_UserInfo::UserData()->m_nCash();
  EXPECT_TRUE(drive::Tap(again));
  // The falling jewels show that the answer has arrived. The round is still in its defeat just
  // then, and that is the moment in which he gives up.
  ASSERT_TRUE(drive::Until([jewels] { return zq_UserInfo::UserData()->m_nCash() < jewels; }));
  EXPECT_EQ(FSMRule::GameDefeat_R, Round());
  ViewTiny_GameSuspended::ReStart();
  drive::Run(6);
  EXPECT_EQ(FSMRule::GameReady_R, Round());
  // Being ready is not enough: a whole further round, from the cast to the loss, shows that
  // nothing of the abandoned chance is left in the way.
  EXPECT_TRUE(Lose());
}

}  // namespace
}  // namespace game
