/*
 * Supplies two tabs of the gift hub and the checks that tell whether either has news. The calendar
 * follows the sign event, the present follows the red dot event, and both pass the result to
 * SetReceiveNum. The present comes from PreStart, and the tab keeps its own pointer to it.
 */
#include "events/calendar/signTabs.h"

#include "boot/PreStart.h"
#include "data/tables/ShopTables.h"
#include "engine/widgets.h"
#include "events/calendar/FreeGift1.h"
#include "events/calendar/SignLandDayUI.h"
#include "events/calendar/SignLandManager.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/activities.h"
#include "payment/gifts.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(NewThrityDaySign, WelfareRewardIconBase)
REGISTER(FreeGiftIconCtr, WelfareRewardIconBase)

namespace {

constexpr int kDays = 30;

// A missing gift is simply not ready; otherwise it must be on display and the player's level must
// have reached the gift's.
bool IsReady(const Ptr<zq_RewardsData>& gift) {
  return gift && ZqUtil::IsBoolDisPlayGift(gift->m_ID) &&
         zq_UserInfo::UserData()->m_nLevel() >= ZqUtil::GetReceiveLv(gift);
}

// The state is read when the function is called, not when these file-level objects are built.
const TabNews calendar{WelfareRewardUIType::THRITY_DAY_SIGN, [] { return AllowAddSign::CanSign(); }};
const TabNews present{WelfareRewardUIType::FREE_GIFT, [] { return IsReady(PreStart::Instance->m_rewardData); }};

}  // namespace

// --- The calendar

bool NewThrityDaySign::IsOn() const { return ZqUtil::GetSignID(kDays) != 0; }

void NewThrityDaySign::OnCreated() {
  WelfareRewardIconBase::OnCreated();
  AllowAddSign::SignEvent += {this, &NewThrityDaySign::SetReceiveNum};
  // The event tells of changes, so the first value is set by hand.
  SetReceiveNum(AllowAddSign::CanSign());
}

void NewThrityDaySign::CreateUI() { UIObj->Get<NewPlayerSign>()->Show(ZqUtil::GetSignID(kDays)); }

// --- The present

void FreeGiftIconCtr::OnCreated() {
  PreStart::Instance->GetFreeGift();
  m_rewardData = PreStart::Instance->m_rewardData;
  // IsOn and Title read the gift and its level, so both are filled before the base class sets up
  // the tab.
  if (m_rewardData) lv = ZqUtil::GetReceiveLv(m_rewardData);
  WelfareRewardIconBase::OnCreated();
  ActivityDataManager::RedDotCtr += {this, &FreeGiftIconCtr::ShowNews};
  ShowNews();
}

void FreeGiftIconCtr::ShowNews() { SetReceiveNum(IsReady(m_rewardData)); }

std::string FreeGiftIconCtr::Title() const { return LocalizationFishS::Get("Grade_giftbag", {lv}); }

void FreeGiftIconCtr::CreateUI() { UIObj->Get<FreeGift1>()->Show(m_rewardData, lv); }

}  // namespace game
