/*
 * Shows the current level gift as an icon, either ready to take or with the level it needs, and
 * hides it when there is none. OnShown feeds SetFreeGift from PreStart, and a tap opens the gift's
 * tab.
 */
#include "events/calendar/IconFreeGift.h"

#include "boot/PreStart.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "debug/AutoRobotCtrl.h"
#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(IconFreeGift, IBaseIcon)

void IconFreeGift::OnStarted() {
  Get<ClickDad>()->onClick = [] { EventHub::Open(WelfareRewardUIType::FREE_GIFT, "FreeGiftIcon"); };
}

void IconFreeGift::OnShown() {
  if (!AutoRobotCtrl::Switch_ConFight) SetFreeGift(PreStart::Instance->m_rewardData, PreStart::Instance->Lv);
}

void IconFreeGift::SetFreeGift(const Ptr<zq_RewardsData>& gift, int lv) {
  const bool isOpen = zq_GameData::CanOpenFun("aqua") && ActivityDataManager::HasTab(WelfareRewardUIType::FREE_GIFT);
  // Hidden as well while the function is locked or the tab is missing, since a tap would have
  // nothing to open.
  if (!gift || !isOpen) return Hide();
  // The level itself suffices: with lv 10, level 10 is ready and level 9 sees the title with the
  // 10 in it.
  const bool isReady = zq_UserInfo::UserData()->m_nLevel() >= lv;
  ZqUtil::SetText(m_freeGiftLbl, isReady ? "_CanReward" : "Grade_giftbag", true, {lv});
  m_freeGift->sprite = isReady ? "FreeGiftOpen" : "BtnGift01Normal";
  m_giftEffect->active(isReady);
  Show();
}

}  // namespace game
