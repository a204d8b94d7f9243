#include "shop/discounts.h"

#include "engine/widgets.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

std::string ZqUtil::DiscountNumber(int percent) {
  const Language language = LocalizationFishS::ELan();
  const bool isChinese = language == Language::Lan_Chinese || language == Language::Lan_ChineseTrandition;
  return isChinese ? std::to_string(percent / 10) : std::to_string(100 - percent) + "%";
}

void ZqUtil::ShowDiscount(const Ref<Sprite>& badge, const Ref<Label>& number, int percent) {
  badge->node()->active(percent < 100);
  if (percent >= 100) return;
  const bool isMoreThanHalf = percent < 50;
  badge->sprite = isMoreThanHalf ? "offbg3" : "offbg2";
  badge->node()->localScale(isMoreThanHalf ? 1.1F : 1);
  number->text(DiscountNumber(percent));
}

}  // namespace game
