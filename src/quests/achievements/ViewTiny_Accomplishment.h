// All achievements: first those whose reward waits, then those on the way, then the others.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

class AchieveItem;

class ViewTiny_Accomplishment : public IView_Tiny {
 public:
  void Show();
  void Exit(ActionDefault act);
  void ShowItem();                                     // the list anew, from its start
  void PlayAchieveMove(const Ref<AchieveItem>& cell);  // its reward has been taken: it goes where it belongs now
  void In() override;
  void Out() override;

 private:
  void Renew();
  Routine Rearrange(Ref<AchieveItem> cell);
  void ShowAllAchvPercentNew(int done, int all);

  Ref<ScrollView> m_scroll;
  Ref<Grid> m_grid;
  Ref<AchieveItem> m_goItem;
  Ref<Slider> m_allPercent;
  Ref<Label> m_lblAll;
  FIELDS(ViewTiny_Accomplishment, m_scroll, m_grid, m_goItem, m_allPercent, m_lblAll)
  OPERATIONS(ViewTiny_Accomplishment, Show, Exit, Renew)
};

}  // namespace game
