// Whole numbers: sums that always fit, chance and numerals.
#pragma once

#include <algorithm>
#include <cstdint>
#include <string>

namespace game {

// It stops at the most and at the least that a number holds.
constexpr int Sum(int a, int b) {
  return static_cast<int>(std::clamp<std::int64_t>(std::int64_t{a} + b, INT32_MIN, INT32_MAX));
}

namespace ZqUtil {

int Random100();                   // below 100
std::string GetChianIndex(int i);  // "一" to "七"

}  // namespace ZqUtil

}  // namespace game
