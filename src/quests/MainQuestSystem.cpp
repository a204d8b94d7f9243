#include "quests/MainQuestSystem.h"

#include "engine/log.h"

namespace game {

bool MainQuestSystem::MainQuestIsComplete() { return NOT_BUILT(); }
void MainQuestSystem::ResetQuestCasting(bool) { NOT_BUILT(); }

}  // namespace game
