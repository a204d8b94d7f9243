// The windows of the challenges, which fill the screen below the top bar.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ContestWindow : public IView_Tiny {
 public:
  void Show(ActionDefault opened);  // which runs when it has come in
  void In() override;

 protected:
  bool m_isAsking = false;  // for the counters of a new day, until they are there

 private:
  Routine Arrive(ActionDefault opened);
  OPERATIONS(ContestWindow, Show)
};

}  // namespace game
