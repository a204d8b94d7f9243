// Shows what has opened to the player, one after the other.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

struct LevelUpClass;

class ViewTiny_OpenFunction : public IView_Tiny {
 public:
  static Ref<ViewTiny_OpenFunction> Instance();
  void ShowUI(const std::vector<LevelUpClass>& opened);
  ActionDefault m_Act;  // when it closes
};

}  // namespace game
