// The day's activity and its chests.
#pragma once

#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct Liveness;
struct LivenessWeek;

namespace ZqUtil {

int ReceiveLiveReward();  // chests that can be opened
void ChangeUserLive(const Ptr<Liveness>& live, const Ptr<LivenessWeek>& liveWeek);
void RefreshLiveness();  // a new day begins at nothing

}  // namespace ZqUtil

}  // namespace game
