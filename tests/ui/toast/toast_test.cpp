/*
 * Checks the short notices that come and go by themselves: marks, reward lines, floating messages
 * and the countdown that destroys an object. Each test shows something, lets time pass in steps
 * and looks just before and after a change. A Ref turns false once its object is destroyed, and
 * that is how the tests see that a notice is gone.
 */
#include "data/Equip.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "ui/stage.h"
#include "ui/toast/CommUIRem.h"
#include "ui/toast/FloatSMsg.h"
#include "ui/toast/RewardMark.h"

namespace game {
using ::testing::SizeIs;

namespace {

class Toasts : public UiScene {
 protected:
  // Reads the Panel on the toast's own node, which must have one.
  static float Alpha(const Ref<Node>& toast) { return toast->Get<Panel>()->alpha(); }
};

TEST_F(Toasts, PopUpStayAndFade) {
  const Ref<GameReelUICtrl> reel = Node::New("reel")->Add<GameReelUICtrl>();
  bool faded = false;
  CommUIRem::ShowCommonMark("Not enough", "red", [&faded] { faded = true; });
  const Ref<Node> toast = Popups()->Find("UIReminder");
  ASSERT_TRUE(toast);
  EXPECT_EQ("Not enough", TextOf(toast, "Zarn_Label"));
  EXPECT_EQ("red", toast->FindDeep("Zarn_Sprite")->Get<Sprite>()->sprite);
  EXPECT_EQ(500, toast->Get<Panel>()->depth());
  EXPECT_EQ(0, Alpha(toast));
  // Casting is held back while the toast exists, and not just until its callback has run.
  EXPECT_FALSE(reel->canCast);
  drive::Run(0.6F);
  EXPECT_EQ(1, Alpha(toast));
  EXPECT_EQ(Vec3(1), toast->localScale());
  drive::Run(0.6F);
  // The callback runs between 1.2 and 1.4 seconds, before the object is destroyed, which has
  // happened by 1.9.
  EXPECT_FALSE(faded);
  drive::Run(0.2F);
  EXPECT_TRUE(faded);
  EXPECT_FALSE(reel->canCast);
  drive::Run(0.5F);
  EXPECT_FALSE(toast);
  EXPECT_TRUE(reel->canCast);
}

TEST_F(Toasts, SecondStyleDriftsUp) {
  const Ref<Node> still = CommUIRem::ShowCommonMark2("a", {10, 20, 0});
  const Ref<Node> rising = CommUIRem::ShowCommonMark2("b", {10, 20, 0}, true);
  drive::Run(1.9F);
  EXPECT_EQ(20, still->localPosition().y);
  EXPECT_EQ(120, rising->localPosition().y);
  EXPECT_EQ(1, Alpha(still));
  // Removes the toast shown last at once; the one before it stays until its own time is over.
  CommUIRem::DestroyGameObj2();
  EXPECT_FALSE(rising);
  drive::Run(0.6F);
  EXPECT_FALSE(still);
}

TEST_F(Toasts, RewardLinesTakeTurns) {
  for (const char* text : {"one", "two", "three"}) CommUIRem::ShowTip2(text);
  // A copy, since the queue loses its lines as they end while the checks below still need all
  // three.
  const std::vector<Ref<RewardMark>> lines = CommUIRem::List_RewardQueue();
  ASSERT_THAT(lines, SizeIs(3));
  const auto height = [&lines](std::size_t i) { return lines[i]->node()->localPosition().y; };
  drive::Run(0.4F);
  EXPECT_GT(height(0), 50);
  // The second line waits for its turn while the first is already on its way up.
  EXPECT_EQ(0, height(1));
  drive::Run(1.3F);
  // Lines stand 50 apart with the oldest on top: 300, 250 and 200.
  EXPECT_NEAR(200, height(2), 0.1);
  EXPECT_NEAR(250, height(1), 0.1);
  EXPECT_NEAR(300, height(0), 0.1);
  drive::Run(1);
  EXPECT_FALSE(lines[0]);
  // After 2.7 seconds the first line has left the queue, and a second later the other two have as
  // well.
  EXPECT_THAT(CommUIRem::List_RewardQueue(), SizeIs(2));
  drive::Run(1);
  EXPECT_TRUE(CommUIRem::List_RewardQueue().empty());
}

TEST_F(Toasts, RewardLinesNameTheItem) {
  const Ptr<Equip> coupon = Ptr<Equip>::New(), rod = Ptr<Equip>::New();
  coupon->ID = "Coupons_1:80";
  rod->ID = "Rod_0001_01";
  rod->UpgLv = 3;
  CommUIRem::ShowReward({coupon, rod});
  const auto& lines = CommUIRem::List_RewardQueue();
  ASSERT_THAT(lines, SizeIs(2));
  EXPECT_EQ("Box_Coupon", TextOf(lines[0]->node(), "lbl_RewardName"));
  // The level of 3 is put before the name. The coupon is named by its kind, without the part after
  // the colon.
  EXPECT_EQ("3级Rod_0001_01", TextOf(lines[1]->node(), "lbl_RewardName"));
  EXPECT_EQ("", TextOf(lines[1]->node(), "lbl_RewardCount"));
}

TEST_F(Toasts, FloatingMessagesAreUsedAgain) {
  int ended = 0;
  const auto show = [&ended](const char* text) { FloatSMsg::Show(text, Black, 30, [&ended] { ++ended; }); };
  show("first");
  EXPECT_TRUE(View_Masks::IsLock());
  EXPECT_EQ("first", TextOf(Popups(), "m_lblMsg"));
  drive::Run(1.4F);
  // The message ends between 1.4 and 1.6 seconds, and its callback is called once.
  EXPECT_EQ(0, ended);
  drive::Run(0.2F);
  EXPECT_EQ(1, ended);
  EXPECT_EQ("", TextOf(Popups(), "m_lblMsg"));
  show("second");
  show("third");
  // "second" took over the object of "first", but "third" came while that was in use and needed a
  // new one.
  EXPECT_EQ(2U, Popups()->childCount());
}

TEST_F(Toasts, CountdownDestroysItsObject) {
  const Ref<Node> started = Node::New("a"), waiting = Node::New("b");
  started->Add<CommDestroy>()->InitializeNew(true, 2, 2);
  // Without InitializeNew the countdown doesn't start, so this object outlives the other.
  waiting->Add<CommDestroy>();
  drive::Run(1.9F);
  EXPECT_TRUE(started);
  drive::Run(6);
  EXPECT_FALSE(started);
  EXPECT_TRUE(waiting);
}

}  // namespace
}  // namespace game
