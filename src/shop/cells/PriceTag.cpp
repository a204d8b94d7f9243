#include "shop/cells/PriceTag.h"

#include "data/constants/zq_CommonValue.h"
#include "engine/widgets.h"
#include "platform/AndroidPGoogle.h"
#include "shop/StoreRecords.h"
#include "ui/text/amounts.h"

namespace game {

REGISTER(PriceTag, Component)

void PriceTag::Show(int price, int moneyType) {
  const bool isForMoney = moneyType == +StoreMoney::RealMoney;
  lbl_price->text(isForMoney ? ZqUtil::DoPrice2Yuan(price) : ZqUtil::StoreFontChangeFomat(price));
  if (isForMoney) {
    spr_currency->sprite = AndroidPGoogle::IsGoogle() ? "dollar" : "yuan";
  } else {
    spr_currency->sprite = moneyType == +StoreMoney::Gold ? zq_CommonValue::GOLD_ID : zq_CommonValue::JEWEL_ID;
  }
}

void PriceTag::ShowFree() {
  lbl_PriceFree->node()->active(true);
  lbl_price->node()->active(false);
  spr_currency->node()->active(false);
}

}  // namespace game
