// The events that lower prices: percentages of the full price, as the client has them from the list of events. Empty
// while there is no such event.
#pragma once

#include <vector>

namespace game::server {

struct Discounts {
  static inline std::vector<int> shop;    // by group of the hot products
  static inline std::vector<int> chests;  // ten and one of each kind
};

}  // namespace game::server
