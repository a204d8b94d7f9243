// The window of events that reward purchases, spending and luck, a tab for each.
#pragma once

#include "events/framework/WelfareRewardUIType.h"
#include "ui/window/IView.h"

namespace game {

class ViewTiny_RewardMainUImanager : public IView_Tiny {
 public:
  ActionDefault m_Act;  // runs when it closes
  void Show(WelfareRewardUIType tab);
  void IsShowActivityBg(bool isActivity);  // its background for events, or the usual one
};

}  // namespace game
