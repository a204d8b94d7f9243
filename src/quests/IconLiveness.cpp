#include "quests/IconLiveness.h"

#include "engine/log.h"

namespace game {

REGISTER(IconLiveness, IBaseIcon)

void IconLiveness::SetLiveReward(int) { NOT_BUILT(); }

}  // namespace game
