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

constexpr int kTen = 0, kOne = 1;  // golden chests

void ShowPrice(int index, const Ref<Label>& price, const Ref<Node>& discount, const Ref<Label>& full) {
  const ChestOffer offer = ChestOffer::At(index);
  const int percent = ZqUtil::ChestEventPercent(offer), fullPrice = ZqUtil::ChestPrice(offer);
  ZqUtil::SetTextShadow(price, std::to_string(Discounted(fullPrice, percent)));
  full->text(std::to_string(fullPrice));
  discount->active(percent != 100);
}

void Above(int depth) {
  if (const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance()) bar->SetPanelDepth(false, depth);
}

}  // namespace

void ViewTiny_FailBoxAnim::OnCreated() {
  IView_Tiny::OnCreated();
  ShowPrice(kOne, lbl_BuyOnePrice, go_DisCountOne, lbl_DisCountOne);
  ShowPrice(kTen, lbl_BuytenPrice, go_DisCountTen, lbl_DisCountTen);
  const auto after = [this](void (*then)()) {
    return ClickDad::VoidDelegate{this, [this, then] {
                                    const int depth = mPanel->depth();
                                    Out();
                                    Above(depth);  // where jewels can be bought
                                    then();
                                  }};
  };
  btn_Buyone->onClick = after([] { ViewTiny_BuyBox_MakeSure::Instance()->Show(kOne); });
  btn_Buyten->onClick = after([] { ViewTiny_BuyBox_MakeSure::Instance()->Show(kTen); });
  btn_ShowMore->onClick = after([] { ZqUtil::Zarn_BoxMark(); });
}

// The bar at the top lies below it.
void ViewTiny_FailBoxAnim::In() {
  IView_Tiny::In();
  m_barDepth = ViewInner_CommTops::Instance()->GetPanel()->depth();
  Above(0);
  start(BoxAnimEnd());
}

void ViewTiny_FailBoxAnim::Out() {
  Above(m_barDepth - 1);
  IView_Tiny::Out();
}

Routine ViewTiny_FailBoxAnim::BoxAnimEnd() {
  co_await Seconds(chest->Open(ChestType::GoldBox_Store));
  go_Offer->active(true);
}

}  // namespace game
