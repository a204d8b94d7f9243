/*
 * Sets up the cell of a pack and starts its purchase. A mall entry given to Init marks a pack of
 * jewels: it decides how the price is written and what a press buys. Gold and energy go either
 * through a popup, by AskFirst, or straight to the server, by QuickBuy, which also sorts the reply
 * by its result. The buttons are optional, so Init sets up those that the template has.
 */
#include "shop/cells/StoreItemPrefab.h"

#include <algorithm>
#include <array>

#include "core/Debugger.h"
#include "core/MessageCenter.h"
#include "engine/widgets.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/jewels.h"
#include "player/zq_UserInfo.h"
#include "shop/ViewTiny_BuyLimit_MakeSure.h"
#include "shop/cells/PackCard.h"
#include "shop/cells/PriceTag.h"
#include "shop/purchases.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/amounts.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(StoreItemPrefab, Component)

namespace {

// How often each pack of jewels has been bought, by its names in the two stores.
struct ChargePoint {
  const char *ios, *android;
  // Points to the member that counts this pack, so one search by name also finds the counter.
  int ResCPBuyNum::* count;
};
constexpr std::array<ChargePoint, 6> kChargePoints{{{"ios_6_jewel", "Jewel_01_Android", &ResCPBuyNum::C1},
                                                    {"ios_30_jewel", "Jewel_02_Android", &ResCPBuyNum::C2},
                                                    {"ios_68_jewel", "Jewel_03_Android", &ResCPBuyNum::C3},
                                                    {"ios_128_jewel", "Jewel_04_Android", &ResCPBuyNum::C4},
                                                    {"ios_328_jewel", "Jewel_05_Android", &ResCPBuyNum::C5},
                                                    {"ios_648_jewel", "Jewel_06_Android", &ResCPBuyNum::C6}}};

// Places in a pack of jewels: after what is bought comes what the first purchase adds, then what each one adds.
constexpr std::size_t kFirstTime = 2, kAlways = 3;

}  // namespace

void StoreItemPrefab::Init(const Ptr<zq_Product>& product, const Ptr<PayMallItemRes>& Item) {
  _product = product;
  card->Show(*product);
  price->Show(Item ? ZqUtil::DoPrice2Yuan(product->price) : std::to_string(product->price), product->moneyType);
  if (Item) ShowJewels(*Item);

  if (btn_QuickBuy) {
    btn_QuickBuy->onClick = {this, [this] { QuickBuy(); }};
    // Where a template has both buttons, the plain one must not catch a press meant for the quick
    // one.
    if (btn_Buy) btn_Buy->Get<BoxCollider>()->enabled(false);
  }
  // Captures the entry and not the cell, so the purchase needs nothing of the cell.
  if (btn_QuickBuyJewel && Item) btn_QuickBuyJewel->onClick = [Item] { ZqUtil::BuyJewels(*Item); };
  if (btn_Buy) btn_Buy->onClick = {this, [this, Item] { AskFirst(Item); }};
}

void StoreItemPrefab::ShowJewels(const PayMallItemRes& entry) {
  card->ShowExtra(entry.m0.size() >= kAlways ? entry.m0[kAlways - 1]->r3 : 0);
  const auto* point = std::ranges::find_if(
      kChargePoints, [&](const ChargePoint& one) { return entry.m4 == one.ios || entry.m4 == one.android; });
  // A name that is in neither store's column ends here, before the first purchase is looked at.
  if (point == kChargePoints.end()) return Debugger::LogError("无法识别的计费点");
  const Ptr<ResCPBuyNum>& bought = zq_UserInfo::UserData()->ChargePointBuyNum;
  // `->` binds tighter than `.*`, so this reads the counter of the pack just found from the
  // player's record. No record at all counts as not bought yet.
  const bool isFirst = !bought || (*bought).*point->count <= 0;
  if (isFirst && entry.m0.size() >= kFirstTime) card->ShowDoubled();
}

void StoreItemPrefab::AskFirst(const Ptr<PayMallItemRes>& entry) {
  // No entry means a pack that is not paid through the mall, so the popup sells it.
  if (!entry) return ViewTiny_BuyLimit_MakeSure::Instance()->Open(*_product);
  if (!ZqUtil::RewardEvtName.empty()) GoUtilS::RewardEvt(ZqUtil::RewardEvtName, "30-PayPrice", entry->m4);
  ZqUtil::BuyJewels(*entry);
}

void StoreItemPrefab::QuickBuy() {
  // The name is worked out now and kept by value, so the reply can be handled without the cell.
  ZqUtil::BuyLimitProduct(_product->shopID, [name = NameOfPurchase(*_product)](const StructBuyLimitProduct& reply) {
    // Another result, or a shortage of some other currency, passes without effect here.
    if (reply.state == +StoreResult::Pack) {
      MessageCenter::SendMessage(MsgType::Buy, {KeyType::GoldAEnergy, Any(reply.equip)});
    } else if (reply.state == +StoreResult::TooPoor && reply.moneyType == +StoreMoney::Jewel) {
      ZqUtil::RewardEvtEnterName = name;
      ZqUtil::Zarn_JewelMark(false, [] { GoUtilS::RewardEvt("RandomStore", "10-Show", ""); });
    } else if (reply.state == +StoreResult::TooPoor && reply.moneyType == +StoreMoney::Gold) {
      ZqUtil::Zarn_GoldMark(false);
    }
  });
}

}  // namespace game
