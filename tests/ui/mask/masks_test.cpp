/*
 * Checks the layer over the game that blocks input and tells of the network's state. Locks are
 * counted or run for a time; the network parts are shown by moving them into view and put away by
 * moving them out. The tests call the static methods of View_Masks, let frames pass and look up
 * the parts of its instance by name. A lost request ends in a toast, or in a choice if it was for
 * fishing.
 */
#include "hub/house/UI_House.h"
#include "net/session/NetLogin.h"
#include "net/session/NetQAS.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/stage.h"

namespace game {
namespace {

class Masks : public UiScene {
 protected:
  static Ref<Node> Part(const char* name) { return View_Masks::Instance->node()->FindDeep(name); }
  static bool Blocks() { return Part("m_goLockA")->active(); }
  // The wait is up for two frames before the timeout is set, and two more let the masks act on it.
  static void LoseRequest() {
    View_Masks::IsAddCollider(true);
    View_Masks::IsShowWait(true);
    drive::Frames(2);
    NetLogin::IsTimeOut = true;
    drive::Frames(2);
  }
};

TEST_F(Masks, CountedLocksHoldUntilAllAreReleased) {
  // A release without a lock must leave the count at 0. It then goes 1, 2, 1, 0; had it begun at
  // -1, input would be free one release too soon.
  View_Masks::Lock(false);
  View_Masks::Lock(true);
  View_Masks::Lock(true);
  View_Masks::LockSecond(2);  // ignored
  View_Masks::Lock(false);
  EXPECT_TRUE(Blocks() && View_Masks::IsLock());
  View_Masks::Lock(false);
  EXPECT_FALSE(Blocks() || View_Masks::IsLock());
}

TEST_F(Masks, TimedLocksEndByThemselvesInRealTime) {
  Time::scale(0);
  View_Masks::LockSecond(2);
  drive::Run(0.5F);
  // A counted pair within the time must not end the timed lock: 1.9 s after its start it still
  // blocks, at 2.1 s it does not.
  View_Masks::Lock(true);
  View_Masks::Lock(false);
  drive::Run(1.4F);
  EXPECT_TRUE(Blocks());
  drive::Run(0.2F);
  EXPECT_FALSE(Blocks());
  View_Masks::LockSecond(2);
  View_Masks::Lock(true);
  // Ends the timed and the counted lock together.
  View_Masks::ForceUnLock();
  drive::Frames();
  EXPECT_FALSE(Blocks() || View_Masks::IsLock());
  View_Masks::LockCircleTime(2);
  View_Masks::LockCircle(true);
  View_Masks::LockCircle(false);
  EXPECT_TRUE(Part("m_goLockCircle")->active());
  drive::Run(2.1F);
  EXPECT_FALSE(Part("m_goLockCircle")->active());
  Time::scale(1);
}

TEST_F(Masks, HouseIsReachedWithFreeInput) {
  View_Masks::Lock(true);
  View_Masks::LockCircle(true);
  // The test never releases its lock; coming into the house has to clear it.
  SingleView<UI_House>::Instance()->In();
  drive::Run(0.5F);
  EXPECT_FALSE(Blocks() || View_Masks::IsLock());
}

TEST_F(Masks, OverlayGoesWithTheReply) {
  View_Masks::IsAddCollider(true);
  EXPECT_EQ(Vec3(0), Part("m_tmNetCollider")->localPosition());
  View_Masks::IsShowWait(true);
  drive::Frames();
  EXPECT_EQ(Vec3(0, 77, 0), Part("m_tmNetWait")->localPosition());
  EXPECT_EQ("网络连接中…", TextOf(Part("m_tmNetWait"), "m_lblNet"));
  View_Masks::WaitExit();
  drive::Frames();
  EXPECT_EQ(8000, Part("m_tmNetWait")->localPosition().y);
  EXPECT_EQ(8000, Part("m_tmNetCollider")->localPosition().y);
}

TEST_F(Masks, LostRequestIsToldByAToast) {
  LoseRequest();
  EXPECT_TRUE(Popups()->Find("UIReminder"));
  EXPECT_FALSE(ViewTiny_CommonPrompt::Instance);
  EXPECT_FALSE(NetLogin::IsTimeOut || View_Masks::IsShowWait());
}

TEST_F(Masks, LostFishingRequestLeavesTheChoice) {
  NetQAS::ENetState = NetState::Error;
  NetLogin::ConnState = NetLogin::ConnErr;
  NetLogin::IsReqFishing = true;
  View_Masks::NetReminder(true);
  LoseRequest();
  const auto prompt = ViewTiny_CommonPrompt::Instance;
  ASSERT_TRUE(prompt);
  EXPECT_TRUE(View_Masks::IsFishingErr);
  drive::Run(0.5F);
  Click(prompt->m_btnAquaA);  // wait
  // After choosing to wait, there is no prompt at 7.5 s, but a new one at 8.5 s.
  drive::Run(7.5F);
  EXPECT_FALSE(ViewTiny_CommonPrompt::Instance);
  EXPECT_EQ(Vec3(0, 77, 0), Part("m_tmNetWait")->localPosition());
  drive::Run(1);
  ASSERT_TRUE(ViewTiny_CommonPrompt::Instance);
  Click(ViewTiny_CommonPrompt::Instance->m_btnAquaB);  // give up
  EXPECT_FALSE(NetLogin::IsReqFishing || View_Masks::IsFishingErr);
}

TEST_F(Masks, HintSlidesInAndOut) {
  const Ref<Node> hint = Part("m_tmNetHint");
  NetQAS::ENetState = NetState::SLOW;
  View_Masks::NetReminder(true);
  EXPECT_EQ("网络不畅", TextOf(hint, "m_lblNetHint"));
  drive::Run(2.1F);
  EXPECT_EQ(Vec3(-70, -110, 0), hint->localPosition());
  NetQAS::ENetState = NetState::OK;
  View_Masks::NetReminder(false);
  EXPECT_EQ("网络恢复", TextOf(hint, "m_lblNetHint"));
  // The good news is still in place after 0.9 s and has left for x = 1200 after 3.2 s.
  drive::Run(0.9F);
  EXPECT_EQ(-70, hint->localPosition().x);
  drive::Run(2.3F);
  EXPECT_EQ(1200, hint->localPosition().x);
}

}  // namespace
}  // namespace game
