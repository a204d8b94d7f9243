// Gear on a line that is cut, or that loses an answer: the player gets what he asked for, once.
#include "data/Equip.h"
#include "engine/system/files.h"
#include "fishing/FishingScene.h"
#include "items/StoreItem.h"
#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"

namespace game {
namespace {

TEST_F(StartedGame, GearIsMadeAndUpgradedThoughTheLineIsCut) {
  const std::string player = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(player, R"({"PlayData": {"CastingCnt": 14, "CatchCnt": 13, "IsSkipTut": 1, "MaxPlaceIdx": 1},
    "Base": {"Exp": 2000, "Level": 8, "Gold": 5000}, "HaveItems": [{"ID": "Rod_0001_01", "UpgLv": 1}, {"ID": "Sr_0001_01", "UpgLv": 1},
    {"ID": "Rod_0002_01", "Count": 40}, {"ID": "Line_0001_01", "Count": 20}, {"ID": "Bait_0001_01", "Count": 20}]})");
  server::Order(server, "player " + player);
  ASSERT_TRUE(Start());
  const auto rod = [] { return zq_UserInfo::Instance().GetStoredProp("Rod_0002_01"); };
  const int gold = zq_UserInfo::UserData()->m_nGold();
  ViewTiny_NewBagItemInfo::Instance()->Open(StoreItem::CreateStoreItemData("Rod_0002_01"), false, true);
  drive::Run(1);
  int level = 0;
  for (const auto& [trouble, button] : std::initializer_list<std::pair<const char*, const char*>>{
           {"once silent ReqSynthetic", "m_BtnSynth"}, {"once close ReqUpgradeRod", "m_BtnLvUp"}}) {
    server::Order(server, trouble);
    const Ref<Node> page = SingleView<ViewTiny_NewBagItemInfo>::Living()->node();
    ASSERT_TRUE(drive::Tap(page->FindDeep(button))) << trouble;
    ++level;
    ASSERT_TRUE(drive::Until([&] { return rod()->UpgLv == level; })) << trouble;
    ASSERT_TRUE(drive::Until([] { return !View_Masks::IsLock(); })) << trouble;
    EXPECT_EQ(level, rod()->UpgLv) << trouble;
  }
  EXPECT_LT(zq_UserInfo::UserData()->m_nGold(), gold);
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
