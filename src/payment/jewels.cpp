/*
 * Turns an entry of the jewel market into a payment message, and tells how often a product has
 * been bought. The product id links the two: TimesBought looks it up in a table of counters,
 * JewelMessage asks zq_ProductCollection for its index. BuyJewels pays only when JewelMessage has
 * returned a message.
 */
#include "payment/jewels.h"

#include <algorithm>
#include <array>

#include "core/Debugger.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/PayMall.h"
#include "payment/orders/HttpPayCtrl.h"
#include "payment/zq_ProductCollection.h"
#include "payment/zq_TPayMsg.h"
#include "player/zq_UserInfo.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/amounts.h"

namespace game {

namespace {

// By its names in the two stores.
struct ChargePoint {
  const char *ios, *android;
  // A pointer to a member, not to a number: the row stays constant while TimesBought applies it to
  // the current player's record.
  int ResCPBuyNum::* count;
};
constexpr std::array<ChargePoint, 6> kChargePoints{{{"ios_6_jewel", "Jewel_01_Android", &ResCPBuyNum::C1},
                                                    {"ios_30_jewel", "Jewel_02_Android", &ResCPBuyNum::C2},
                                                    {"ios_68_jewel", "Jewel_03_Android", &ResCPBuyNum::C3},
                                                    {"ios_128_jewel", "Jewel_04_Android", &ResCPBuyNum::C4},
                                                    {"ios_328_jewel", "Jewel_05_Android", &ResCPBuyNum::C5},
                                                    {"ios_648_jewel", "Jewel_06_Android", &ResCPBuyNum::C6}}};

}  // namespace

int ZqUtil::TimesBought(std::string_view productId) {
  const auto* point = std::ranges::find_if(
      kChargePoints, [&](const ChargePoint& one) { return productId == one.ios || productId == one.android; });
  if (point == kChargePoints.end()) {
    Debugger::LogError("无法识别的计费点");
    // An unknown product counts as bought once, so PayMallItem doesn't offer it as a first
    // purchase.
    return 1;
  }
  const Ptr<ResCPBuyNum>& bought = zq_UserInfo::UserData()->ChargePointBuyNum;
  return bought ? (*bought).*point->count : 0;
}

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
  // Goods whose r4 is 1 give the amount, and the last of them wins. With r4 1 and r3 60 beside r4
  // 0 and r3 30, m_nAddCash is 60.
  for (const Ptr<Goods>& goods : entry.m0) {
    if (goods->r4 == bought) message->m_nAddCash = goods->r3;
  }
  return message;
}

void ZqUtil::BuyJewels(const PayMallItemRes& entry) {
  if (const Ptr<zq_TPayMsg> message = JewelMessage(entry)) HttpPayCtrl::Instance->Pay(message);
}

}  // namespace game
