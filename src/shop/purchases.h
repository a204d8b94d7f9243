// Buys what the store sells for gold and jewels.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "shop/StoreRecords.h"

namespace game {

namespace ZqUtil {

// The player has it when `then` runs, which it does after any answer, StoreResult.
void BuyLimitProduct(const std::string& shopID, ActionGeneric<const StructBuyLimitProduct&> then);
// Real money buys nothing yet. Says so.
void BuyForMoney();

}  // namespace ZqUtil

}  // namespace game
