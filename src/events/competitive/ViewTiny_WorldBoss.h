// The window of the world boss.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_WorldBoss : public IView_Tiny {
 public:
  void In() override;
};

}  // namespace game
