// A gift that is offered after a failed catch.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct zq_FailGiftItemData {
  std::string m_strItemIdx;
  int m_iUpGradeCnt = 0, m_iItemCnt = 0, m_typeProp = 0;
  FIELDS(zq_FailGiftItemData, m_strItemIdx, m_iUpGradeCnt, m_iItemCnt, m_typeProp)
};

struct zq_FailGiftData {
  int m_iOldPrice = 0, m_iNowPrice = 0;
  std::optional<std::vector<zq_FailGiftItemData>> m_listOfGiftData;
  FIELDS(zq_FailGiftData, m_iOldPrice, m_iNowPrice, m_listOfGiftData)
};

}  // namespace game
