/*
 * Draws a whole number by chance and gives the numeral for an index; one outside 1 to 7 gets the
 * first.
 */
#include "core/util/numbers.h"

#include "engine/math.h"

namespace game {
using namespace engine;

int ZqUtil::Random100() { return Random::Range(0, 100); }

std::string ZqUtil::GetChianIndex(int i) {
  static constexpr const char* numerals[] = {"一", "二", "三", "四", "五", "六", "七"};
  return numerals[i >= 1 && i <= 7 ? i - 1 : 0];
}

}  // namespace game
