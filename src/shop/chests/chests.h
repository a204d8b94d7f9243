// What the store's chests cost just now, and what happens when one has been bought.
#pragma once

#include <string_view>

#include "core/Callbacks.h"
#include "shop/chests/ChestOffer.h"
#include "shop/chests/ChestType.h"

namespace game {

struct ResBuyChest;

namespace ZqUtil {

// Its row, or none.
Ptr<zq_GachaData> ChestRow(const ChestOffer& offer);
int ChestPrice(const ChestOffer& offer);         // in full; 0 without a row
int ChestEventPercent(const ChestOffer& offer);  // of the price that is to be paid during the event for chests
bool IsChestFree(const ChestOffer& offer);
ChestType ChestTypeOf(const ChestOffer& offer);
const char* ChestMoney(const ChestOffer& offer);  // the id of the money that it costs

// Opens the chest before the player's eyes and books price and content. False when the purchase failed, which he has
// been told then. `areTotals`: the reply tells what he has now. `closed` runs when he has seen it all.
bool TakeChest(const ChestOffer& offer, const ResBuyChest& reply, std::string_view reason, bool areTotals = false,
               ActionDefault closed = {});

}  // namespace ZqUtil

}  // namespace game
