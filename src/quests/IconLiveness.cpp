#include "quests/IconLiveness.h"

#include "engine/log.h"

namespace game {

void IconLiveness::SetLiveReward(int) { NOT_BUILT(); }

}  // namespace game
