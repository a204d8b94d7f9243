/*
 * Fills the renewal window from the card's data and opens it. Its button passes the card a
 * callback, which starts Leave; that waits for the reward window to go, then shows a short message
 * and closes this window.
 */
#include "payment/monthcards/ViewTiny_MCardRenew.h"

#include "boot/PreStart.h"
#include "data/tables/ShopTables.h"
#include "engine/widgets.h"
#include "payment/GiftSave.h"
#include "payment/monthcards/MonthCard.h"
#include "platform/Till.h"
#include "shop/StoreRecords.h"
#include "shop/cells/PriceTag.h"
#include "ui/button/ClickDad.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/amounts.h"
#include "ui/text/labels.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_MCardRenew, IView_Tiny)

namespace {

// When he has seen what came with it: after this window the next popup may open. He may have closed it before.
Routine Leave(Ref<ViewTiny_MCardRenew> window) {
  while (SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true)) co_await NextFrame();
  // The message comes in any case; only the closing depends on the window being there.
  CommUIRem::ShowCommonMark("_MCard_Renewed");
  if (window) window->Close();
}

}  // namespace

void ViewTiny_MCardRenew::Show(const Ptr<MonthCardDay>& card) {
  const MonthCardData& data = *card->CardData;
  ZqUtil::SetText(m_Lbl2, "_MCard_EndsSoon", true, {card->CardInfo()->OddDay});
  // Names the saving, not the price: 3000 against a sale price of 2500 gives 500.
  ZqUtil::SetText(m_Lbl4, "_MCard_Cheaper", true, {Till::PriceText(data.RMB - data.RMBSale)});
  ZqUtil::SetText(m_Lbl5, "_MCard_Before", true, {Till::PriceText(data.RMB)});
  price->Show(ZqUtil::DoPrice2Yuan(data.RMBSale), +StoreMoney::RealMoney);
  // Holds a Ref and runs the routine through PreStart instead of on this window, so Leave must
  // test the Ref after its wait.
  const auto bought = [window = Ref<ViewTiny_MCardRenew>(this)](const MonthCardDay&, int) {
    PreStart::GoCoroutine(Leave(window));
  };
  m_BtnBuy->onClick = [card, bought] { card->BtnBuy(bought); };
  Open();
}

}  // namespace game
