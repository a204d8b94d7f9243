/*
 * Looks the bundle up on each opening and closes at once if there is none. Otherwise the showing
 * is reported under the gift's own event name before the gift is filled.
 */
#include "payment/bundle/ViewTiny_Cheap01.h"

#include "data/tables/ShopTables.h"
#include "payment/bundle/SupremacyGift.h"
#include "payment/gifts.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewTiny_Cheap01, IView_Tiny)

void ViewTiny_Cheap01::In() {
  IView_Tiny::In();
  const Ptr<zq_GiftData1> pack = ZqUtil::GetCheap01();
  if (!pack) return Out();  // it has been sold meanwhile
  GoUtilS::RewardEvt(gift->eventName, "10-Show", "");
  gift->Show(pack);
}

}  // namespace game
