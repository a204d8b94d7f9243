// The season pass: its levels with their rewards on one page, the quests of each day and the daily chest on the other.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "ui/window/UI_ViewPool.h"

namespace game {

class ClickDad;
class SeasonDayTab;
class SeasonRewardStrip;
class SeasonTheoryQuestItem;

class ViewTiny_SeasonTheory : public IView_Tiny {
 public:
  void Show();
  void ShowFirstReward(bool isShowFirst) { isFirstRewardShow = isShowFirst; }  // with the preview of its rewards
  void Exit(ActionDefault act);
  void In() override;
  void Out() override;

  void NewSeason();

  // --- Its panels, View/SeasonTheory/<name>. Each fills itself in its operation Initialized, and goes by its
  // …Active(false).
  void SeasonTheoryGetReward() { OpenPanel("SeasonTheoryGetReward"); }
  void SeasonTheoryRewardShowClick() { OpenPanel("SeasonTheoryRewardShow"); }
  void SeasonTheoryBuyLvClick() { OpenPanel("SeasonTheoryBuyLv"); }
  void SeasonTheoryOneKeyShowClick() { OpenPanel("SeasonTheoryOneKeyShow"); }
  void SeasonTheoryLvUpShowClick(bool isShowAnim) { OpenPanel("SeasonTheoryLvUpShow", isShowAnim); }
  void SeasonTheoryGetRewardActive(bool show) { PanelActive("SeasonTheoryGetReward", show); }
  void SeasonTheoryRewardShowActive(bool show) { PanelActive("SeasonTheoryRewardShow", show); }
  void SeasonTheoryBuyLvActive(bool show) { PanelActive("SeasonTheoryBuyLv", show); }
  void SeasonTheoryOneKeyShowActive(bool show) { PanelActive("SeasonTheoryOneKeyShow", show); }
  void SeasonTheoryLvUpShowActive(bool show) { PanelActive("SeasonTheoryLvUpShow", show); }

 protected:
  void OnCreated() override;

 private:
  void OpenPanel(const std::string& name, const Any& argument = {});
  void PanelActive(const std::string& name, bool show);
  void ShowSeason();
  void Renew();
  void TimeCtrl();
  void LockCtrl();
  void ExpAndLvCtrl();
  void GetFreeExpCtrl();
  void OnListToggleQuestChange();  // the quests of the chosen day
  void QuestNewCtrl();             // any quest
  void SeasonTheoryDatasReset();   // the strip of levels
  void OnToggleQuestChange(bool isQuests);
  void DaysBtnCtrl();  // to the quests of today
  void ChooseDay(int day);
  void RewardNewCtrl();
  void OneKeyRewardBtnCtrl();

  bool isFirstRewardShow = false;
  int CurrDays = 0;      // that have passed since the season began
  int iCurrOpenDay = 1;  // whose quests show
  int m_chosenDay = 1;   // which may still be locked
  std::map<std::string, Ref<Node>> m_panels;

  Ref<Toggle> toggleReward, toggleQuest;
  Ref<Node> tmReward, tmQuest, goRewardNew, goQuestNew;
  std::vector<Ref<Label>> m_times;  // when it runs, on each page
  // Levels
  Ref<Label> lblLv, lblExp;
  Ref<Slider> sliderExp;
  Ref<ClickDad> btnGetExp, btnBuyLv, btnSeasonTheoryRewardShow, btnOneKeyReward;
  Ref<SeasonRewardStrip> m_strip;
  // The other track
  Ref<ClickDad> btnBadgeBig, btnBadgeSmall;
  std::vector<Ref<Node>> m_locks;
  Ref<Node> goHaveAdvance;
  // Quests
  Ref<ScrollView> scrollViewDay;
  std::vector<Ref<SeasonDayTab>> m_days;
  Ref<Grid> gridQuest;
  std::vector<Ref<SeasonTheoryQuestItem>> listSeasonTheoryQuestItem;
  Ref<Node> goQuestLock;
  Ref<Label> m_lblOpens;
  // The chest
  Ref<ClickDad> btnGetFreeExp;
  Ref<Sprite> sprFreeExpChest;
  Ref<Node> goFreeExpRight, goFreeExpNew;
  FIELDS(ViewTiny_SeasonTheory, toggleReward, toggleQuest, tmReward, tmQuest, goRewardNew, goQuestNew, m_times, lblLv,
         lblExp, sliderExp, btnGetExp, btnBuyLv, btnSeasonTheoryRewardShow, btnOneKeyReward, m_strip, btnBadgeBig,
         btnBadgeSmall, m_locks, goHaveAdvance, scrollViewDay, m_days, gridQuest, listSeasonTheoryQuestItem,
         goQuestLock, m_lblOpens, btnGetFreeExp, sprFreeExpChest, goFreeExpRight, goFreeExpNew)
  OPERATIONS(ViewTiny_SeasonTheory, Show, Exit, Renew, ShowFirstReward, SeasonTheoryGetRewardActive,
             SeasonTheoryRewardShowActive, SeasonTheoryBuyLvActive, SeasonTheoryOneKeyShowActive,
             SeasonTheoryLvUpShowActive)
};

}  // namespace game
