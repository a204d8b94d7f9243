// Buys the smallest pack of jewels by taps alone, up to where the store asks for the money.
#pragma once

#include "engine/testing.h"
#include "payment/ViewTiny_BuyJewel_MakeSure.h"
#include "payment/firstpay/ViewTiny_FirstPay.h"
#include "shop/ViewTiny_RandomStore.h"
#include "ui/window/UI_ViewPool.h"

namespace game::paying {

inline bool BuyJewels() {
  if (!SingleView<ViewTiny_RandomStore>::IsLifeOn(true)) ViewTiny_RandomStore::Instance()->Open();
  const Ref<Node> packs = SingleView<ViewTiny_RandomStore>::Living()->node()->FindDeep("grid_JewelProduct");
  // The server lists them. As long as it may be at work the question's time mustn't run out.
  if (!drive::Until([packs] { return !packs->children().empty(); })) return false;
  drive::Run(2);
  SingleView<ViewTiny_RandomStore>::Living()->LocateStore(StoreType::JewelStore);
  drive::Run(1);
  if (SingleView<ViewTiny_FirstPay>::IsLifeOn(true)) drive::Back();  // the offer after a first purchase
  drive::Run(1);
  if (!drive::Tap(packs->Child(0)->FindDeep("btn_Buy"))) return false;
  drive::Run(1);
  const Ref<ViewTiny_BuyJewel_MakeSure> question = SingleView<ViewTiny_BuyJewel_MakeSure>::Living();
  const bool isTapped = question && drive::Tap(question->node()->FindDeep("btn_Buy"));
  drive::Run(0.6F);
  return isTapped;
}

}  // namespace game::paying
