// The windows that fill the screen lie over each other in any order, with the store between them. The way back leads
// through all of them, wherever the player is, and then he can cast.
#include "hub/topbar/screens.h"
#include "core/ToolTime.h"
#include "events/competitive/Race.h"
#include "events/festival/EventDay.h"
#include "events/framework/EventHub.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

constexpr const char *kRewards = "ViewTiny_RewardMainUImanager", *kWelfare = "ViewTiny_WelfareMainUImanager",
                     *kStore = "ViewTiny_RandomStore";
// Each window is laid over each other one, which makes 13 times 12, or 156, pairs for every place.
constexpr const char* kWindows[] = {"ViewTiny_FishBook",
                                    "ViewTiny_Accomplishment",
                                    "ViewTiny_NewBag",
                                    "ViewTiny_ActHero",
                                    "ViewTiny_WorldBoss",
                                    "ViewTiny_EquipChallenge",
                                    "ViewTiny_ListChallenge",
                                    "ViewTiny_SeasonTheory",
                                    "ViewTiny_SeasonTheoryBuy",
                                    "ViewTiny_SeasonTheoryNotice",
                                    "ViewTiny_DecompositionEquip",
                                    kRewards,
                                    kWelfare};

// Runs the same walk from five places. Every step waits until the expected screen is uppermost and
// reports whether it came, so steps can be chained with && and the chain stops at the first that
// fails.
struct Screens : EventDay, ::testing::WithParamInterface<const char*> {
  // The uppermost screen; none is the scene.
  static bool Shows(std::string_view name) {
    const Ref<IView_Tiny> window = OpenScreen::Find().window;
    // While a mask locks the screen or the top bar is still moving, nothing counts as shown, not
    // even the right window. A tap at that moment could be lost.
    const bool isFree = !View_Masks::IsLock() && !ViewInner_CommTops::IsOnTheWay();
    return isFree && (window ? ClassNameOf(*window) : "") == name;
  }
  static bool Comes(std::string_view name) {
    return drive::Until([name] { return Shows(name); });
  }
  static bool Open(const char* name) {
    // This compares pointers, not letters. It holds because kWindows contains the very same
    // constants; a literal with equal text might not match.
    if (name == kRewards) {
      EventHub::Open(WelfareRewardUIType::FORTUNE_WHEEL_ACTIVITY, "Test");
    } else if (name == kWelfare) {
      EventHub::Open(WelfareRewardUIType::MONTH_CARD, "Test");
    } else {
      OpenWindows::Visit(name);
    }
    return Comes(name);
  }
  // By the key and the arrow in turn; some don't listen to the key. The handbook turns a page first.
  bool Back(std::string_view below) {
    // The flag flips with each call. After a window that ignores the key it stays false, so the
    // next window that listens is closed by the key again.
    m_byKey = !m_byKey && !OpenScreen::Find().window->ignoresBackKey;
    // Waits up to 4 seconds and goes back at 0 and, if need be, at 2 seconds; the second time
    // closes the handbook after its page has turned. The loop must end as soon as the lower screen
    // shows, or the second press would close that one too.
    for (int tenths = 0; tenths < 40 && !Shows(below); ++tenths) {
      if (tenths % 20 == 0) m_byKey ? drive::Back() : static_cast<void>(Tap(Bar()->m_btnBack->node()));
      drive::Run(0.1F);
    }
    return Shows(below);
  }
  static Ref<ViewInner_CommTops> Bar() { return ViewInner_CommTops::Instance(); }
  bool SeeStore(const char* below) { return Tap(Bar()->m_btnJewel->node()) && Comes(kStore) && Back(below); }
  static bool GoTo(std::string_view place) {
    if (place == "house") return true;
    if (place == "aquarium") {
      // The button is in the house, so the walk has to start there.
      return Tap(UI_ViewPool::Find("UI_House")->node()->FindDeep("m_btnAqua")) &&
             drive::Until([] { return UISceneManager::IsInAqua() && Shows(""); });
    }
    if (place == "race") {
      RaceInfoDetail race;
      race.RaceID = 1;
      race.Type = RaceType::INTEGRATION;
      // Nine hours from the server's present time, so that the race can't run out during the long
      // walk.
      race.TimeEnd = ToolTime::SerTimeNewest.AddHours(9);
      Race::Begin(race);
      return GetReady();
    }
    ZqUtil::GoFishing(1, false, true, "");
    // On the water it is enough to be ready; for the loss a fish must be lost as well, and Lose()
    // is only called then.
    const bool isThere = GetReady() && (place == "water" || Lose());
    drive::Run(3);  // and what tells of it
    return isThere;
  }

 private:
  bool m_byKey = false;
};

INSTANTIATE_TEST_SUITE_P(, Screens, ::testing::Values("house", "water", "loss", "race", "aquarium"),
                         [](const auto& place) { return std::string(place.param); });

// For each low window, all the others are opened over it in turn, each with a visit to the store,
// and the way back must lead to the low one every time. In the end the scene must be reached and a
// cast must still work.
TEST_P(Screens, LieOverEachOther) {
  ASSERT_TRUE(Arrive("2026-12-24 12:05:00", {}));
  ASSERT_TRUE(GoTo(GetParam()));
  for (const char* low : kWindows) {
    ASSERT_TRUE(Open(low)) << low;
    for (const char* high : kWindows) {
      if (high == low) continue;
      // With the handbook low and the bag high, the order is handbook, bag, store, bag, handbook.
      // Each && waits for its step to arrive.
      ASSERT_TRUE(Open(high) && SeeStore(high) && Back(low)) << high << " over " << low;
    }
    // Only now is the low window closed, after it has lain under twelve others and the store.
    ASSERT_TRUE(SeeStore(low) && Back("")) << low;
  }
  if (GetParam() == std::string_view("aquarium")) {
    // No window is left here, so the arrow now leads out of the aquarium to the house.
    ASSERT_TRUE(Tap(Bar()->m_btnBack->node()) &&
                drive::Until([] { return UISceneManager::IsInMain() && ViewInner_CommTops::IsInMain(); }));
  }
  // From the house, and from the aquarium by way of it, he still has to go fishing; in the other
  // places he is at the water already.
  if (UISceneManager::IsInMain()) ZqUtil::GoFishing(1, false, true, "");
  // The window that tells of the loss is still there and has to be left before he can get ready
  // for a cast.
  if (GetParam() == std::string_view("loss"))
    ASSERT_TRUE(Tap(ViewInGame_FailV2::Instance()->node()->FindDeep("m_btnQuit")));
  ASSERT_TRUE(GetReady());
  EXPECT_TRUE(Land());
}

}  // namespace
}  // namespace game
