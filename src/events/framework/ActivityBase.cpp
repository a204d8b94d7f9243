#include "events/framework/ActivityBase.h"

#include "engine/log.h"

namespace game {

void ActivityBase::InitActInfo() { NOT_BUILT(); }

}  // namespace game
