// The season pass: its levels with their rewards, and the quests of each day. It has no layout yet, so nobody can open
// it.
#pragma once

#include "ui/window/UI_ViewPool.h"

namespace game {

class ViewTiny_SeasonTheory : public IView_Tiny {
 public:
  void Show();
  void ShowFirstReward(bool isShowFirst);  // with the preview of its rewards
  void Exit(ActionDefault act);

  // --- What has changed (SeasonTheoryCtrl)
  void ExpAndLvCtrl();
  void GetFreeExpCtrl();
  void OnListToggleQuestChange();  // the quests of the chosen day
  void QuestNewCtrl();
  void LockCtrl();
  void SeasonTheoryDatasReset();  // the strip of levels
  void BuySeasonBtnCtrl();

  // --- Its panels. Each can be hidden by its …Active(false).
  void SeasonTheoryGetReward();
  void SeasonTheoryRewardShowClick();
  void SeasonTheoryBuyLvClick();
  void SeasonTheoryOneKeyShowClick();
  void SeasonTheoryGetRewardActive(bool show);
  void SeasonTheoryRewardShowActive(bool show);
  void SeasonTheoryBuyLvActive(bool show);
  void SeasonTheoryOneKeyShowActive(bool show);
  void SeasonTheoryLvUpShowActive(bool show);

 private:
  OPERATIONS(ViewTiny_SeasonTheory, Show, Exit, ShowFirstReward, OnListToggleQuestChange, QuestNewCtrl,
             SeasonTheoryGetRewardActive, SeasonTheoryRewardShowActive, SeasonTheoryBuyLvActive,
             SeasonTheoryOneKeyShowActive, SeasonTheoryLvUpShowActive)
};

}  // namespace game
