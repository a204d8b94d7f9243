// Orders of money, and the player's money card.
#pragma once

#include <string>

namespace game {

namespace ZqUtil {

int GetMoneyCardAmount();
std::string CreateOrderID();

}  // namespace ZqUtil

}  // namespace game
