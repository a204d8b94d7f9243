#include "ui/window/FitsScreen.h"

#include "engine/widgets.h"
#include "ui/window/BelowTopBar.h"
#include "ui/window/IView.h"

namespace game {

REGISTER(FitsScreen, Component)

void FitsScreen::OnCreated() {
  const Ref<IView_Tiny> window = node()->Above<IView_Tiny>();
  const bool isBelowBar = window && window->bar == BarPlace::Above;
  const float bar = isBelowBar ? BelowTopBar::Bar : 0;
  const float margins = isBelowBar ? 90 : 40;  // ribbons and the like stand out a little
  const float scale = (Screen::height() - bar) / (Get<Widget>()->size().y + margins);
  if (scale >= 1) return;
  node()->localScale(scale);
  node()->localPosition(node()->localPosition() - Vec3(0, bar / 2, 0));
}

}  // namespace game
