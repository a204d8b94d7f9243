/*
 * Lets the icons for events and gifts come and go with what they lead to. Each frame Follow() asks
 * the derived class whether it is wanted, while the red dot is renewed on its own, at creation and
 * whenever RedDotCtr fires. A tap goes to the derived Enter(), which opens the matching window.
 */
#include "hub/icons/HubIcons.h"

#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(HubIcon, IBaseIcon)
REGISTER(IconReward, HubIcon)
REGISTER(IconActivity, IconReward)
REGISTER(IconWellfare, HubIcon)
REGISTER(ChallengeIcon, IBaseIcon)

namespace {

constexpr MainUIType kEvents = MainUIType::REWARD, kGifts = MainUIType::WELDARE;

}  // namespace

void HubIcon::OnCreated() {
  btn_FirstPay->onClick = {this, &HubIcon::Enter};
  ActivityDataManager::RedDotCtr += {this, &HubIcon::ShowNews};
  ShowNews();
}

void HubIcon::ShowNews() { m_RedDot->active(HasNews()); }

void HubIcon::Follow(bool isNew) {
  constexpr int firstLevelAtTheWater = 8;
  // At level 7 the icon stays hidden while IsInGame() holds, whatever there is to see; elsewhere
  // the level does not matter.
  const bool isEarly = UISceneManager::IsInGame() && zq_UserInfo::UserData()->m_nLevel() < firstLevelAtTheWater;
  const bool isWanted = !isEarly && IsWanted();
  // Show() and Hide() lay out the whole bar anew, so LateTick() calls them on a change alone. A
  // fresh showing forces one of them, as IsShow may be out of date.
  if (isNew || isWanted != IsShow) isWanted ? Show() : Hide();
}

bool IconReward::HasNews() const { return ActivityDataManager::WelfareAndRewardRodDot(kEvents); }

bool IconReward::IsWanted() const { return ActivityDataManager::isHaveActOpen(); }

void IconReward::Enter() { EventHub::Open(kEvents, WelfareRewardUIType::NULL_, "RewardIcon"); }

bool IconWellfare::HasNews() const { return ActivityDataManager::WelfareAndRewardRodDot(kGifts); }

bool IconWellfare::IsWanted() const { return ActivityDataManager::HasTabs(kGifts); }

void IconWellfare::Enter() { EventHub::Open(kGifts, WelfareRewardUIType::NULL_, "WelfareIcon"); }

}  // namespace game
