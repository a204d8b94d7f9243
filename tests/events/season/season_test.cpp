// What the season pass asks for, and what its answers change.
#include "boot/PreStart.h"
#include "events/EventSave.h"
#include "events/season/SeasonTheoryCtrl.h"
#include "events/season/SeasonTheoryLvRewardItem.h"
#include "events/season/ViewTiny_SeasonTheory.h"
#include "fishing/FishingScene.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/notices/NetRec.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "hub/topbar/leaving.h"
#include "hub/topbar/screens.h"
#include "payment/orders/HttpPayCtrl.h"
#include "payment/paying.h"
#include "payment/zq_ProductCollection.h"
#include "payment/zq_TPayMsg.h"
#include "server/played.h"
#include "ui/list/RecyclingList.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/OpenWindows.h"

namespace game {
namespace {

using Ctrl = SeasonTheoryCtrl;

// Sends the season's requests through SeasonTheoryCtrl without its window, and compares the state
// the game shows with the one the server side has saved. Shown() is the game's copy, which a test
// may also write to set a scene; Both() checks that the two agree and gives them as one text. The
// answers can be lost through peer(), and the clock is moved by hand to bring the season's end.
struct SeasonPass : PlayedWindows {
  SeasonPass() {
    Play([](SaveData& save) { save.Base.Level = 10; });
    LogIn();
    NetRec::Refresh_ActivityList("", nullptr, NetRec::Silently);
    paying::Begin();
  }
  static SeasonTheory& Shown() { return *zq_UserInfo::UserData()->seasonTheory; }
  std::string Both() const {
    const SeasonTheory &kept = *save().SeasonTheory, &shown = Shown();
    // A difference fails the test that asked. The text gives level, experience, rewards taken on
    // the free track and on the bought one, and whether that one is bought: "7 450 2 0 1".
    EXPECT_EQ(ToJson(kept), ToJson(shown));
    return std::to_string(shown.Lv) + " " + std::to_string(shown.Exp) + " " + std::to_string(shown.NReward) + " " +
           std::to_string(shown.HReward) + " " + std::to_string(shown.Style);
  }
  static void Buy(const std::string& id, int price) {
    const auto message = Ptr<zq_TPayMsg>::New();
    message->m_strProductId(id);
    message->m_nPayType = zq_ProductCollection::OutIdx(id);
    message->m_iBuyRMB(price);
    // Goes the way of a real purchase. The half second lets the payment begin before it is
    // answered, and the three after that let the goods arrive.
    HttpPayCtrl::Instance->Pay(message);
    drive::Run(0.5F);
    EXPECT_TRUE(paying::Answer(true));
    drive::Run(3);
  }
};

TEST_F(SeasonPass, HasTheSameStateOnBothSides) {
  ASSERT_TRUE(Ctrl::seasonTheoryData());
  EXPECT_EQ(0, Ctrl::CurrDays());
  EXPECT_TRUE(Ctrl::HasNews());
  Ctrl::SeasonTheoryFreeExpCtrl();
  // The lock is there as soon as the call returns, before any frame has run.
  EXPECT_TRUE(View_Masks::IsLock());
  drive::Run(1);
  EXPECT_FALSE(View_Masks::IsLock());
  EXPECT_FALSE(Ctrl::FreeExpWaits(Shown()));
  EXPECT_EQ("2 100 0 0 0", Both());
  // A level takes 70, so of the 100 from the chest 30 are left towards the third.
  EXPECT_EQ(30, Ctrl::OfLevel(Shown()).exp);
  peer().losesOneIn = 1;  // each answer is lost, and told again
  Ctrl::SeasonTheoryOneKeyRewardCtrl();
  drive::Run(15);
  peer().losesOneIn = 0;
  // The free track gives both of its levels; the other isn't bought, and stays at 0.
  EXPECT_EQ("2 100 2 0 0", Both());
  EXPECT_EQ(save().Base.Gold, zq_UserInfo::UserData()->m_nGold());
  Buy("SeasonLv1_5", 3000);
  // Five levels at 70 each add 350 to the 100.
  EXPECT_EQ("7 450 2 0 0", Both());
  Buy("SeasonBook1", 3000);
  EXPECT_EQ("7 450 2 0 1", Both());
  EXPECT_TRUE(Ctrl::OneKeyWaits(Shown()));
  Ctrl::SeasonTheoryHighRewardCtrl();
  drive::Run(1);
  // This takes one level at a time, unlike the call for all of them.
  EXPECT_EQ("7 450 2 1 1", Both());
  EXPECT_EQ(save().Base.Jewel, zq_UserInfo::UserData()->m_nCash());

  SingleView<ViewTiny_SeasonTheory>::Instance();
  EXPECT_NO_THROW(OpenScreen::Renew()) << "the window has been made, and not opened yet";

  // Without any answer no lock stays.
  peer().isSilent = true;
  Ctrl::SeasonTheoryNormalRewardCtrl();
  // Long enough for the request to be given up, which must open the lock as well.
  drive::Run(40);
  EXPECT_FALSE(View_Masks::IsLock());
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddDays(7);
  EXPECT_FALSE(Ctrl::seasonTheoryData());
}

// What was taken in the last second counts, though its answer is lost, and the next season begins without it.
TEST_F(SeasonPass, AnAnswerThatComesAfterItsEndLeavesTheNextAlone) {
  DateTime end(2024, 3, 14);
  // Each way of taking is tried at the end of its own season, so `end` moves on by seven days at
  // the bottom.
  for (void (*const take)() :
       {&Ctrl::SeasonTheoryFreeExpCtrl, &Ctrl::SeasonTheoryNormalRewardCtrl, &Ctrl::SeasonTheoryOneKeyRewardCtrl}) {
    ToolTime::SerTimeNewest = end.AddSeconds(-1);
    peer().losesOneIn = 1;
    take();
    // Two frames bring the request to the server within the old season, while its answer is lost.
    // Only then does the clock move, so the repetition falls into the new one.
    drive::Frames(2);
    peer().losesOneIn = 0;
    ToolTime::SerTimeNewest = end;
    drive::Run(15);
    // The new season must be untouched, while the gold from the old one is kept on both sides.
    EXPECT_EQ("1 0 0 0 0", Both());
    EXPECT_EQ(save().Base.Gold, zq_UserInfo::UserData()->m_nGold());
    end = end.AddDays(7);
  }
}

// "T" has been taken, "W" waits; the last level in view is above the player's.
TEST_F(SeasonPass, OffersTheNextRewardOfEachTrack) {
  const Ref<SeasonRewardStrip> strip =
      Resources::Make("View/Collaborative/SeasonRewardStrip", Popups())->Get<SeasonRewardStrip>();
  const auto shown = [&strip](const char* track) {
    std::string states;
    for (const Ref<Node>& level : strip->node()->FindDeep("grid")->Get<RecyclingList>()->cells()) {
      // Asks for the part's own switch, so a hidden parent doesn't matter.
      const auto has = [&](const char* part) { return level->FindDeep(part + std::string(track))->activeSelf(); };
      states += has("goRight") ? "T" : has("btnReward") ? "W" : "-";
    }
    return states;
  };
  const Ref<Node> milestone = strip->node()->FindDeep("seasonTheoryLvRewardMainItem");
  Shown().Lv = 5;
  Shown().NReward = 3;
  Shown().HReward = 1;
  strip->Fill();
  // Level 5 is reached too, but its reward shows no button before the fourth is taken.
  EXPECT_EQ("TTTW---", shown("Standard"));
  EXPECT_EQ("-------", shown("Advance"));  // not bought
  Shown().Style = 1;
  Shown().NReward = 5;
  strip->Refresh();
  EXPECT_EQ("TTTTT--", shown("Standard"));
  EXPECT_EQ("TW-----", shown("Advance"));
  EXPECT_EQ(LocalizationFishS::Get("LvCanGetReward", {5}), TextOf(milestone, "lblLv"));

  // With everything taken the strip moves to its last seven levels, and there is no next milestone
  // to show.
  Shown().Lv = Shown().NReward = Shown().HReward = 30;  // they stand at the end
  strip->Fill();
  drive::Run(2);
  EXPECT_EQ("TTTTTTT", shown("Advance"));
  EXPECT_FALSE(milestone->active());
}

// From a window of the harbour to the bag, whose button works only there.
TEST_F(StartedGame, AWindowOfTheHarbourLeadsOn) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/customer.json");
  ASSERT_TRUE(Start());
  drive::Run(3);
  ASSERT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnAchi")));
  ASSERT_TRUE(drive::Until([] { return OpenWindows::IsAchi() && !View_Masks::IsLock(); }));
  // The step to the bag is handed over, to be done once the harbour is back; called right here, it
  // would come too early.
  ZqUtil::LeaveFor("ViewTiny_Accomplishment", [] { UI_HouseMenu::Instance->GoBag(); });
  EXPECT_TRUE(drive::Until([] { return OpenWindows::IsBagOrStore() && !View_Masks::IsLock(); }));
  drive::Run(1);
  drive::Picture("led_to_the_bag");
  drive::Back();
  EXPECT_TRUE(drive::Until([] { return ViewInner_CommTops::IsInMain() && !View_Masks::IsLock(); }));
  // Back from the bag leads to the harbour, and not to the window that was left for it.
  EXPECT_FALSE(OpenWindows::IsAchi());
}

}  // namespace
}  // namespace game
