#include "fishing/buffs/BuffProcessor.h"

#include "engine/log.h"

namespace game {

void BuffProcessor::RestoreBlindness() { NOT_BUILT(); }

}  // namespace game
