// Short texts for amounts and prices, and the player's id.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

namespace ZqUtil {

std::string GetJewelOrGold(std::uint64_t money);  // "12W"
inline std::string GetMoneyI32(int money) { return GetJewelOrGold(static_cast<std::uint64_t>(money)); }
inline std::string GetJewelI32(int jewel) { return GetMoneyI32(jewel); }
std::string StoreFontChangeFomat(int i);      // "1.2W"
std::string DoPrice2Yuan(int iPrice);         // from hundredths
std::string BeautifyID(std::string_view id);  // as players see it
std::string BackNumID(std::string_view id);   // as they type it

}  // namespace ZqUtil

}  // namespace game
