// The cards of the store that pay something every day.
#pragma once

#include "engine/resources.h"

namespace game {
using namespace engine;

class ClickDad;
class PriceTag;
struct MonthCardData;

class MonthCardUICtr : public Component {
 public:
  float Show();  // lays them out and gives the height that they need

 private:
  Ref<Grid> grid;
  Ptr<Template> tpl_Card;
  FIELDS(MonthCardUICtr, grid, tpl_Card)
};

class MonthCardItem : public Component {
 public:
  void Show(const MonthCardData& card);

 private:
  Ref<Label> lbl_Name, lbl_Now, lbl_Daily1, lbl_Daily2;
  Ref<PriceTag> price;
  Ref<ClickDad> btn_Buy;
  FIELDS(MonthCardItem, lbl_Name, lbl_Now, lbl_Daily1, lbl_Daily2, price, btn_Buy)
};

}  // namespace game
