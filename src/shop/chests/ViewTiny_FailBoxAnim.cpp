/*
 * Opens a golden chest for show and then offers golden chests to buy. OnCreated fills in the
 * prices once and wires the buttons, In starts the animation, and BoxAnimEnd reveals the offer
 * when the clip is over. Each button takes this window out before it goes on to what comes next.
 */
#include "shop/chests/ViewTiny_FailBoxAnim.h"

#include "engine/widgets.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "shop/chests/OpeningChest.h"
#include "shop/chests/ViewTiny_BuyBox_MakeSure.h"
#include "shop/chests/chests.h"
#include "shop/discounts.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(ViewTiny_FailBoxAnim, IView_Tiny)

namespace {

// Places in the store as ChestOffer::At reads them: 0 gives kind 1 ten times, 1 gives it once.
constexpr int kTen = 0, kOne = 1;  // golden chests

void ShowPrice(int index, const Ref<Label>& price, const Ref<Node>& discount, const Ref<Label>& full) {
  const ChestOffer offer = ChestOffer::At(index);
  const int percent = ZqUtil::ChestEventPercent(offer), fullPrice = ZqUtil::ChestPrice(offer);
  ZqUtil::SetTextShadow(price, std::to_string(Discounted(fullPrice, percent)));
  full->text(std::to_string(fullPrice));
  // At 100 percent nothing is taken off, so the mark of a discount is hidden.
  discount->active(percent != 100);
}

}  // namespace

void ViewTiny_FailBoxAnim::OnCreated() {
  IView_Tiny::OnCreated();
  ShowPrice(kOne, lbl_BuyOnePrice, go_DisCountOne, lbl_DisCountOne);
  ShowPrice(kTen, lbl_BuytenPrice, go_DisCountTen, lbl_DisCountTen);
  const auto after = [this](void (*then)()) {
    return ClickDad::VoidDelegate{this, [this, then] {
                                    // Read before Out, so the top bar gets the depth that this
                                    // window had while open.
                                    const int depth = mPanel->depth();
                                    Out();
                                    // Where jewels can be bought.
                                    ViewInner_CommTops::Instance()->SetPanelDepth(false, depth);
                                    then();
                                  }};
  };
  btn_Buyone->onClick = after([] { ViewTiny_BuyBox_MakeSure::Instance()->Show(kOne); });
  btn_Buyten->onClick = after([] { ViewTiny_BuyBox_MakeSure::Instance()->Show(kTen); });
  btn_ShowMore->onClick = after([] { ZqUtil::Zarn_BoxMark(); });
}

void ViewTiny_FailBoxAnim::In() {
  IView_Tiny::In();
  start(BoxAnimEnd());
}

Routine ViewTiny_FailBoxAnim::BoxAnimEnd() {
  co_await Seconds(chest->Open(ChestType::GoldBox_Store));
  go_Offer->active(true);
}

}  // namespace game
