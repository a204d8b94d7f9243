// The base of records that write themselves as members of a JSON node and read themselves from it.
#pragma once

#include "core/JSONObject.h"

namespace game {

enum class TradeResultState { NotEnoughGold = -3, NotEnoughJewel = -2, NotEnoughBag = -1, Code_TradeSuccess = 100 };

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
  bool IsCodeFail() const { return TradeCode() != static_cast<int>(TradeResultState::Code_TradeSuccess); }
};

}  // namespace game
