#include "shop/cells/PriceTag.h"

#include "data/constants/zq_CommonValue.h"
#include "engine/widgets.h"
#include "platform/AndroidPGoogle.h"
#include "shop/StoreRecords.h"

namespace game {

REGISTER(PriceTag, Component)

void PriceTag::Show(const std::string& price, int moneyType) {
  lbl_price->text(price);
  switch (static_cast<StoreMoney>(moneyType)) {
    case StoreMoney::Gold:
      spr_currency->sprite = zq_CommonValue::GOLD_ID;
      break;
    case StoreMoney::Jewel:
      spr_currency->sprite = zq_CommonValue::JEWEL_ID;
      break;
    case StoreMoney::RealMoney:
      spr_currency->sprite = AndroidPGoogle::IsGoogle() ? "dollar" : "yuan";
  }
}

void PriceTag::ShowFree() {
  lbl_PriceFree->node()->active(true);
  lbl_price->node()->active(false);
  spr_currency->node()->active(false);
}

}  // namespace game
