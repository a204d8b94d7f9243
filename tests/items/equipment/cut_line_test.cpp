// Gear on a line that is cut, or that loses an answer: the player gets what he asked for, once.
#include "data/Equip.h"
#include "engine/system/files.h"
#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "items/StoreItem.h"
#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"
#include "items/equipment/page/ViewTiny_NewLLInfo.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"

namespace game {
namespace {

// Starts the game with a player who has 40 of Rod_0002_01 but no level of it yet, and opens its
// page. The tests then order the server to spoil certain answers and tap the buttons.
class GearOnABadLine : public StartedGame {
 protected:
  // The page of a rod that he can make.
  void Open() {
    const std::string player = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(player, R"({"PlayData": {"CastingCnt": 14, "CatchCnt": 13, "IsSkipTut": 1, "MaxPlaceIdx": 1},
      "Base": {"Exp": 2000, "Level": 8, "Gold": 5000}, "HaveItems": [{"ID": "Rod_0001_01", "UpgLv": 1}, {"ID": "Sr_0001_01", "UpgLv": 1},
      {"ID": "Rod_0002_01", "Count": 40}, {"ID": "Line_0001_01", "Count": 20}, {"ID": "Bait_0001_01", "Count": 20}]})");
    server::Order(server, "player " + player);
    // A failed ASSERT only leaves Open, not the test that called it, which is why the tests wrap
    // the call in ASSERT_NO_FATAL_FAILURE.
    ASSERT_TRUE(Start());
    ViewTiny_NewBagItemInfo::Instance()->Open(StoreItem::CreateStoreItemData("Rod_0002_01"), false, true);
    drive::Run(1);
  }
  // Of the uppermost popup.
  static Ref<Node> Part(const char* name) { return IView_Tiny::StackUI().back()->node()->FindDeep(name); }
};

TEST_F(GearOnABadLine, IsMadeAndUpgraded) {
  ASSERT_NO_FATAL_FAILURE(Open());
  // Looked up anew at each call, so it doesn't hold on to an entry from before an answer.
  const auto rod = [] { return zq_UserInfo::Instance().GetStoredProp("Rod_0002_01"); };
  const int gold = zq_UserInfo::UserData()->m_nGold();
  int level = 0;
  for (const auto& [trouble, button] : std::initializer_list<std::pair<const char*, const char*>>{
           {"once silent ReqSynthetic", "m_BtnSynth"}, {"once close ReqUpgradeRod", "m_BtnLvUp"}}) {
    // The order must be given before the tap, as it applies to the request that the tap sends.
    server::Order(server, trouble);
    ASSERT_TRUE(drive::Tap(Part(button))) << trouble;
    ++level;
    ASSERT_TRUE(drive::Until([&] { return rod()->UpgLv == level; })) << trouble;
    ASSERT_TRUE(drive::Until([] { return !View_Masks::IsLock(); })) << trouble;
    // Checked again after the mask is gone: a repeated request that was carried out twice would
    // have raised the level by 2.
    EXPECT_EQ(level, rod()->UpgLv) << trouble;
  }
  EXPECT_LT(zq_UserInfo::UserData()->m_nGold(), gold);
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// No answer comes, not even to the second request: what he has paid for isn't offered again.
TEST_F(GearOnABadLine, LooksAsItIsOnceTheGameKnows) {
  ASSERT_NO_FATAL_FAILURE(Open());
  const auto loseAnswers = [this](const char* request) {
    // Each order loses one answer, so two are needed: for the request and for its repetition.
    for (int i = 0; i < 2; ++i) server::Order(server, std::string("once silent ") + request);
  };
  // Waits until the label is both active and has the text, and looks for it in the uppermost popup
  // each time.
  const auto shows = [](const char* label, const char* text) {
    return drive::Until([&] { return Part(label)->active() && Part(label)->Get<Label>()->text() == text; });
  };
  EXPECT_FALSE(Part("m_UpgradeLv")->active());
  loseAnswers("ReqSynthetic");
  ASSERT_TRUE(drive::Tap(Part("m_BtnSynth")));
  EXPECT_TRUE(shows("m_UpgradeLv", "1"));
  // The price at level 1, kept to see that the page shows another one at level 2.
  const std::string price = Part("m_LvUpNeedMon")->Get<Label>()->text();
  drive::Run(1);
  loseAnswers("ReqUpgradeRod");
  ASSERT_TRUE(drive::Tap(Part("m_BtnLvUp")));
  EXPECT_TRUE(shows("m_UpgradeLv", "2"));
  EXPECT_NE(price, Part("m_LvUpNeedMon")->Get<Label>()->text());

  // From here on Part searches this page, or whatever opens above it.
  ViewTiny_NewLLInfo::Instance()->Open(StoreItem::CreateStoreItemData("Bait_0002_01"), false);
  drive::Run(1);
  loseAnswers("ReqBuyEquip");
  for (const char* button : {"m_BtnBuyItem", "m_btnBuy"}) {
    ASSERT_TRUE(drive::Tap(Part(button))) << button;
    drive::Run(1);
  }
  // The save has no Bait_0002_01, so all 20 come from this purchase; counted twice, it would show
  // more.
  EXPECT_TRUE(shows("m_EquipNum", "x20"));
}

}  // namespace
}  // namespace game
