#include "events/competitive/RankChangeTip.h"

#include "engine/log.h"

namespace game {

REGISTER(RankChangeTip, Component)

void RankChangeTip::Init(int, int) { NOT_BUILT(); }

}  // namespace game
