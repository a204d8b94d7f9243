#include "quests/ViewX_QQQuest.h"

#include "engine/log.h"

namespace game {

void ViewX_QQQuest::RedWarnCtrl() { NOT_BUILT(); }

}  // namespace game
