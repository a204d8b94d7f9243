/*
 * Fits window content below the top bar once, at creation, by shrinking it on low screens or
 * raising it and lengthening its bottom lists on high ones.
 */
#include "ui/window/BelowTopBar.h"

#include "engine/widgets.h"

namespace game {

REGISTER(BelowTopBar, Component)

void BelowTopBar::OnCreated() {
  const float height = Screen::height(), scale = (height - Bar) / (Screen::Height - Bar);
  if (scale > 1) return Stretch(height - Screen::Height);
  node()->localScale(scale);
  // Puts the scaled content's lower edge on the screen's lower edge.
  node()->localPosition({0, (Screen::Height * scale - height) / 2, 0});
}

void BelowTopBar::Stretch(float more) {
  constexpr float nearly = 40;
  node()->localPosition({0, more / 2, 0});
  for (const Ref<ScrollView>& list : node()->AllBelow<ScrollView>(Node::Inactive)) {
    const Ref<Panel> panel = list->panel();
    const Vec2 size = panel->clipSize(), center = panel->clipCenter();
    const float end = node()->ToLocal(panel->node()->position()).y + center.y - size.y / 2;
    if (end > nearly - Screen::Height / 2) continue;
    panel->clipSize(size + Vec2(0, more));
    // Moving the center down by half the growth keeps the list's upper edge in place.
    panel->clipCenter(center - Vec2(0, more / 2));
  }
}

}  // namespace game
