#include "events/season/ViewTiny_SeasonTheoryBuy.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_SeasonTheoryBuy, IView_Tiny)

void ViewTiny_SeasonTheoryBuy::BuyToCtrl() { NOT_BUILT(); }

}  // namespace game
