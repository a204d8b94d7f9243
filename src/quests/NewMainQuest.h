// Leads from one main quest to the next: accepts it, and takes its reward. One for the whole run, until the chain of
// quests has ended. The fishing screen shows the quest on a card of its own.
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
  void GetRewardCtrl();     // queues the claim
  void PanelAlphaCtrl(bool isShow);
  std::string GetFishID() const;  // the fish that the quest asks for

 private:
  bool IsOpen = true;  // nothing lies over the screen, so the reward may come
  FIELDS(NewMainQuest, mPanel)
};

}  // namespace game
