/*
 * Turns amounts into short texts, in thousands on Google or in Indonesian and in ten thousands
 * otherwise, and swaps characters in player ids. Short amounts are cut, not rounded.
 */
#include "ui/text/amounts.h"

#include <span>

#include "engine/text.h"
#include "platform/AndroidPGoogle.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
using namespace engine;

namespace {

struct Unit {
  std::uint64_t from, size;
  const char* sign;
};
// Both tables run from the largest unit down, because InUnits takes the first that fits.
constexpr Unit kAbroad[] = {{1'000'000'000, 1'000'000'000, "B"}, {1'000'000, 1'000'000, "M"}, {1000, 1000, "K"}};
// 99,999 stays in digits and 100,000 becomes "10W"; exactly 100,000,000 is still "10000W".
constexpr Unit kAtHome[] = {{100'000'001, 100'000'000, "Y"}, {100'000, 10'000, "W"}};

// Only Chinese counts in ten thousands.
bool CountsInThousands() { return AndroidPGoogle::IsGoogle() || LocalizationFishS::ELan() == Language::Lan_Indonesia; }

std::string InUnits(std::uint64_t amount, std::span<const Unit> units) {
  for (const Unit& unit : units) {
    if (amount >= unit.from) return std::to_string(amount / unit.size) + unit.sign;
  }
  return std::to_string(amount);
}

std::string Exchanged(std::string_view text, std::string_view from, std::string_view to) {
  std::string result(text);
  for (char& letter : result) {
    // The letter at a place in from becomes the one at the same place in to, so to must be at
    // least as long.
    if (const std::size_t place = from.find(letter); place != std::string_view::npos) letter = to[place];
  }
  return result;
}

}  // namespace

std::string ZqUtil::GetJewelOrGold(std::uint64_t money) {
  return CountsInThousands() ? InUnits(money, kAbroad) : InUnits(money, kAtHome);
}

std::string ZqUtil::StoreFontChangeFomat(int i) {
  const bool isAbroad = CountsInThousands();
  const int size = isAbroad ? 1000 : 10'000;
  if (i < size) return std::to_string(i);
  // At home 12,345 / 1000 is 12, whose last digit gives "1.2W"; 20,500 has no tenths and gives
  // "2W".
  const int tenths = i / (size / 10) % 10;
  return std::to_string(i / size) + (tenths ? "." + std::to_string(tenths) : "") + (isAbroad ? "K" : "W");
}

std::string ZqUtil::DoPrice2Yuan(int iPrice) {
  // 1999 reads "19.99" on Google and "19" elsewhere.
  return AndroidPGoogle::IsGoogle() ? Text::Fixed(static_cast<float>(iPrice) * 0.01F, 2) : std::to_string(iPrice / 100);
}

std::string ZqUtil::BeautifyID(std::string_view id) { return Exchanged(id, "47", "AE"); }
// Small letters are taken as well, so "ae" and "AE" both give "47".
std::string ZqUtil::BackNumID(std::string_view id) { return Exchanged(id, "AEae", "4747"); }

}  // namespace game
