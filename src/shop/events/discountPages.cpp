#include "shop/events/discountPages.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "shop/DiscountData.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/discounts.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/toast/CommUIRem.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(DiscountPage, Component)
REGISTER(GaCha, DiscountPage)
REGISTER(LimitShop, DiscountPage)

void DiscountPage::OnShown() {
  m_event = Record();
  m_btnGo->onClick = {this, &DiscountPage::GoToStore};
  InitButton();
}

void DiscountPage::Tick() {
  const TimeSpan left = m_event ? m_event->EndTime - ToolTime::SerTimeNewest : TimeSpan();
  if (left.totalSeconds() <= 0) return;
  m_MapGifttime->text(
      LocalizationFishS::Get("_Discount_Time", {left.days(), left.hours(), left.minutes(), left.seconds()}));
}

void DiscountPage::GoToStore() {
  if (!m_event || m_event->EndTime < ToolTime::SerTimeNewest) return CommUIRem::ShowCommonMark("活动已过期");
  GoUtilS::RewardEvt(m_event->Name, "20-BuyGo", "");
  Go();
}

Ptr<DiscountActBase> GaCha::Record() const { return ActivityDataManager::boxDiacountData; }
void GaCha::Go() { ZqUtil::Zarn_BoxMark(); }

void GaCha::InitButton() {
  const std::vector<int> discounts = ZqUtil::GetBoxDisCount();
  const int best = std::min(100, *std::ranges::min_element(discounts));
  const std::string number = ZqUtil::DiscountNumber(best);
  const bool isExact = best % 10 == 0 || number.ends_with('%');
  m_LblGaCha->text(isExact ? number : std::to_string(best));  // tenths in Chinese
  ZqUtil::SetTextItalic(m_LblGaCha);
}

Ptr<DiscountActBase> LimitShop::Record() const { return ActivityDataManager::limitShopDiacountData; }
void LimitShop::Go() { ViewTiny_RandomStore::Instance()->Open(); }

}  // namespace game
