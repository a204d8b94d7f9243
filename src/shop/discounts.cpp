#include "shop/discounts.h"

#include "events/framework/activities.h"
#include "shop/store.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

int ZqUtil::ShopDiscount(int groupID) {
  return IsHaveLimitShopActivity() ? DiscountAt(GetShopDisCount(), groupID - 1) : 100;
}

std::string ZqUtil::DiscountNumber(int percent) {
  const Language language = LocalizationFishS::ELan();
  const bool isChinese = language == Language::Lan_Chinese || language == Language::Lan_ChineseTrandition;
  return isChinese ? std::to_string(percent / 10) : std::to_string(100 - percent) + "%";
}

}  // namespace game
