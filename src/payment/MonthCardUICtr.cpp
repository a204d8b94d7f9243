/*
 * Lists the month cards of the game data in the store, each in a cell copied from one template.
 * The list's Show makes the cells and hands each its card, and the cell fills in its own texts,
 * price and button.
 */
#include "payment/MonthCardUICtr.h"

#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "shop/cells/PriceTag.h"
#include "shop/purchases.h"
#include "ui/button/ClickDad.h"
#include "ui/text/amounts.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(MonthCardUICtr, Component)
REGISTER(MonthCardItem, Component)

float MonthCardUICtr::Show() {
  constexpr float margins = 50;
  // Cells are only added here, so the grid should be empty before the call.
  for (const Ptr<MonthCardData>& card : zq_GameData::m_ListMonthCardData) {
    const Ref<Node> cell = tpl_Card->root->Copy(grid->node());
    cell->active(true);
    cell->Get<MonthCardItem>()->Show(*card);
  }
  grid->Reposition();
  // Counts one row for each card: 3 cards in cells 200 high need 650.
  return static_cast<float>(zq_GameData::m_ListMonthCardData.size()) * grid->cell.y + margins;
}

void MonthCardItem::Show(const MonthCardData& card) {
  ZqUtil::SetText(lbl_Name, "_MonthCard_Days", true, {card.Day});
  lbl_Now->text(std::to_string(card.Jewel));
  lbl_Daily1->text(std::to_string(card.Num1));
  lbl_Daily2->text(std::to_string(card.Num2));
  // The price goes in as hundredths, so an RMB of 30 is passed as 3000.
  price->Show(ZqUtil::DoPrice2Yuan(card.RMB * 100), +StoreMoney::RealMoney);
  btn_Buy->onClick = [] { ZqUtil::BuyForMoney(); };
}

}  // namespace game
