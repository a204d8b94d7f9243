// What the SDKs of carriers and some stores want to hear at their start and of each product, and the answer of one.
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

ENUM(PayItemType_SanWang, PAY_ONE, PAY_4Yuan, PAY_8Yuan, PAY_15Yuan, PAY_20Yuan, PAY_30Yuan, PAY_ZunXiang,
     PAY_GIFT_FailChest_15Yuan, PAY_GIFT_FailChest_20Yuan, PAY_GIFT_TyrantGift_6Yuan)

class PayBaseParam {
 public:
  using Params = std::vector<Any>;  // an empty one is null to the SDK

  PayBaseParam();
  virtual ~PayBaseParam() = default;
  // None where the SDK takes none.
  virtual Params GetInitParam() const { return {}; }
  virtual Params GetPayParam(PayItemType_SanWang) const { return {}; }
  // The product's code; empty when it has none.
  virtual std::string GetOrderID(PayItemType_SanWang) const { return ""; }

  std::string m_strGameName, m_strCompanyName, m_strCompanyPhone;
};

class CMParam : public PayBaseParam {
 public:
  Params GetInitParam() const override;
  Params GetPayParam(PayItemType_SanWang kind) const override;
  std::string GetOrderID(PayItemType_SanWang kind) const override;
};

class TelComParam : public PayBaseParam {
 public:
  bool m_Descrpition = false;  // whether the SDK hears it
  Params GetPayParam(PayItemType_SanWang kind) const override;
  std::string GetOrderID(PayItemType_SanWang kind) const override;
};

class OppoParam : public PayBaseParam {
 public:
  Params GetPayParam(PayItemType_SanWang kind) const override;
  std::string GetOrderID(PayItemType_SanWang kind) const override;
};

class QiHooParam : public PayBaseParam {};

struct MmbillingPayResponse {
  int leftDay = 0;
  std::string orderId, payCode, tradeId;
  int orderType = 0;
  FIELDS(MmbillingPayResponse, leftDay, orderId, payCode, tradeId, orderType)

  void unmashall(const std::string& json);  // what is missing is empty; so is all of an unreadable text
};

}  // namespace game
