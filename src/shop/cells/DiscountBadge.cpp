/*
 * Takes the percentage still to pay, so 100 hides the badge, 50 keeps the normal look and 49 gets
 * the larger one.
 */
#include "shop/cells/DiscountBadge.h"

#include "engine/widgets.h"
#include "shop/discounts.h"

namespace game {

REGISTER(DiscountBadge, Component)

void DiscountBadge::Show(int percent) {
  node()->active(percent < 100);
  const bool isMoreThanHalf = percent < 50;
  Get<Sprite>()->sprite = isMoreThanHalf ? "offbg3" : "offbg2";
  node()->localScale(isMoreThanHalf ? 1.1F : 1);
  lbl_DisCountNum->text(ZqUtil::DiscountNumber(percent));
}

}  // namespace game
