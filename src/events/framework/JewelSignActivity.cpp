/*
 * One static call without any state, which only calls NOT_BUILT.
 */
#include "events/framework/JewelSignActivity.h"

#include "engine/log.h"

namespace game {

void JewelSignActivity::AllowRedSign() { NOT_BUILT(); }

}  // namespace game
