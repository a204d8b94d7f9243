// The packs of jewels that cost real money, as the client shows them.
#pragma once

#include "payment/PayMall.h"
#include "server/Tables.h"

namespace game::server {

PayMallRes Mall(const Tables& tables);

}  // namespace game::server
