/*
 * Checks the gift entries of the store's configuration on objects built in the test itself. A list
 * of entries is turned into a lookup by product id, and the entry found there is then used to
 * count a purchase and to turn its reward configuration into a reward. The static helpers at the
 * end need no entry: they read an item id and a pair of dates.
 */
#include "data/zq_PropCommon.h"
#include "items/StoreItem.h"
#include "server/played.h"
#include "shop/zq_StoreGiftInfo.h"

namespace game {
namespace {

TEST_F(PlayedWindows, GiftEntriesTellWhatTheyGive) {
  const auto entry = [](const char* id, int price) {
    const auto gift = Ptr<zq_StoreGiftInfo>::New();
    gift->m_strProductId = id;
    gift->m_iCurrentPrice = price;
    return gift;
  };
  zq_NetConfig config;
  EXPECT_TRUE(config.DicGiftStoreInfo().empty());
  // NetConfig_1 comes twice, so three entries give two keys, and the later one, of price 7, wins.
  config.ListGiftStoreInfo = {entry("NetConfig_1", 5), entry("NetConfig_2", 6), entry("NetConfig_1", 7)};
  EXPECT_EQ(2U, config.DicGiftStoreInfo().size());
  const Ptr<zq_StoreGiftInfo> gift = config.DicGiftStoreInfo().at("NetConfig_1");
  EXPECT_EQ(7, gift->m_iCurrentPrice);
  EXPECT_EQ(0, gift->BuyCount());
  gift->BuyCount(gift->BuyCount() + 1);
  // Counted on the entry of price 7, read from the one of price 5: the count is not kept in the
  // entry object.
  EXPECT_EQ(1, config.ListGiftStoreInfo[0]->BuyCount());

  EXPECT_TRUE(gift->ListPropReward().empty());
  gift->m_listPropRewardConfig = {Ptr<RewardItemConfig>::New(RewardItemConfig{4, 3, 1, "Bait_0001_01", "", 2})};
  const RewardItem reward = *gift->ListPropReward().at(0);
  EXPECT_EQ(RewardType::EtcItem, reward.m_eRewardType);
  EXPECT_TRUE(reward.isDoubleFirst);

  const std::pair<const char*, std::optional<BagViewItemType>> items[] = {{"Sr_0001_01", BagViewItemType::Reel},
                                                                          {"D_Rod_0002_01", BagViewItemType::DebrisRod},
                                                                          {"Ie_gold_01", std::nullopt},
                                                                          {"", std::nullopt}};
  for (const auto& [id, kind] : items) {
    const Ptr<StoreItem> item = zq_StoreGiftInfo::ParseStoreItem(id);
    EXPECT_EQ(kind, item ? std::optional(item->m_viewItemType) : std::nullopt) << id;
  }
  EXPECT_TRUE(zq_StoreGiftInfo::IsInTime("2024-03-07", "2024-03-08"));
  // 2024-03-07 opens the window above and ends this one, which is already over.
  EXPECT_FALSE(zq_StoreGiftInfo::IsInTime("2024-03-01", "2024-03-07"));
  EXPECT_EQ("", zq_StoreGiftInfo::TimeLimitMinutes("2024-03-07"));
}

}  // namespace
}  // namespace game
