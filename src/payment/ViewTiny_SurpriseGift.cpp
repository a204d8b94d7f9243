/*
 * Registers the popup with IView_Tiny, the window base that it extends.
 */
#include "payment/ViewTiny_SurpriseGift.h"

#include "data/tables/ShopTables.h"
#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_SurpriseGift, IView_Tiny)

void ViewTiny_SurpriseGift::Show(const Ptr<zq_RewardsData>&) { NOT_BUILT(); }

}  // namespace game
