/*
 * Hands the event to the discount page once the tab's content is created; the tab for hot products
 * also saves that its tip needs no more showing, then opens like the other.
 */
#include "shop/events/discountIcons.h"

#include "engine/device.h"
#include "engine/widgets.h"
#include "shop/DiscountData.h"
#include "shop/events/discountPages.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(GaChaIconCtr, WelfareRewardIconBase)
REGISTER(LimitShopIconCtr, GaChaIconCtr)

void GaChaIconCtr::CreateUI() { UIObj->Get<DiscountPage>()->Show(data.As<DiscountActBase>()); }

void LimitShopIconCtr::ShowCtr() {
  constexpr int often = 2;  // the assistant has told of it often enough
  Preferences::Set("LimitShopTipNum", often);
  GaChaIconCtr::ShowCtr();
}

}  // namespace game
