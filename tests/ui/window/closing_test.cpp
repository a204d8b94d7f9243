/*
 * Pins down what a closing popup owes its callers. The fixture opens a popup that is destroyed on
 * close and gives it half a second; the tests then close it and look at the callbacks, the input
 * lock or a child node. Callbacks made by Note append to one shared list, so the list shows both
 * whether they ran and in which order. The popup handle turns false once the popup is destroyed,
 * and that is how the tests see that it is gone.
 */
#include "engine/time.h"
#include "ui/stage.h"
#include "ui/window/ViewEffectCtrl.h"

namespace game {
using ::testing::ElementsAre;

namespace {

// A popup that goes for good when it closes, as most do.
class Leaving : public UiScene {
 protected:
  Leaving() {
    const Ref<Node> node = Node::New("Leaving", Popups());
    Node::New("Panel", node)->Add<Panel>();
    popup = node->Add<IView_Tiny>();
    popup->bDestroyOnClose = true;
    popup->Open();
    drive::Run(0.5F);
  }
  ActionDefault Note(const char* what) {
    return {popup, [this, what] { seen.emplace_back(what); }};
  }
  Ref<IView_Tiny> popup;
  std::vector<std::string> seen;
};

TEST_F(Leaving, RunsAllThatWaitsForTheEnd) {
  popup->Close(Note("first"));
  // Two frames in, the first close is still under way, so the second request joins it and neither
  // callback may have run yet.
  drive::Frames(2);
  popup->Close(Note("second"));
  EXPECT_THAT(seen, ElementsAre());
  drive::Run(0.5F);
  EXPECT_FALSE(popup);
  EXPECT_THAT(seen, ElementsAre("first", "second"));
}

// It would be closed with this one if it opened again meanwhile.
TEST_F(Leaving, IsGoneBeforeAFingerCanOpenItAgain) {
  popup->Close();
  // The lock is checked before each further frame, so a single frame without it fails the test.
  for (; popup; drive::Frames()) ASSERT_TRUE(View_Masks::IsLock());
}

TEST_F(Leaving, RunsItWhileTheGameIsPausedToo) {
  // No frame runs between the close and the check, so with time stopped the callback has to run
  // within Close itself.
  Time::scale(0);
  popup->Close(Note("closed"));
  Time::scale(1);
  EXPECT_THAT(seen, ElementsAre("closed"));
}

TEST_F(Leaving, CanBeAskedByTheStandardEffect) {
  ViewEffectCtrl::Close_TinyA1(popup, Note("closed"), 0.1F);
  drive::Run(0.5F);
  EXPECT_THAT(seen, ElementsAre("closed"));
}

TEST_F(Leaving, TakesTheHandOfALessonAlong) {
  popup->ShowHandGuide(popup->GetPanel()->node());
  const Ref<Node> hand = popup->go_HandGuide;
  ASSERT_TRUE(hand);
  EXPECT_EQ(popup->GetPanel()->node(), hand->parent());
  popup->Close();
  drive::Run(0.5F);
  EXPECT_FALSE(hand);
}

}  // namespace
}  // namespace game
