/*
 * Lines up the visible icons of a bar without gaps. Icons report through AddSortList() and
 * RemoveSortList(), which move them between the shown and the parked ones and then lay out
 * everything again.
 */
#include "hub/icons/zq_IconGrid.h"

#include <algorithm>
#include <cmath>

#include "engine/widgets.h"
#include "hub/icons/IBaseIcon.h"

namespace game {

REGISTER(zq_IconGrid, Component)

namespace {

constexpr Vec3 kParked{2000, 0, 0};

bool Has(const std::vector<Ref<Node>>& icons, const Ref<Node>& icon) { return std::ranges::count(icons, icon) > 0; }

void Move(const Ref<Node>& icon, std::vector<Ref<Node>>& from, std::vector<Ref<Node>>& to) {
  std::erase(from, icon);
  // Asking first keeps an icon that is shown twice from being counted twice in the width.
  if (!Has(to, icon)) to.push_back(icon);
}

}  // namespace

void zq_IconGrid::OnCreated() {
  for (const Ref<IBaseIcon>& icon : node()->AllBelow<IBaseIcon>()) list.push_back(icon->node());
}

void zq_IconGrid::OnShown() { After(0.1F, {this, &zq_IconGrid::RePosition}); }

void zq_IconGrid::AddSortList(const Ref<Node>& icon) {
  Move(icon, list_LayUp, list_Sort);
  RePosition();
}

void zq_IconGrid::RemoveSortList(const Ref<Node>& icon) {
  Move(icon, list_Sort, list_LayUp);
  RePosition();
}

void zq_IconGrid::RePosition() {
  for (const Ref<Node>& icon : list_LayUp) icon->localPosition(kParked);
  Vec3 place(0);
  for (const Ref<Node>& icon : list) {
    // The order is that of list, filled at creation, not the order in which icons appeared, so a
    // returning icon gets its old rank back.
    if (!Has(list_Sort, icon)) continue;
    icon->localPosition(place);
    if (arrangement == Arrangement::Vertical) place.y -= cellHeight;
    if (arrangement == Arrangement::Horizontal) place.x -= cellWidth;
  }
  if (!spr_BG) return;
  constexpr float margin = 30;
  spr_BG->alpha(list_Sort.empty() ? 0 : 1);
  if (!list_Sort.empty())
    spr_BG->width(std::floor(static_cast<float>(list_Sort.size()) * std::abs(cellWidth)) + margin);
}

}  // namespace game
