// The events that lower prices.
#pragma once

#include "server/Request.h"
#include "shop/discounts.h"

namespace game::server {

// What is left of the full price, in percent, while an event of this kind runs: ShopActivity lowers the prices of hot
// products, by their group, BoxActivity those of chests, ten and one of each kind.
inline int PercentNow(const Request& request, CallBoardCSProtocal kind, int place) {
  const auto run = request.Running(kind);
  return run ? DiscountAt(run->event->discounts, place) : 100;
}

}  // namespace game::server
