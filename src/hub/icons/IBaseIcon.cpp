/*
 * Hides an icon through its alpha and leaves its node active, so it goes on ticking and can return
 * by itself, and tells the bar above it, if there is one, to place or park it.
 */
#include "hub/icons/IBaseIcon.h"

#include "engine/widgets.h"
#include "hub/icons/zq_IconGrid.h"

namespace game {

REGISTER(IBaseIcon, Component)

void IBaseIcon::Appear(bool shown) {
  IsShow = shown;
  if (const Ref<Widget> widget = Get<Widget>()) widget->alpha(shown ? 1 : 0);
  const Ref<zq_IconGrid> bar = node()->parent() ? node()->parent()->Get<zq_IconGrid>() : nullptr;
  if (!bar) return;
  shown ? bar->AddSortList(node()) : bar->RemoveSortList(node());
}

}  // namespace game
