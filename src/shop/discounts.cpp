/*
 * Looks up the event discount of a hot product, whose groups count from 1 while the list counts
 * from 0, and writes a percentage the way the player's language expects.
 */
#include "shop/discounts.h"

#include "events/framework/activities.h"
#include "shop/store.h"
#include "ui/text/builtIn.h"

namespace game {

int ZqUtil::ShopDiscount(int groupID) {
  return IsHaveLimitShopActivity() ? DiscountAt(GetShopDisCount(), groupID - 1) : 100;
}

std::string ZqUtil::DiscountNumber(int percent) {
  return IsChinese() ? std::to_string(percent / 10) : std::to_string(100 - percent) + "%";
}

}  // namespace game
