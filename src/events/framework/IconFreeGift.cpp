/*
 * Registers the component; its one method only calls NOT_BUILT.
 */
#include "events/framework/IconFreeGift.h"

#include "engine/log.h"

namespace game {

REGISTER(IconFreeGift, Component)

void IconFreeGift::SetFreeGift(const Ptr<zq_RewardsData>&, int) { NOT_BUILT(); }

}  // namespace game
