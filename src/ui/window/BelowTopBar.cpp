#include "ui/window/BelowTopBar.h"

#include "engine/widgets.h"

namespace game {

REGISTER(BelowTopBar, Component)

void BelowTopBar::OnCreated() {
  constexpr float bar = 104;
  const float height = Screen::height(), scale = (height - bar) / (Screen::Height - bar);
  if (scale >= 1) return;
  node()->localScale(scale);
  node()->localPosition({0, (Screen::Height * scale - height) / 2, 0});
}

}  // namespace game
