/*
 * Fills a purchase message and notes prices in a table that all messages share. Either setter
 * registers the pair, but Register drops it until there is both an id and a price above 0.
 */
#include "payment/zq_TPayMsg.h"

#include "core/Debugger.h"
#include "engine/text.h"
#include "payment/zq_ProductCollection.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

Ptr<zq_TPayMsg> zq_TPayMsg::For(const std::string& productId, int price, std::string_view name) {
  const auto message = Ptr<zq_TPayMsg>::New();
  // The price is still 0 here, so nothing is registered yet. The price setter below does it: 600
  // goes in as 600.0, still in hundredths.
  message->m_strProductId(productId);
  message->m_nPayType = zq_ProductCollection::OutIdx(productId);
  message->m_iBuyRMB(price);
  message->m_strProductDesc = LocalizationFishS::Get(name);
  return message;
}

void zq_TPayMsg::Register(const std::string& productId, float price) {
  if (!productId.empty() && price > 0) WhatADic.Set(productId, price);
}

void zq_TPayMsg::m_strProductId(std::string id) {
  m_productId = std::move(id);
  Register(m_productId, static_cast<float>(m_rmb));
}

void zq_TPayMsg::m_iBuyRMB(int price) {
  m_rmb = price;
  Register(m_productId, static_cast<float>(m_rmb));
}

void zq_PayAttr::LogIt() const {
  Debugger::Log(Text::Format("PayInfo↓↓↓ \n productid:{0} \n idx:{1} \n price:{2} \n desc:{3} ",
                             {strProductId, index, price, productDescription}));
}

}  // namespace game
