// A row of stars that shows a grade.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

ENUM(StarFitPivot, Left, Middle, Right)

class ItemStar : public Component {
 public:
  int AutoSpan = 30;  // from star to star
  StarFitPivot Pivot = StarFitPivot::Middle;
  int CurrStar = 0;

  // Shows so many of its children; `posCtrl` lays them out, and a sprite's name changes all of them.
  void Star(int star, bool posCtrl = true, const std::string& spriteName = "");
  void Excute() { Star(CurrStar); }

 private:
  float PlaceOf(int child) const;
  FIELDS(ItemStar, AutoSpan, Pivot, CurrStar)
};

}  // namespace game
