#include "events/framework/ViewTiny_RewardMainUImanager.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_RewardMainUImanager, IView_Tiny)

void ViewTiny_RewardMainUImanager::Show(WelfareRewardUIType) { NOT_BUILT(); }
void ViewTiny_RewardMainUImanager::IsShowActivityBg(bool) { NOT_BUILT(); }

}  // namespace game
