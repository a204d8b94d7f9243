// Buys what the store sells for gold and jewels, and answers purchases that fail.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "shop/StoreRecords.h"

namespace game {

struct ResBuy;

namespace ZqUtil {

// The player has it when `then` runs, which it does after any answer, StoreResult.
void BuyLimitProduct(const std::string& shopID, ActionGeneric<const StructBuyLimitProduct&> then);
// A purchase that has failed is answered as DoBuyError does, with what was missing of the money that ran short.
bool IsRefused(const ResBuy& reply, std::string_view name, ActionDefault act = {});

}  // namespace ZqUtil

}  // namespace game
