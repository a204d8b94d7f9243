// What something costs: the amount and its currency, or that it is free.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class PriceTag : public Component {
 public:
  void Show(int price, int moneyType);  // StoreMoney; real money in hundredths
  void ShowFree();

 private:
  Ref<Label> lbl_price, lbl_PriceFree;
  Ref<Sprite> spr_currency;
  FIELDS(PriceTag, lbl_price, lbl_PriceFree, spr_currency)
};

}  // namespace game
