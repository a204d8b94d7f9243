#include "shop/cells/StoreItemPrefab.h"

#include "core/MessageCenter.h"
#include "engine/widgets.h"
#include "payment/ViewTiny_BuyJewel_MakeSure.h"
#include "payment/jewels.h"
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

void StoreItemPrefab::Init(const Ptr<zq_Product>& product, const Ptr<PayMallItemRes>& Item) {
  _product = product;
  card->Show(*product);
  price->Show(Item ? ZqUtil::DoPrice2Yuan(product->price) : std::to_string(product->price), product->moneyType);
  if (Item) card->ShowJewels(*Item);

  if (btn_QuickBuy) {
    btn_QuickBuy->onClick = {this, [this] { QuickBuy(); }};
    if (btn_Buy) btn_Buy->Get<BoxCollider>()->enabled(false);
  }
  if (btn_QuickBuyJewel && Item) btn_QuickBuyJewel->onClick = [Item] { ZqUtil::BuyJewels(*Item); };
  if (btn_Buy) btn_Buy->onClick = {this, [this, Item] { AskFirst(Item); }};
}

void StoreItemPrefab::AskFirst(const Ptr<PayMallItemRes>& entry) {
  if (!entry) return ViewTiny_BuyLimit_MakeSure::Instance()->Open(*_product);
  if (!ZqUtil::RewardEvtName.empty()) GoUtilS::RewardEvt(ZqUtil::RewardEvtName, "30-PayPrice", entry->m4);
  SingleView<ViewTiny_BuyJewel_MakeSure>::Instance()->Open(*_product, entry);
}

void StoreItemPrefab::QuickBuy() {
  ZqUtil::BuyLimitProduct(_product->shopID, [name = NameOfPurchase(*_product)](const StructBuyLimitProduct& reply) {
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
