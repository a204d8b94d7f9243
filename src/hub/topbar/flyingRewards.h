// Rewards that fly to the top bar.
#pragma once

#include <string_view>

#include "engine/fwd.h"
#include "engine/routine.h"

namespace game {
using namespace engine;

namespace ZqUtil {

// Gold, jewels, experience or energy, by the item's id.
void PlayCurrencyAnim(const Ref<Node>& t, int itemCount, std::string_view id = "Ie_gold_01");
Routine UpGoldPartical(Ref<Node> t, int itemCount = 6);
Routine UpCashPartical(Ref<Node> t, int itemCount = 4);
Routine UpExpPartical(Ref<Node> t, int itemCount = 4);
Routine UpEnergyPartical(Ref<Node> t, int itemCount = 4);

}  // namespace ZqUtil

}  // namespace game
