// A gift pack that the server adds to the store.
#pragma once

#include "web/service/GiftRecords.h"

namespace game {

struct zq_StoreGiftInfo {
  std::string m_strTitle, m_strStartTime, m_strEndTime, m_strProductId, m_strPayCode, m_strTag;
  int m_iColor = 0, m_iIsRMB = 0, m_iIsBuyCountLimit = 0, m_iBuyTotalCount = 0;
  int m_iOriginalPrice = 0, m_iCurrentPrice = 0, m_iLevel = 0;
  std::optional<std::vector<Ptr<RewardItemConfig>>> m_listPropRewardConfig;
  FIELDS(zq_StoreGiftInfo, m_strTitle, m_strStartTime, m_strEndTime, m_strProductId, m_strPayCode, m_strTag, m_iColor,
         m_iIsRMB, m_iIsBuyCountLimit, m_iBuyTotalCount, m_iOriginalPrice, m_iCurrentPrice, m_iLevel,
         m_listPropRewardConfig)
};

}  // namespace game
