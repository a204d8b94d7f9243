/*
 * Shows how long a discount event still lasts and leads to the store while it runs. Show stores
 * the event and wires the button, so GoToStore can rely on having one; Tick may come earlier and
 * checks for it. Each kind of page supplies its own way to the store in Go.
 */
#include "shop/events/discountPages.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "events/framework/Commondata_Act.h"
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

void DiscountPage::Show(const Ptr<DiscountActBase>& event) {
  m_event = event;
  m_btnGo->onClick = {this, &DiscountPage::GoToStore};
}

void DiscountPage::Tick() {
  const TimeSpan left = m_event ? m_event->data->overtime - ToolTime::SerTimeNewest : TimeSpan();
  if (left.totalSeconds() <= 0) return m_MapGifttime->text(LocalizationFishS::Get("活动已过期"));
  m_MapGifttime->text(
      LocalizationFishS::Get("_Discount_Time", {left.days(), left.hours(), left.minutes(), left.seconds()}));
}

void DiscountPage::GoToStore() {
  // Asked again at the click, as the event may have ended while the page was open.
  if (!m_event->Runs()) return CommUIRem::ShowCommonMark("活动已过期");
  GoUtilS::RewardEvt(m_event->Name(), "20-BuyGo", "");
  Go();
}

void GaCha::Go() { ZqUtil::Zarn_BoxMark(); }

void GaCha::Show(const Ptr<DiscountActBase>& event) {
  DiscountPage::Show(event);
  const std::vector<int> discounts = event->Discounts();
  // The lowest percentage is the best offer, since it is what remains to be paid. The list needs
  // at least one entry; values above 100 are shown as the full price.
  const int best = std::min(100, *std::ranges::min_element(discounts));
  const std::string number = ZqUtil::DiscountNumber(best);
  // In Chinese 80 reads "8", but 85 would lose its 5 and is therefore written as "85". Elsewhere
  // "15%" is exact already.
  const bool isExact = best % 10 == 0 || number.ends_with('%');
  m_LblGaCha->text(isExact ? number : std::to_string(best));  // tenths in Chinese
  ZqUtil::SetTextItalic(m_LblGaCha);
}

void LimitShop::Go() { ViewTiny_RandomStore::Instance()->Open(); }

}  // namespace game
