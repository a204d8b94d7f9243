/*
 * Lists the equipment that can be ordered in the market and runs the cell of each item, from price
 * to finished order. The panel picks the items by their market rows and rebuilds the list when the
 * event opens or closes. A cell binds its row and buttons once, then counts down on each tick and
 * opens the reward window at the end. The order itself lies in the user data and is shared by all
 * cells, so a cell's `isMaking` is only a copy that JudgeMaking must renew after a change.
 */
#include "items/market/DecompositionEquip_BuyPanel.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "core/ToolTime.h"
#include "data/Equip.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/activities.h"
#include "items/StoreItem.h"
#include "items/market/MarketItem.h"
#include "items/market/MarketOrder.h"
#include "items/market/ViewTiny_DecomBuyEquip_MakeSure.h"
#include "items/market/ViewTiny_DecompositionReward.h"
#include "payment/GiftSave.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(DecompositionEquip_BuyPanel, MarketPanel)
REGISTER(DecompositionEquipItem_Buy, MarketCell)

namespace {

// Days are folded into the hours: 1 day, 2 hours, 3 minutes and 4 seconds give 26:03:04.
std::string Clock(TimeSpan left) {
  return Text::Format("{0:00}:{1:00}:{2:00}", {left.days() * 24 + left.hours(), left.minutes(), left.seconds()});
}

// Counts by the server's time, not the device's, and turns negative once the end has passed.
TimeSpan LeftUntil(DateTime end) { return end - ToolTime::SerTimeNewest; }

}  // namespace

void DecompositionEquip_BuyPanel::OnCreated() {
  // Set before the base class starts, because Lists reads it to decide on event items.
  isOpenActivity = ZqUtil::IsDecomActivityOpen();
  MarketPanel::OnCreated();
}

bool DecompositionEquip_BuyPanel::Lists(const StoreItem& item) const {
  return std::ranges::any_of(zq_GameData::m_listMarketData, [&](const Ptr<MarketData>& row) {
    // Market rows carry the ID of the debris: an item X belongs to the row D_X.
    if (row->EquipID != "D_" + item.m_strPropID) return false;
    // What has been ordered in an event stays after it.
    return row->IsShow == MarketData::Always ||
           (row->IsShow == MarketData::InEvent && (isOpenActivity || MarketOrder::IsOf(row->EquipID)));
  });
}

void DecompositionEquip_BuyPanel::FixedTick() {
  const bool isOpen = ZqUtil::IsDecomActivityOpen();
  // The exchange stores the new state and returns the old one, so the list is rebuilt only on the
  // tick where the event opens or closes.
  if (std::exchange(isOpenActivity, isOpen) != isOpen) RefreshUI();
}

void DecompositionEquipItem_Buy::Initialize(const Ptr<StoreItem>& data) {
  MarketCell::Initialize(data);
  item->Show(*data, true);
  // The row is read unchecked from here on. Lists admits only items that have one, and JudgeMaking
  // needs it, so it is called last.
  _marketData = MarketOrder::RowOf(data->m_strPropID);
  lbl_Price->text(std::to_string(_marketData->CostCount));
  btn_Buy->onClick = {this, [this] { SingleView<ViewTiny_DecomBuyEquip_MakeSure>::Instance()->Initialize(*mainData); }};
  btn_GetRewardNow->onClick = {this, &DecompositionEquipItem_Buy::GetRewardNow};
  JudgeMaking();
}

void DecompositionEquipItem_Buy::JudgeMaking() {
  const Ptr<DecompositionEquipSave>& order = zq_UserInfo::UserData()->DecomBuyEquip;
  // An order for another item leaves this cell on sale. While this one is being made, both the buy
  // and the event widgets are hidden.
  isMaking = order && order->State == MarketOrder::Making && order->ItemId == _marketData->EquipID;
  widget_Buy->node()->active(!isMaking);
  widget_Making->node()->active(isMaking);
  widget_Activity->node()->active(!isMaking && _marketData->IsShow == MarketData::InEvent);
}

void DecompositionEquipItem_Buy::Tick() {
  const Ptr<ActivityItemData> event =
      _marketData->IsShow == MarketData::InEvent ? ZqUtil::DecomActivityData() : nullptr;
  if (event) lbl_ActivityTime->text(Clock(LeftUntil(event->overtime)));
  // `isMaking` may be older than the order, so IsOpen is asked before the order is read.
  if (!isMaking || !MarketOrder::IsOpen()) return;
  const TimeSpan left = LeftUntil(ToolTime::StringToDate(zq_UserInfo::UserData()->DecomBuyEquip->EndTime));
  if (left.totalSeconds() > 0) {
    lbl_CoolingTime->text(Clock(left));
    // Started minutes count in full: 61 seconds left cost 2, and the last second still costs 1.
    lbl_GetRewardPrice->text(std::to_string(static_cast<int>(std::ceil(left.totalMinutes()))));
    return;
  }
  // Cleared first, or each further tick would open the reward window again. The window gets
  // JudgeMaking as its action, which sets the widgets anew from the order.
  isMaking = false;
  SingleView<ViewTiny_DecompositionReward>::Instance()->Initialize({this, &DecompositionEquipItem_Buy::JudgeMaking});
}

void DecompositionEquipItem_Buy::GetRewardNow() { MarketOrder::TakeNow(); }

}  // namespace game
