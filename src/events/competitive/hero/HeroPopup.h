// What opens over the hero's window, with the top bar above it.
#pragma once

#include "ui/window/IView.h"

namespace game {

class HeroPopup : public IView_Tiny {
 public:
  void In() override;
};

}  // namespace game
