#include "events/framework/ViewTiny_WelfareMainUImanager.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_WelfareMainUImanager, IView_Tiny)

void ViewTiny_WelfareMainUImanager::Show(WelfareRewardUIType) { NOT_BUILT(); }

}  // namespace game
