// The list of races.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_RaceInfos : public IView_Tiny {
 public:
  ActionDefault actQueueEnd;  // runs when it closes
  void Show();
};

}  // namespace game
