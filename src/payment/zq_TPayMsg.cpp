#include "payment/zq_TPayMsg.h"

#include "core/Debugger.h"
#include "engine/text.h"

namespace game {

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
