// From place to place and from window to window nothing flashes.
#include "Flashes.h"
#include "engine/widgets.h"
#include "events/festival/EventDay.h"
#include "events/framework/invitations.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "hub/topbar/screens.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

using testing::IsEmpty;

struct EveryWay : EventDay {
  // All three must hold: the scene may be back while the bar is still on its way or a mask still
  // takes the taps.
  static bool IsHome() { return UISceneManager::IsInMain() && ViewInner_CommTops::IsInMain() && !View_Masks::IsLock(); }
  static bool TapInHouse(const char* button) {
    return EventDay::Tap(UI_ViewPool::Find("UI_House")->node()->FindDeep(button));
  }
  // Opens a window by name and goes back until none is open. One Back may only leave a page inside
  // the window, hence the loop; it gives up after three so that a window that stays cannot hang
  // the test.
  static void Visit(const char* name) {
    OpenWindows::Visit(name);
    drive::Run(1.5F);
    EXPECT_TRUE(UI_ViewPool::IsLifeOn(name, true)) << name;
    for (int pages = 0; pages < 3 && OpenScreen::Find().window; ++pages) {
      drive::Back();
      drive::Run(1.5F);
    }
  }
};

TEST_F(EveryWay, IsWithoutAFlash) {
  ASSERT_TRUE(Arrive("2026-12-24 12:05:00", {}));
  drive::ScreenSize(320, 568);  // painted sooner
  // Made after the arrival and the new screen size, so that these are not part of what is watched.
  const Flashes flashes;
  ASSERT_TRUE(TapInHouse("m_btnAqua") && drive::Until([] { return UISceneManager::IsInAqua(); }));
  drive::Run(2);
  drive::Back();
  ASSERT_TRUE(drive::Until(&EveryWay::IsHome));
  drive::Run(1);
  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(GetReady());
  for (const char* window : {"ViewTiny_NewBag", "ViewTiny_FishBook", "ViewTiny_ActHero", "ViewTiny_Set"}) Visit(window);
  const Ref<ViewTiny_StoryMode> story = SingleView<ViewTiny_StoryMode>::Instance();
  story->StoryShow("Take another rod.", {}, 2, true);
  drive::Run(1);
  story->StoryClose(true);
  drive::Run(1);
  ViewInner_CommTops::TryExit();
  ASSERT_TRUE(drive::Until(&EveryWay::IsHome));
  drive::Run(1);
  EXPECT_THAT(flashes.seen, IsEmpty());
}

// The one that leads to it closes meanwhile.
TEST_F(EveryWay, ShowsTheWaterUntilAWindowHasComeIn) {
  ASSERT_TRUE(Arrive("2026-12-24 12:05:00", {}));
  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(GetReady());
  OpenWindows::Visit("ViewTiny_Set");
  drive::Run(1);
  OpenWindows::Visit("ViewTiny_NewBag");
  // Two frames are too few for the bag to come in. The settings that covered the water close now,
  // so it has to be drawn whole until the bag covers it, a second later.
  drive::Frames(2);
  OpenWindows::Close("ViewTiny_Set");
  EXPECT_EQ(Water::Whole, FSMManager::Instance->water);
  drive::Run(1);
  EXPECT_EQ(Water::Hidden, FSMManager::Instance->water);
}

// A server that has no answer for it, say, or the way to another place.
TEST_F(EveryWay, LeadsPastWhatClosesAsItOpens) {
  ASSERT_TRUE(Arrive("2026-12-24 12:05:00", {}));
  // 0 closes the window in the very frame in which it was opened, 1 and 2 while it is coming in.
  for (const int opening : {0, 1, 2}) {  // frames
    for (const char* name : {"ViewTiny_ListChallenge", "ViewTiny_Accomplishment"}) {
      const Ref<IView_Tiny> window = UI_ViewPool::GiveTinyUI(name);
      OpenWindows::Open(window);
      drive::Frames(opening);
      OpenWindows::Close(name);
      for (int frame = 0; frame < 20; ++frame) {
        drive::Frames();
        // The Ref turns empty once the window is destroyed, which counts as alpha 0. Up to 0.15 is
        // let pass as too faint for a flash.
        EXPECT_LT(window ? window->GetPanel()->alpha() : 0, 0.15F) << name << ", " << opening << ", " << frame;
      }
      drive::Run(1);
    }
  }
}

// After a login they come one after the other.
TEST_F(EveryWay, LeadsFromOneToTheNextPastTheHarbour) {
  ASSERT_TRUE(Arrive("2026-12-24 12:05:00", {}));
  ZqUtil::SigShowCtrl();
  ZqUtil::RewardShowCtrl();
  ViewQueue::Begin_Add(QueueType::SeasonTheory, [] { OpenWindows::Visit("ViewTiny_SeasonTheoryNotice"); });
  // Three windows come in turn. The first round closes the one that is up and expects the welfare
  // window, the second closes that and expects the notice queued above.
  for (const char* next : {"ViewTiny_WelfareMainUImanager", "ViewTiny_SeasonTheoryNotice"}) {
    drive::Run(2);
    const Ref<IView_Tiny> last = OpenScreen::Find().window;
    ASSERT_TRUE(last);
    drive::Back();
    // Checked from before the first frame after Back: at each of the 30 checks some window must be
    // fully opaque, or the harbour would show through.
    for (int frame = 0; frame < 30; ++frame, drive::Frames()) {
      const Ref<IView_Tiny> open = OpenScreen::Find().window;
      EXPECT_EQ(1, open ? open->GetPanel()->alpha() : 0) << next << ", " << frame;
    }
    EXPECT_FALSE(last);
    EXPECT_TRUE(UI_ViewPool::IsLifeOn(next, true)) << next;
  }
}

}  // namespace
}  // namespace game
