// The races of today and tomorrow, and the results of those that are over. The lesson's race is added to the server's.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

class ClickDad;
struct RaceInfoA;
struct RaceInfos;

class ViewTiny_RaceInfos : public IView_Tiny {
 public:
  ActionDefault actQueueEnd;  // runs when it closes
  void Show();
  void Out() override;

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void FillBoth();
  void Fill(const Ref<Grid>& grid, const std::vector<Ptr<RaceInfoA>>& races);
  void ShowTab(bool isResult);
  void ShowResults();
  void GoOnWithLesson();

  Ptr<RaceInfos> m_list;  // that shows
  DateTime m_change;      // when the next of its races begins or ends
  Ref<Grid> m_grid, m_gridResult;
  Ref<ScrollView> m_scrollView;
  Ref<ClickDad> m_btnRaceOn, m_btnRaceOff, m_btnResultOn, m_btnResultOff;
  Ref<Node> m_raceItem;
  Ref<Label> m_lblNone;  // there is nothing on this tab
  FIELDS(ViewTiny_RaceInfos, m_grid, m_gridResult, m_scrollView, m_btnRaceOn, m_btnRaceOff, m_btnResultOn,
         m_btnResultOff, m_raceItem, m_lblNone)
  OPERATIONS(ViewTiny_RaceInfos, Show)
};

}  // namespace game
