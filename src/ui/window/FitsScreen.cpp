/*
 * Shrinks a popup's frame once, at creation, if its height plus a margin exceeds the free screen
 * height; it never enlarges one.
 */
#include "ui/window/FitsScreen.h"

#include <algorithm>

#include "engine/widgets.h"
#include "ui/window/BelowTopBar.h"
#include "ui/window/IView.h"

namespace game {

REGISTER(FitsScreen, Component)

namespace {

// How far the ribbon with the title stands out above the frame.
float RibbonAbove(const Ref<Node>& frame) {
  const float top = frame->Get<Widget>()->size().y / 2;
  float above = 0;
  for (const Ref<Node>& part : frame->children()) {
    const Ref<Sprite> sprite = part->Get<Sprite>();
    if (!sprite || sprite->sprite != "title") continue;
    // In a frame 420 high, a title 80 high at y 200 stands out by 200 + 40 - 210 = 30.
    above = std::max(above, part->localPosition().y + sprite->size().y / 2 - top);
  }
  return above;
}

}  // namespace

void FitsScreen::OnCreated() {
  const Ref<IView_Tiny> window = node()->Above<IView_Tiny>();
  const bool isBelowBar = window && window->bar == BarPlace::Above;
  const float bar = isBelowBar ? BelowTopBar::Bar : 0;
  // Counted twice because the frame is centered: room added above is added below as well.
  const float margins = std::max(isBelowBar ? 90.0F : 40.0F, 2 * RibbonAbove(node()));  // buttons stand out a little
  const float scale = (Screen::height() - bar) / (Get<Widget>()->size().y + margins);
  if (scale >= 1) return;
  node()->localScale(scale);
  // Half the bar's height down is the middle of the space left below it.
  node()->localPosition(node()->localPosition() - Vec3(0, bar / 2, 0));
}

}  // namespace game
