#include "payment/jewels.h"

#include "core/Debugger.h"
#include "payment/HttpPayCtrl.h"
#include "payment/PayMall.h"
#include "payment/zq_ProductCollection.h"
#include "payment/zq_TPayMsg.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/amounts.h"

namespace game {

Ptr<zq_TPayMsg> ZqUtil::JewelMessage(const PayMallItemRes& entry) {
  const int index = zq_ProductCollection::OutIdx(entry.m4);
  if (index < 0) {
    Debugger::LogError("解析计费idx错误.");
    ViewTiny_CommonPrompt::InstantiateSimple("_PayError_Request");
    return nullptr;
  }
  const auto message = Ptr<zq_TPayMsg>::New();
  message->m_strProductId(entry.m4);
  message->m_nPayType = index;
  message->m_iBuyRMB(entry.m1);
  message->m_strProductDesc = DoPrice2Yuan(entry.m1) + LocalizationFishS::Get("MallDiamond");
  constexpr int bought = 1;
  for (const Ptr<Goods>& goods : entry.m0) {
    if (goods->r4 == bought) message->m_nAddCash = goods->r3;
  }
  return message;
}

void ZqUtil::BuyJewels(const PayMallItemRes& entry) {
  if (const Ptr<zq_TPayMsg> message = JewelMessage(entry)) HttpPayCtrl::Instance->Pay(message);
}

}  // namespace game
