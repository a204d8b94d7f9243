/*
 * Fills in a gift pack's title, prices and contents, and counts down the time left for it. Show
 * must come before the first Tick, which compares the end it stores with the server's time.
 */
#include "payment/places/PlaceGift.h"

#include "core/ToolTime.h"
#include "data/tables/ShopTables.h"
#include "engine/widgets.h"
#include "payment/GiftOnShow.h"
#include "payment/MoneyCardBar.h"
#include "payment/zq_TPayMsg.h"
#include "shop/StoreRecords.h"
#include "shop/cells/PriceTag.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/amounts.h"
#include "ui/text/labels.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(PlaceGift, Component)

void PlaceGift::Show(const zq_RewardsData& row, DateTime end, const char* name) {
  m_end = end;
  m_lblTitle->key(row.m_ID);
  m_lblOriginalPrice->Show(ZqUtil::DoPrice2Yuan(row.m_OldPrice), +StoreMoney::RealMoney);
  show->Show(row.m_arrItem);
  // The click comes later, so the id is copied, while the name is kept as a pointer and must
  // outlive the window.
  moneyCard->Sell(zq_TPayMsg::For(row.m_ID, row.m_NowPrice, row.m_ID), m_btnBuy, price, [name, id = row.m_ID] {
    ZqUtil::RewardEvtName = name;
    GoUtilS::RewardEvt(name, "20-PayGo", id);
  });
}

void PlaceGift::Tick() {
  const TimeSpan left = m_end - ToolTime::SerTimeNewest;
  // Nothing remembers that the time was up, so the receiver must bear repeated calls.
  if (left.ticks() <= 0) return over();
  ZqUtil::SetText(m_MapGifttime, "_TimeCountDown", true,
                  {left.hours() + 24 * left.days(), left.minutes(), left.seconds()});
}

}  // namespace game
