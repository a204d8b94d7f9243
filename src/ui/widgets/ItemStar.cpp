/*
 * Switches on as many children as the grade has stars and can lay them out from the pivot.
 */
#include "ui/widgets/ItemStar.h"

#include "engine/widgets.h"

namespace game {

REGISTER(ItemStar, Component)

void ItemStar::Star(int star, bool posCtrl, const std::string& spriteName) {
  // PlaceOf reads this count, so it is set before the loop.
  CurrStar = star;
  for (int i = 0; i < static_cast<int>(node()->childCount()); ++i) {
    const Ref<Node> child = node()->Child(static_cast<std::size_t>(i));
    if (!spriteName.empty()) child->Get<Sprite>()->sprite = spriteName;
    child->active(i < star);
    if (posCtrl) child->localPosition({PlaceOf(i) * static_cast<float>(AutoSpan), 0, 0});
  }
}

// In spans. From the middle they alternate to the left and right.
float ItemStar::PlaceOf(int child) const {
  if (Pivot == StarFitPivot::Left) return static_cast<float>(child);
  if (Pivot == StarFitPivot::Right) return static_cast<float>(-child);
  const bool isOdd = CurrStar % 2 != 0;
  // Three stars stand at 0, -1 and 1 spans, four at -0.5, 0.5, -1.5 and 1.5.
  const auto pair = static_cast<float>((child + (isOdd ? 1 : 0)) / 2);
  const bool isLeft = child % 2 == (isOdd ? 1 : 0);
  const float away = isOdd ? pair : pair + 0.5F;
  return isLeft ? -away : away;
}

}  // namespace game
