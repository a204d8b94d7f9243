/*
 * Ties the tab to GetCheap01: it is on exactly while that yields a bundle. CreateUI asks again
 * instead of relying on an earlier IsOn, and leaves the page unfilled if the bundle has gone in
 * between.
 */
#include "payment/bundle/SupremacyGiftIconCtr.h"

#include "data/tables/ShopTables.h"
#include "engine/widgets.h"
#include "payment/bundle/SupremacyGift.h"
#include "payment/gifts.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(SupremacyGiftIconCtr, WelfareRewardIconBase)

bool SupremacyGiftIconCtr::IsOn() const { return static_cast<bool>(ZqUtil::GetCheap01()); }

void SupremacyGiftIconCtr::CreateUI() {
  if (const Ptr<zq_GiftData1> pack = ZqUtil::GetCheap01()) UIObj->Below<SupremacyGift>()->Show(pack);
}

}  // namespace game
