// The panel that shows the current main quest, on the house screen and while fishing. One for the whole run, until the
// chain of quests has ended.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

ENUM(MainQuest, BtnOpen, BtnClose, ConditionOpen, ConditionClose)

class NewMainQuest : public Component {
 public:
  Ref<Panel> mPanel;

  void RefreshQuestInfo(bool isNewQuest);
  void MainQuestUICtr(MainQuest command, bool EndQueue);
  bool IsReceiveReward();  // claims the reward when the quest is complete
  void PanelAlphaCtrl(bool isShow);
  std::string GetFishID() const;  // the fish that the quest asks for

 private:
  FIELDS(NewMainQuest, mPanel)
};

}  // namespace game
