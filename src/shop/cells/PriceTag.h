// What something costs: the amount and its currency, or that it is free.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

class PriceTag : public Component {
 public:
  void Show(const std::string& price, int moneyType);  // StoreMoney
  void ShowFree() { SetFree(true); }

 private:
  void SetFree(bool isFree);
  Ref<Label> lbl_price, lbl_PriceFree;
  Ref<Sprite> spr_currency;
  FIELDS(PriceTag, lbl_price, lbl_PriceFree, spr_currency)
};

}  // namespace game
