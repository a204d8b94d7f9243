#include "quests/NewMainQuest.h"

#include "engine/log.h"
#include "engine/widgets.h"
#include "ui/popup/ViewQueue.h"

namespace game {

REGISTER(NewMainQuest, Component)

void NewMainQuest::RefreshQuestInfo(bool) { NOT_BUILT(); }
void NewMainQuest::MainQuestUICtr(MainQuest command, bool EndQueue) {
  NOT_BUILT();
  if (EndQueue && command == MainQuest::ConditionOpen) ViewQueue::End_ChangeExecute();
}
bool NewMainQuest::IsReceiveReward() { return NOT_BUILT(); }
void NewMainQuest::PanelAlphaCtrl(bool) { NOT_BUILT(); }
std::string NewMainQuest::GetFishID() const { return NOT_BUILT(); }

}  // namespace game
