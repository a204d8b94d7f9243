// Small numbers: by chance, and as numerals.
#pragma once

#include <string>

namespace game {

namespace ZqUtil {

int Random100();                   // below 100
std::string GetChianIndex(int i);  // "一" to "七"

}  // namespace ZqUtil

}  // namespace game
