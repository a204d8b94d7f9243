/*
 * Opens the gift's page on a click and checks again on each LateTick whether the icon should be
 * seen.
 */
#include "payment/firstpay/IconFirstPay.h"

#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "events/framework/EventHub.h"
#include "payment/GiftSave.h"
#include "payment/gifts.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(IconFirstPay, IBaseIcon)

void IconFirstPay::OnCreated() {
  Get<ClickDad>()->onClick = [] { EventHub::Open(WelfareRewardUIType::FRIST_PAY, "FirstPayIcon"); };
}

void IconFirstPay::OnShown() {
  Hide();
  SetData();
}

void IconFirstPay::SetData() {
  if (!isShow) return;
  // Nothing here sets the flag back to true, so a gift once found taken or closed hides the icon
  // for good.
  if (!ZqUtil::IsBoolDisPlayGift("first_pay")) isShow = false;
  const bool isWanted = isShow && IsWanted();
  if (isWanted != IsShow) isWanted ? Show() : Hide();
}

// The pack of a new place comes first.
bool IconFirstPay::IsWanted() const {
  if (!zq_GameData::CanOpenFun("aqua") || !MapSInfo::IsOceanWater()) return false;
  const int place = ScenePlace::LastEnterStageIdx;
  const Ptr<MapGifts> gift = zq_UserInfo::m_dicMapSpaGift.value(std::to_string(place));
  // In the game the icon gives way while the place's own pack is in state 0, except at place 1.
  return !UISceneManager::IsInGame() || place == 1 || !gift || gift->State != 0;
}

}  // namespace game
