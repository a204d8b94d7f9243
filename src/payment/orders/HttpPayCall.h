// What a store tells the game server about a payment. The text is the store's own, and its signature proves that.
#pragma once

#include <string>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct HttpPayCall {
  std::string GoogleOrderID;  // the store's number for it
  std::string OrderID, ProductID, Price, OriginalJson, Signature;
  FIELDS(HttpPayCall, GoogleOrderID, OrderID, ProductID, Price, OriginalJson, Signature)
};

// Its text: who has paid how much for what. Only this counts.
struct PayNotice {
  std::string OrderID, ProductID;
  int Price = 0;  // in hundredths
  FIELDS(PayNotice, OrderID, ProductID, Price)
};

}  // namespace game
