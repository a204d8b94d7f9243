/*
 * Fills the grid with one copy of the template for each card on show, and returns the height for
 * the page around it.
 */
#include "payment/monthcards/MonthCardUICtr.h"

#include "engine/widgets.h"
#include "payment/monthcards/MonthCard.h"
#include "payment/monthcards/MonthCardUI.h"
#include "payment/orders/orders.h"

namespace game {

REGISTER(MonthCardUICtr, Component)

float MonthCardUICtr::Show() {
  constexpr float margins = 50, height = 300, withMoneyCard = 330;
  const std::vector<Ptr<MonthCardDay>> cards = MonthCard::OnShow();
  for (const Ptr<MonthCardDay>& card : cards) {
    const Ref<Node> cell = MonthCardObj->root->Copy(m_grid->node());
    cell->active(true);
    // Has to precede Init, which picks texts and buttons by it.
    cell->Get<MonthCardUI>()->isShop = isShop;
    cell->Get<MonthCardUI>()->Init(card);
  }
  m_grid->cell.y = ZqUtil::GetMoneyCardAmount() > 0 ? withMoneyCard : height;
  m_grid->Reposition();
  // Three cards need 3 * 300 + 50 = 950, or 1040 with the money card's taller cells.
  return static_cast<float>(cards.size()) * m_grid->cell.y + margins;
}

}  // namespace game
