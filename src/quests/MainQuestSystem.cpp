#include "quests/MainQuestSystem.h"

#include "engine/log.h"
#include "quests/RenwuSItem.h"

namespace game {

bool MainQuestSystem::MainQuestIsComplete() { return NOT_BUILT(); }
void MainQuestSystem::ResetQuestCasting(bool) { NOT_BUILT(); }
std::string MainQuestSystem::IsCanCast() { return NOT_BUILT(); }
void MainQuestSystem::RefreshMainQuest(bool, float, std::string_view, bool, bool, bool) { NOT_BUILT(); }
void MainQuestSystem::RefreshDailyQuest(const std::vector<Ptr<DQuestInfo>>&) { NOT_BUILT(); }
void MainQuestSystem::RefreshSeasonTheoryQuest(const std::vector<Ptr<STQuestInfo>>&) { NOT_BUILT(); }
std::vector<Ptr<RenwuSItem>> MainQuestSystem::GetQuestList_CurrDaily() { return NOT_BUILT(); }

}  // namespace game
