// The numbers for orders that the server has given out and that wait on this device to be used.
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct OrderInfo {
  std::string order;
  bool end = false;
  FIELDS(OrderInfo, order, end)
};

struct LocalOrder {
  std::vector<std::string> listUnUse;  // the next one first
  std::vector<OrderInfo> listEnd;
  FIELDS(LocalOrder, listUnUse, listEnd)
};

}  // namespace game
