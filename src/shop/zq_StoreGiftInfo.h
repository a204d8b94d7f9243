// Gift packs that the server adds to the store.
#pragma once

#include "net/transport/records/ProgressRecords.h"
#include "web/service/GiftRecords.h"

namespace game {

struct StoreItem;

struct zq_StoreGiftInfo {
  using Configs = std::optional<std::vector<Ptr<RewardItemConfig>>>;

  std::string m_strTitle, m_strStartTime, m_strEndTime, m_strProductId, m_strPayCode, m_strTag;
  int m_iColor = 0, m_iIsRMB = 0, m_iIsBuyCountLimit = 0, m_iBuyTotalCount = 0;
  int m_iOriginalPrice = 0, m_iCurrentPrice = 0, m_iLevel = 0;
  Configs m_listPropRewardConfig;

  // How often it has been bought on this device.
  int BuyCount() const;
  void BuyCount(int count) const;
  std::vector<Ptr<RewardItem>> ListPropReward() const { return ParseReward(m_listPropRewardConfig); }

  static std::vector<Ptr<RewardItem>> ParseReward(const Configs& configs);
  // Of gear, bait and parts; none for anything else.
  static Ptr<StoreItem> ParseStoreItem(const std::string& propId);
  static bool IsPayCodeChannel();  // the store sells by codes of its own
  static bool IsInTime(std::string_view startTime, std::string_view endTime);
  static std::string TimeLimitMinutes(std::string_view endTime);  // what is left of it; empty when it is over

  FIELDS(zq_StoreGiftInfo, m_strTitle, m_strStartTime, m_strEndTime, m_strProductId, m_strPayCode, m_strTag, m_iColor,
         m_iIsRMB, m_iIsBuyCountLimit, m_iBuyTotalCount, m_iOriginalPrice, m_iCurrentPrice, m_iLevel,
         m_listPropRewardConfig)
};

struct zq_NetConfig {
  static zq_NetConfig& Instance();
  std::vector<Ptr<zq_StoreGiftInfo>> ListGiftStoreInfo;
  // By product; of several with one id the last counts.
  Map<std::string, Ptr<zq_StoreGiftInfo>> DicGiftStoreInfo() const;
};

}  // namespace game
