// The base of records that write themselves as members of a JSON node and read themselves from it.
#pragma once

#include "core/JSONObject.h"

namespace game {

enum class TradeResultState { NotEnoughGold = -3, NotEnoughJewel = -2, NotEnoughBag = -1, Code_TradeSuccess = 100 };

// The same codes as plain numbers, and the names of trades.
struct StandardMsg {
  static constexpr int Well = 1, Code_TradeSuccess = 100, Code_NotEnoughGold = -3, Code_NotEnoughJewel = -2,
                       Code_NotEnoughSlot = -1;
  static constexpr const char* Evt_Trade_BuyItem = "buyItem";
  static constexpr const char* Evt_Trade_RapairItem = "repairItem";
  static constexpr const char* Evt_Trade_BaptizeItem = "baptizeItem";
  static constexpr const char* Evt_Trade_NotBaptizeItem = "NotbaptizeItem";
  static constexpr const char* Evt_Trade_UpgradeItem = "upgradeItem";
  static constexpr const char* Evt_Trade_ExtensionBag = "extensionBag";
  static constexpr const char* Evt_Trade_RefreshDaily = "refreshDaily";
  static constexpr const char* Evt_Trade_BuyPlace = "buyPlace";
};

class StandardDataBase {
 public:
  virtual ~StandardDataBase() = default;

  virtual void DataSetFromJson(JSONObject json) = 0;
  virtual void DataToJsonNew(JSONObject json) const = 0;
  // Reads the keys under which older versions saved.
  virtual void CompatibleHistoryJson(JSONObject) {}
  // What the server made of the request, for records of a reply.
  virtual int TradeCode() const { return 0; }

  bool IsCodeEqual(int code) const { return TradeCode() == code; }
  // Never for a full bag: -1 also stands for other failures.
  bool IsCodeEqual(TradeResultState state) const {
    return state != TradeResultState::NotEnoughBag && IsCodeEqual(static_cast<int>(state));
  }
  bool IsCodeFail() const { return TradeCode() != static_cast<int>(TradeResultState::Code_TradeSuccess); }
};

}  // namespace game
