/*
 * Both functions consist of a NOT_BUILT call, whose result CanReceiveEnergy returns.
 */
#include "events/framework/zq_DailyVitReward.h"

#include "engine/log.h"

namespace game {

void zq_DailyVitReward::RefreshDailyVitReward() { NOT_BUILT(); }
bool zq_DailyVitReward::CanReceiveEnergy(int) { return NOT_BUILT(); }

}  // namespace game
