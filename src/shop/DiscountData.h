// Events that lower the prices of chests and of the hot products. A discount is the percentage that is to be paid: 100
// is the full price.
#pragma once

#include "events/framework/ActivityDataBaseData.h"

namespace game {

struct DiscountActBase : ActivityDataBaseData {
  using ActivityDataBaseData::ActivityDataBaseData;
  // Of chests ten and one of each kind, of the hot products one for each of their groups.
  std::vector<int> Discounts() const;

 protected:
  DateTime SeenUpTo() const override;  // its end: when it goes on for longer, that is news
};

}  // namespace game
