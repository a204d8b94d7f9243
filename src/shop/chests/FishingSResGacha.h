// What a draw from a chest came to, as records of draws keep it. Chests of the store answer with a ResBuyChest.
#pragma once

#include <string>

#include "core/StandardDataBase.h"
#include "engine/fields.h"

namespace game {

struct FishingSResGacha : StandardDataBase {
  static constexpr int ReturnCode_Fail_DB = -1, ReturnCode_Fail_NotEnough_Gold = -2,
                       ReturnCode_Fail_NotEnough_Cash = -3, ReturnCode_Fail_NotEnough_GachaTicket = -4,
                       ReturnCode_Fail_NotEnough_GachaGoldTicket = -5, ReturnCode_Fail_NotEnough_GachaCashTicket = -6,
                       ReturnCode_Fail_NotEnough_ChestNum = -7;

  int m_iReturnCode = 0;
  int m_iCashNew = 0, m_iGold = 0, m_iGachaTicket = 0;  // what the player has now
  std::int64_t m_nItemUID = 0;
  std::string m_strItemID;
  int m_iItemUpgrade = 0, m_iItemCount = 0;
  std::string m_strItemAttr;
  int m_iGachaGoldTicket = 0, m_iGachaCashTicket = 0, m_iAddGoldNew = 0, m_iAddCash = 0;
  std::string m_strAction;
  int m_iAddItemCountNew = 0;

  void DataSetFromJson(JSONObject json) override;
  void DataToJsonNew(JSONObject json) const override;
  int TradeCode() const override { return m_iReturnCode; }
  FIELDS(FishingSResGacha, m_iReturnCode, m_iCashNew, m_iGold, m_iGachaTicket, m_nItemUID, m_strItemID, m_iItemUpgrade,
         m_iItemCount, m_strItemAttr, m_iGachaGoldTicket, m_iGachaCashTicket, m_iAddGoldNew, m_iAddCash, m_strAction,
         m_iAddItemCountNew)
};

}  // namespace game
