/*
 * Shows a hot product or a pack, sends its id to the server when the player agrees, and acts on
 * the answer. OpenHot and Open both leave the id and the name of the purchase behind, which
 * BuyProduct and OnAnswered use later. Depending on the reply the window just closes, sends coins
 * flying, or hands over to the message about missing money.
 */
#include "shop/ViewTiny_BuyLimit_MakeSure.h"

#include "boot/PreStart.h"
#include "core/MessageCenter.h"
#include "engine/widgets.h"
#include "hub/topbar/flyingRewards.h"
#include "items/cells/ItemPrefab.h"
#include "player/zq_UserInfo.h"
#include "shop/cells/DiscountBadge.h"
#include "shop/cells/PackCard.h"
#include "shop/cells/PriceTag.h"
#include "shop/cells/ProductPrefab.h"
#include "shop/discounts.h"
#include "shop/purchases.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/text/amounts.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewTiny_BuyLimit_MakeSure, IView_Tiny)

void ViewTiny_BuyLimit_MakeSure::OnCreated() {
  IView_Tiny::OnCreated();
  btn_Buy->onClick = {this, [this] {
                        // The lesson's mark goes before the purchase is sent.
                        if (Tut_Switch::sm_bTutLimitTheShop) PreStart::Instance->CommonMarkDestroy(false);
                        BuyProduct();
                      }};
  MessageCenter::AddMsgListener(MsgType::CallBack_Pay, {this, &ViewTiny_BuyLimit_MakeSure::HandleMessage});
}

void ViewTiny_BuyLimit_MakeSure::OnDestroyed() {
  // Names the same message and method as OnCreated, so that no listener is left behind for a
  // window that is gone.
  MessageCenter::RemoveMsgListener(MsgType::CallBack_Pay, {this, &ViewTiny_BuyLimit_MakeSure::HandleMessage});
}

void ViewTiny_BuyLimit_MakeSure::HandleMessage(KeyValuesUpdate) { Close(); }

void ViewTiny_BuyLimit_MakeSure::In() {
  IView_Tiny::In();
  if (Tut_Switch::sm_bTutLimitTheShop) Tut_Switch::TutLimitTheShop();
}

void ViewTiny_BuyLimit_MakeSure::OpenHot(const Ptr<zq_Product>& product) {
  _shopId = product->shopID;
  buyname = "BuyHotSaleItem_NotEnughJewel";
  HotProduct->active(true);
  item->Init(product->itemID, product->count, ItemShow::Bag, true, true, 0);
  // Kept so that Renew can work out discount and cost again while the window is open; it has to be
  // set before the first Renew.
  m_hot = product;
  Renew();
  IView_Tiny::Open();
}

// The event that lowers the price may end while he thinks about it.
void ViewTiny_BuyLimit_MakeSure::Renew() {
  // Packs have no discount to follow.
  if (!m_hot) return;
  spr_Discount->Show(ProductPrefab::Percent(*m_hot));
  price->Show(ZqUtil::StoreFontChangeFomat(ProductPrefab::Cost(*m_hot)), m_hot->moneyType);
  // Comes after Show, since it changes the price tag that Show has just filled.
  if (ProductPrefab::IsPresent(*m_hot)) price->ShowFree();
}

void ViewTiny_BuyLimit_MakeSure::Open(const zq_Product& product) {
  _shopId = product.shopID;
  buyname = NameOfPurchase(product);
  NormalProduct->node()->active(true);
  NormalProduct->Show(product);
  price->Show(std::to_string(product.price), product.moneyType);
  IView_Tiny::Open();
}

void ViewTiny_BuyLimit_MakeSure::BuyProduct() {
  ZqUtil::BuyLimitProduct(_shopId, {this, &ViewTiny_BuyLimit_MakeSure::OnAnswered});
}

void ViewTiny_BuyLimit_MakeSure::OnAnswered(const StructBuyLimitProduct& reply) {
  const SaveData_User& player = *zq_UserInfo::UserData();
  // A state that isn't listed here leaves the window as it is.
  switch (static_cast<StoreResult>(reply.state)) {
    case StoreResult::TooPoor:
      if (reply.moneyType == +StoreMoney::Jewel) {
        Close();
        // In this case property is the price: at 500 with 320 jewels in hand, 180 are reported as
        // missing. The first argument is -1 for jewels and -2 for gold.
        ZqUtil::DoBuyError(-1, reply.property - player.m_nCash(), buyname,
                           [] { GoUtilS::RewardEvt("RandomStore", "10-Show", ""); });
      } else if (reply.moneyType == +StoreMoney::Gold) {
        Close();
        ZqUtil::DoBuyError(-2, reply.property - player.m_nGold());
      }
      break;
    case StoreResult::Pack: {
      constexpr int coins = 6;
      ZqUtil::PlayCurrencyAnim(mGo->parent(), coins, reply.equip->ID);  // which stays
      Out();
      break;
    }
    // Bought or gone, there is nothing more to ask.
    case StoreResult::HotProduct:
    case StoreResult::Gone:
      Close();
  }
}

}  // namespace game
