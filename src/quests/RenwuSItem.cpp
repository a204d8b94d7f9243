#include "quests/RenwuSItem.h"

#include "engine/log.h"

namespace game {

bool RenwuSItem::IsComplete() const { return NOT_BUILT(); }

}  // namespace game
