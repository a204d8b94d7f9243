#include "ui/window/FitsScreen.h"

#include "engine/widgets.h"

namespace game {

REGISTER(FitsScreen, Component)

void FitsScreen::OnCreated() {
  constexpr float margins = 40;  // ribbons and the like stand out a little
  const float scale = Screen::height() / (Get<Widget>()->size().y + margins);
  if (scale < 1) node()->localScale(scale);
}

}  // namespace game
