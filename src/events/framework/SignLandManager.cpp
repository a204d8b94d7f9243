/*
 * Both methods only call NOT_BUILT; neither touches OpenSigns itself.
 */
#include "events/framework/SignLandManager.h"

#include "engine/log.h"

namespace game {

void SignLandManager::CreateSignInfo() { NOT_BUILT(); }

void SignLandManager::BuyMonthCard(int) { NOT_BUILT(); }

}  // namespace game
