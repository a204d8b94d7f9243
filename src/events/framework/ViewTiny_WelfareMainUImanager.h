// The window of gifts and sign-ins, a tab for each.
#pragma once

#include "events/framework/WelfareRewardUIType.h"
#include "ui/window/IView.h"

namespace game {

class ViewTiny_WelfareMainUImanager : public IView_Tiny {
 public:
  ActionDefault m_Act;  // runs when it closes
  void Show(WelfareRewardUIType tab);
};

}  // namespace game
