#include "aquarium/sim/RefreshFishReward.h"

#include "engine/log.h"

namespace game {

std::optional<float> RefreshFishReward::FindFishTime() { return NOT_BUILT(); }
void RefreshFishReward::RefreshReward() { NOT_BUILT(); }

}  // namespace game
