// An order as the web service tells it.
#pragma once

#include <string>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct PaymentOrder {
  std::string orderId, productId;
  int state = 0;
  FIELDS(PaymentOrder, orderId, productId, state)
};

}  // namespace game
