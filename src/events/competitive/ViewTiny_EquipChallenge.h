// The challenges of equipment: a list for each kind of water.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_EquipChallenge : public IView_Tiny {
 public:
  void Show(int index);  // 0 the sea, 1 lakes, 2 rivers
};

}  // namespace game
