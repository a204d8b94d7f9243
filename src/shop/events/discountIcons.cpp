#include "shop/events/discountIcons.h"

#include "core/ToolTime.h"
#include "engine/device.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/ViewTiny_RewardMainUImanager.h"
#include "shop/DiscountData.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(DiscountIcon, WelfareRewardIconBase)
REGISTER(GaChaIconCtr, DiscountIcon)
REGISTER(LimitShopIconCtr, DiscountIcon)

void DiscountIcon::OnCreated() {
  WelfareRewardIconBase::OnCreated();
  MessageCenter::AddMsgListener(MsgType::GetData, {this, &DiscountIcon::HandleMessage});
  RefreshUI();
}

void DiscountIcon::OnDestroyed() {
  MessageCenter::RemoveMsgListener(MsgType::GetData, {this, &DiscountIcon::HandleMessage});
  Follow(nullptr);
}

void DiscountIcon::HandleMessage(KeyValuesUpdate message) {
  if (message.Key == KeyType::ActivityInfo) RefreshUI();
}

// One subscription, to the present event.
void DiscountIcon::Follow(const Ptr<DiscountActBase>& event) {
  if (data) data->RedDotCtr -= {this, &DiscountIcon::SetReceiveNum};
  data = event;
  if (data) data->RedDotCtr += {this, &DiscountIcon::SetReceiveNum};
}

void DiscountIcon::RefreshUI() {
  const Ptr<DiscountActBase> event = Record();
  const bool runs = event && event->EndTime > ToolTime::SerTimeNewest;
  Follow(runs ? event : nullptr);
  node()->active(runs);
  if (!runs) return;
  type = event->UIType;
  eventName = event->Name;
  SetReceiveNum(event->IsNew());
}

void DiscountIcon::SetReceiveNum(bool show) { m_CanReceiveObj->active(show); }

void DiscountIcon::ShowCtr() {
  if (data) data->Seen();
  if (const auto hub = SingleView<ViewTiny_RewardMainUImanager>::Living()) hub->IsShowActivityBg(false);
  WelfareRewardIconBase::ShowCtr();
}

Ptr<DiscountActBase> GaChaIconCtr::Record() const { return ActivityDataManager::boxDiacountData; }
Ptr<DiscountActBase> LimitShopIconCtr::Record() const { return ActivityDataManager::limitShopDiacountData; }

void LimitShopIconCtr::ShowCtr() {
  constexpr int often = 2;  // the assistant has told of it often enough
  Preferences::Set("LimitShopTipNum", often);
  DiscountIcon::ShowCtr();
}

}  // namespace game
