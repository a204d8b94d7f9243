#include "hub/icons/HubIcons.h"

#include "boot/PreStart.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/ViewTiny_RewardMainUImanager.h"
#include "events/framework/ViewTiny_WelfareMainUImanager.h"
#include "payment/gifts.h"
#include "player/zq_UserInfo.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(HubIcon, IBaseIcon)
REGISTER(IconReward, HubIcon)
REGISTER(IconActivity, IconReward)
REGISTER(IconWellfare, HubIcon)
REGISTER(ChallengeIcon, IBaseIcon)

namespace {

template <class Window>
void Open(const char* visit) {
  ZqUtil::RewardEvtEnterName = visit;
  if (const Ref<IView_Tiny> window = OpenWindows::Wanted(ClassNameOf(typeid(Window)))) {
    window.As<Window>()->Show(WelfareRewardUIType::NULL_);
  }
}

}  // namespace

void HubIcon::OnCreated() {
  btn_FirstPay->onClick = {this, &HubIcon::Enter};
  ActivityDataManager::RedDotCtr += {this, &HubIcon::ShowNews};
  ShowNews();
}

void HubIcon::ShowNews() { m_RedDot->active(HasNews()); }

void HubIcon::Follow(bool isNew) {
  constexpr int firstLevelAtTheWater = 8;
  const bool isEarly = UISceneManager::IsInGame() && zq_UserInfo::UserData()->m_nLevel() < firstLevelAtTheWater;
  const bool isWanted = !isEarly && IsWanted();
  if (isNew || isWanted != IsShow) isWanted ? Show() : Hide();
}

bool IconReward::HasNews() const { return ActivityDataManager::WelfareAndRewardRodDot(MainUIType::REWARD); }

bool IconReward::IsWanted() const {
  using Events = ActivityDataManager;
  return Events::rechargeFeedbackData || Events::sinReChargeData || Events::cumReChargeData || Events::jewelSignData ||
         ZqUtil::IsBoolDisPlayGift("first_pay") || ZqUtil::GetCheap01() || PreStart::Instance->m_rewardData;
}

void IconReward::Enter() { Open<ViewTiny_RewardMainUImanager>("RewardIcon"); }

bool IconActivity::IsWanted() const { return ActivityDataManager::isHaveActOpen; }

bool IconWellfare::HasNews() const { return ActivityDataManager::WelfareAndRewardRodDot(MainUIType::WELDARE); }

void IconWellfare::Enter() { Open<ViewTiny_WelfareMainUImanager>("WelfareIcon"); }

}  // namespace game
