// The packs of jewels that are sold for money.
#pragma once

#include "engine/values.h"

namespace game {
using namespace engine;

class zq_TPayMsg;
struct PayMallItemRes;

namespace ZqUtil {

// For HttpPayCtrl or MoneyCardBar, at the full price. None, after a word to the player, for what the stores don't know.
Ptr<zq_TPayMsg> JewelMessage(const PayMallItemRes& entry);
void BuyJewels(const PayMallItemRes& entry);  // at once, without the money card

}  // namespace ZqUtil

}  // namespace game
