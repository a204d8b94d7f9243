// What a window sells for real money. It fills one and hands it to HttpPayCtrl::Pay, which makes the order of it.
#pragma once

#include <string>
#include <string_view>

#include "engine/values.h"

namespace game {
using namespace engine;

enum class PayType_Online : int;

class zq_TPayMsg {
 public:
  // One of this product, at its full price and with its name in the player's language.
  static Ptr<zq_TPayMsg> For(const std::string& productId, int price, std::string_view name);

  const std::string& m_strProductId() const { return m_productId; }
  void m_strProductId(std::string id);
  int m_iBuyRMB() const { return m_rmb; }  // in hundredths
  void m_iBuyRMB(int price);

  int m_nPayType = 0;  // zq_ProductCollection::OutIdx of the product
  std::string m_strProductDesc;
  int m_nAddCash = 0;  // the jewels in it

  // The last price of each product, whoever sold it.
  static inline Map<std::string, float> WhatADic;
  static void Register(const std::string& productId, float price);

 private:
  std::string m_productId;
  int m_rmb = 0;
};

// An order, as the package's store gets it.
struct zq_PayAttr {
  std::string strOrderId, strProductId;
  int price = 0;   // in hundredths; what the money card doesn't pay
  int amount = 1;  // how many are bought
  int m_nAddCash = 0;
  std::string productDescription, productTitle = "购买";
  int index = 0;
  PayType_Online ePayType{};
  int moneyCard = 0;  // as PreStart::MoneyCardPay was when it was made
  void LogIt() const;
};

}  // namespace game
