/*
 * Drives the tab of the first-payment gift from the shared firstPayData. It subscribes to the
 * data's changes when created and unsubscribes when destroyed, so that no change reaches a dead
 * tab. Without that data the tab is off.
 */
#include "payment/firstpay/FirstPay.h"

#include "data/tables/ShopTables.h"
#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "payment/firstpay/FirstPayGift.h"
#include "payment/firstpay/FirstPayPackData.h"
#include "payment/gifts.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(FristPayIconCtr, WelfareRewardIconBase)

bool FristPayIconCtr::IsOn() const {
  const Ptr<FirstPayPackData>& gift = ActivityDataManager::firstPayData;
  return gift && gift->Data && ZqUtil::IsBoolDisPlayGift(gift->Data->m_ID);
}

void FristPayIconCtr::OnCreated() {
  WelfareRewardIconBase::OnCreated();
  const Ptr<FirstPayPackData>& gift = ActivityDataManager::firstPayData;
  if (!gift) return;
  gift->DataChange += {this, &FristPayIconCtr::SetReceiveNum};
  // DataChange tells only of later changes, so the present state is passed on by hand once.
  SetReceiveNum(gift->State(), gift->RechargeNum());
}

void FristPayIconCtr::OnDestroyed() {
  if (const Ptr<FirstPayPackData>& gift = ActivityDataManager::firstPayData) {
    gift->DataChange -= {this, &FristPayIconCtr::SetReceiveNum};
  }
  WelfareRewardIconBase::OnDestroyed();
}

void FristPayIconCtr::SetReceiveNum(std::optional<int> state, int rechargeNum) {
  constexpr int earned = 2;
  // A state without a value never equals 2, so it counts as nothing to receive, as does a recharge
  // number of 0.
  WelfareRewardIconBase::SetReceiveNum(state == earned && rechargeNum > 0);
}

// Needs firstPayData to be there, which IsOn also demands.
void FristPayIconCtr::CreateUI() { UIObj->Below<FirstPayGift>()->Init(ActivityDataManager::firstPayData->Data); }

}  // namespace game
