/*
 * Shrinks a window's panel to a tenth while moving it to the icon within the same half second,
 * then closes the window.
 */
#include "payment/flights.h"

#include "engine/tween.h"
#include "engine/widgets.h"

namespace game {

void FlyInto(const Ref<IView_Tiny>& window, const Ref<Node>& icon) {
  constexpr float seconds = 0.5F, size = 0.1F;
  if (window->mBgCollider) window->mBgCollider->active(false);
  const Ref<Node> panel = window->mPanel->node();
  Tween::Scale(panel, size, seconds);
  Tween::MoveWorld(panel, icon->position(), seconds).OnEnd({window, &IView::Out});
}

}  // namespace game
