#include "quests/NewMainQuest.h"

#include "engine/log.h"
#include "engine/widgets.h"

namespace game {

REGISTER(NewMainQuest, Component)

void NewMainQuest::RefreshQuestInfo(bool) { NOT_BUILT(); }
void NewMainQuest::MainQuestUICtr(MainQuest, bool) { NOT_BUILT(); }
bool NewMainQuest::IsReceiveReward() { return NOT_BUILT(); }
void NewMainQuest::PanelAlphaCtrl(bool) { NOT_BUILT(); }
std::string NewMainQuest::GetFishID() const { return NOT_BUILT(); }

}  // namespace game
