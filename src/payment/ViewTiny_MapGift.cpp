/*
 * Registers the popup with IView_Tiny, the window base that it extends.
 */
#include "payment/ViewTiny_MapGift.h"

#include "data/tables/ShopTables.h"
#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_MapGift, IView_Tiny)

void ViewTiny_MapGift::Show(const Ptr<zq_RewardsData>&) { NOT_BUILT(); }

}  // namespace game
