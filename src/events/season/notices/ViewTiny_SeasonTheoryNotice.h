// Tells of the season pass at the first arrival in the harbour, and on its last day of the rewards that are left.
#pragma once

#include "ui/window/UI_ViewPool.h"

namespace game {

class ClickDad;

class ViewTiny_SeasonTheoryNotice : public IView_Tiny {
 public:
 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void ShowDates();
  void ShowLastDay();

  DateTime m_end;
  int m_second = -1;  // of the time left that shows
  Ref<Node> goBegin, goEnd;
  Ref<Label> lblTime, lblWarn, lblWarnNum;
  Ref<TweenColor> tweenColorWarn;
  Ref<Grid> gridAdvance;
  Ref<ClickDad> m_btnGo, m_btnReward;
  FIELDS(ViewTiny_SeasonTheoryNotice, goBegin, goEnd, lblTime, lblWarn, lblWarnNum, tweenColorWarn, gridAdvance,
         m_btnGo, m_btnReward)
};

}  // namespace game
