// The events that lower prices, from the board's list of events.
#pragma once

#include <string>

#include "engine/values.h"
#include "shop/discounts.h"

namespace game::server {

struct Sale {
  std::vector<int> percents;  // of the full price
  engine::DateTime end;
  int At(int place, engine::DateTime now) const { return now < end ? DiscountAt(percents, place) : 100; }
};

struct Discounts {
  static inline Sale shop;    // by group of the hot products
  static inline Sale chests;  // ten and one of each kind
  // Takes those that run now, and gives what the login tells of them.
  static engine::Map<int, engine::JsonText> Read(const std::string& events, engine::DateTime now);
};

}  // namespace game::server
