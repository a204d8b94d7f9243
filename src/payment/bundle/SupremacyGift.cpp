/*
 * Presents the first item of the bundle with its model, discount, values and prices, and sells it
 * through the money card. Show has to come first, because the discount, the values and the
 * comparison are read from the m_giftInfo that it stores. A payment message or Renew leads to
 * SetBtnState, which ends the sale once GetCheap01 yields nothing.
 */
#include "payment/bundle/SupremacyGift.h"

#include <cmath>

#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "items/cells/ItemPrefab.h"
#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/page/ViewTiny_IconItemCompare.h"
#include "payment/GiftOnShow.h"
#include "payment/MoneyCardBar.h"
#include "payment/gifts.h"
#include "payment/zq_TPayMsg.h"
#include "shop/StoreRecords.h"
#include "shop/cells/PriceTag.h"
#include "shop/discounts.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/amounts.h"
#include "ui/text/builtIn.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(SupremacyGift, Component)

void SupremacyGift::Show(const Ptr<zq_GiftData1>& data) {
  m_giftInfo = data;
  // Show can run again on the same component. Removing the listener first keeps it registered
  // once, so a payment isn't handled twice.
  MessageCenter::RemoveMsgListener(MsgType::CallBack_Pay, {this, &SupremacyGift::HandleMessage});
  MessageCenter::AddMsgListener(MsgType::CallBack_Pay, {this, &SupremacyGift::HandleMessage});
  const zq_GiftData1::Item& item = data->items.at(0);
  show->ShowModels({{item.Id, item.Count, 0}});
  itemPrefab->Init(item.Id, item.Count, ItemShow::Bag, false, true, 0);
  ShowDiscount();
  ShowValues();
  m_lblOriginalPrice->Show(ZqUtil::DoPrice2Yuan(data->OriginalPrice), +StoreMoney::RealMoney);

  const auto message = zq_TPayMsg::For(data->GiftId, data->CurrentPrice, data->GiftId);
  moneyCard->Sell(message, m_btnBuy, m_lblNowPrice, {this, [this] {
                                                       GoUtilS::RewardEvt(eventName, "20-PayGo", "");
                                                       ZqUtil::RewardEvtName = eventName;
                                                     }});
}

void SupremacyGift::OnDestroyed() {
  MessageCenter::RemoveMsgListener(MsgType::CallBack_Pay, {this, &SupremacyGift::HandleMessage});
}

// In Chinese the part that is left, in tenths; elsewhere what is taken off.
void SupremacyGift::ShowDiscount() {
  constexpr float tenth = 0.1F;
  // The two tenths cancel out, which leaves the present price over the original: 600 against 3000
  // is about 0.2, shown as 2 in Chinese and given to DiscountNumber as 20 elsewhere. The original
  // price must not be 0.
  const float left =
      static_cast<float>(m_giftInfo->CurrentPrice) * tenth / (static_cast<float>(m_giftInfo->OriginalPrice) * tenth);
  m_lblOne->text(IsChinese() ? Text::Of(left * 10) : ZqUtil::DiscountNumber(static_cast<int>(std::lround(left * 100))));
}

// Of a rod or reel, at the level at which it comes.
void SupremacyGift::ShowValues() {
  const zq_GiftData1::Item& item = m_giftInfo->items.at(0);
  // Count serves as the level here, as it does in Compare. An item without a row for that level
  // has no bars and no button for details.
  const Ptr<zq_PropData> row = zq_GameData::GetLevelRow(item.Id, item.Count);
  bars->node()->active(static_cast<bool>(row));
  btn_EquipDetail->node()->active(static_cast<bool>(row));
  if (!row) return;
  bars->Show(GearValues(row, nullptr, nullptr, *StoreItem::CreateStoreItemData(item.Id)), LvUpType::Upgrade);
  btn_EquipDetail->onClick = {this, &SupremacyGift::Compare};
}

void SupremacyGift::Compare() {
  const auto offered = Ptr<Equip>::New();
  offered->ID = m_giftInfo->items.at(0).Id;
  offered->UpgLv = m_giftInfo->items.at(0).Count;
  ViewTiny_IconItemCompare::Instance()->Open(offered, {});
}

void SupremacyGift::SetBtnState() {
  // As long as the bundle can be had nothing changes, so a payment for something else leaves the
  // page alone. This class doesn't switch the effect and the prices on again.
  if (ZqUtil::GetCheap01()) return;
  moneyCard->Rest();
  m_BtnEffect->active(false);
  m_prices->active(false);
}

}  // namespace game
