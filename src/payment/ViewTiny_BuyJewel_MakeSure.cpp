/*
 * Confirms the purchase of a jewel pack. Open makes the payment message from the item, fills the
 * card and hands message, button and price to the money card, which does the selling. A
 * CallBack_Pay message closes the window, whichever purchase it is about.
 */
#include "payment/ViewTiny_BuyJewel_MakeSure.h"

#include "core/MessageCenter.h"
#include "engine/widgets.h"
#include "payment/MoneyCardBar.h"
#include "payment/jewels.h"
#include "payment/zq_TPayMsg.h"
#include "shop/cells/PackCard.h"
#include "shop/cells/PriceTag.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewTiny_BuyJewel_MakeSure, IView_Tiny)

void ViewTiny_BuyJewel_MakeSure::OnCreated() {
  IView_Tiny::OnCreated();
  MessageCenter::AddMsgListener(MsgType::CallBack_Pay, {this, &ViewTiny_BuyJewel_MakeSure::HandleMessage});
}

void ViewTiny_BuyJewel_MakeSure::OnDestroyed() {
  MessageCenter::RemoveMsgListener(MsgType::CallBack_Pay, {this, &ViewTiny_BuyJewel_MakeSure::HandleMessage});
}

void ViewTiny_BuyJewel_MakeSure::HandleMessage(KeyValuesUpdate) { Close(); }

void ViewTiny_BuyJewel_MakeSure::Open(const zq_Product& product, const Ptr<PayMallItemRes>& item) {
  const Ptr<zq_TPayMsg> message = ZqUtil::JewelMessage(*item);
  if (!message) return Suicide();
  pack->Show(product);
  pack->ShowJewels(*item);
  // The product id is copied into the callback, which may run long after the caller's item is
  // gone.
  moneyCard->Sell(message, btn_Buy, price, [id = item->m4] {
    if (!ZqUtil::RewardEvtName.empty()) GoUtilS::RewardEvt(ZqUtil::RewardEvtName, "40-PaySure", id);
  });
  IView_Tiny::Open();
}

}  // namespace game
