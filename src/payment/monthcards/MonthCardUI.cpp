/*
 * Draws one card's cell and wires its buttons. Init stores the card, fills in what stays fixed and
 * subscribes to MonthCard::act; Draw works out what depends on the card's state, and runs again on
 * that event, when the cell is shown, and after buying or receiving. Set isShop before Init, which
 * already draws with it.
 */
#include "payment/monthcards/MonthCardUI.h"

#include "data/tables/ShopTables.h"
#include "engine/widgets.h"
#include "hub/topbar/flyingRewards.h"
#include "payment/GiftSave.h"
#include "payment/MoneyCardBar.h"
#include "payment/monthcards/MonthCard.h"
#include "payment/zq_TPayMsg.h"
#include "platform/Till.h"
#include "shop/cells/PriceTag.h"
#include "ui/button/ClickDad.h"
#include "ui/text/amounts.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(MonthCardUI, Component)

void MonthCardUI::Init(const Ptr<MonthCardDay>& card) {
  constexpr int forAMonth = 1001001;
  _Card = card;
  const MonthCardData& data = *card->CardData;
  ZqUtil::SetText(m_Received, isShop ? "AlreadyBuy" : "Btn_Got");
  m_CardName->text(card->Name);
  m_BuyTitle->active(data.Jewel != 0);
  m_BuyReward->text(std::to_string(data.Jewel));
  m_DayReward->text(std::to_string(data.Num1));
  m_DayReward2->text(std::to_string(data.Num2));
  m_BgTex->sprite = card->CardId == forAMonth ? "card_gold" : "card";
  m_BtnReceive->onClick = {this, [this] { _Card->BtnReceive({this, &MonthCardUI::SetActive}); }};
  MonthCard::act += {this, &MonthCardUI::Draw};
  Draw();
}

// Another panel may have changed it.
void MonthCardUI::OnShown() {
  // The cell may be shown before Init has given it a card, and Draw reads _Card unchecked.
  if (_Card) Draw();
}

void MonthCardUI::SetActive(const MonthCardDay&, int state) {
  constexpr int jewels = 6;
  Draw();
  if (state == 1) ZqUtil::PlayCurrencyAnim(node(), jewels, "Ie_jewel_01");
}

void MonthCardUI::Draw() {
  constexpr int week = 7;
  const MonthCardData& data = *_Card->CardData;
  const MonthCardInfo& info = *_Card->CardInfo();
  const bool isActive = info.Buy != 0, isTaken = info.Receive != 0, isWeek = data.Day == week;
  // A renewable card is sold at once in the store, but in a hub only after today's reward is
  // taken. So an active card there shows first the receive button, then the buy button.
  const bool isRenewed = _Card->IsRenewable() && (isShop || isTaken), isSold = !isActive || isRenewed;
  // An active card shows the days left, another its full length: of 30 days with 12 left it says
  // 12.
  ZqUtil::SetText(m_CardTime, data.Day != 0 ? "MonthCard_T1" : "MonthCard_T2", true,
                  {isActive ? info.OddDay : data.Day});
  m_CardTime->node()->active(isActive || data.Day == 0);
  m_HotObj->active(isWeek);
  m_LblFreeUseExplain->node()->active(isWeek && info.Buyed == 0 && !isActive);
  ZqUtil::SetText(m_LblFreeUseExplain, "WeekCardFreeExplain", true, {Till::PriceText(data.RMB)});
  m_RenewObj->active(isRenewed);
  m_BtnBuy->node()->active(isSold);
  moneyCard->node()->active(isSold);
  if (isSold) {
    moneyCard->Sell(_Card->Message(), m_BtnBuy, price,
                    {this, [this] { _Card->Buying({this, &MonthCardUI::SetActive}); }});
  }
  m_BtnReceive->node()->active(!isShop && isActive && !isTaken);
  // Together with the two conditions above, exactly one of buying, receiving and "received" is
  // visible in each state.
  m_ReceivedObj->active(isActive && !isRenewed && (isShop || isTaken));
}

}  // namespace game
