#include "web/TalkingData.h"

#include "engine/log.h"

namespace game {

void TalkingData::SetAccount() { NOT_BUILT(); }

}  // namespace game
