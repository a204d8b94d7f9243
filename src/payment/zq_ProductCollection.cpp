/*
 * Turns product names into the stores' numbers and back. The numbers come from the order of the
 * lists, so a product put in between would shift all those counted after it.
 */
#include "payment/zq_ProductCollection.h"

#include "core/Debugger.h"
#include "engine/values.h"

namespace game {
using namespace engine;

namespace {

// One level more would move the five products behind the levels up by one.
constexpr int kSeasonLevels = 29;

Map<std::string, int> Numbered() {
  Map<std::string, int> products;
  // The size before adding is the number: the first list takes 0 to 24, the season levels 25 to
  // 53, and the last five 54 to 58.
  const auto add = [&products](const std::string& id) { products.Add(id, static_cast<int>(products.size())); };
  for (const char* id :
       {"Jewel_01_Android", "Jewel_02_Android", "Jewel_03_Android", "Jewel_04_Android", "Jewel_05_Android",
        "Jewel_06_Android", "chaoji_01",        "mapgift_2_1",      "mapgift_3",        "mapgift_4",
        "mapgift_5",        "mapgift_6",        "MCard_02",         "MCard_01",         "MCard_02_2",
        "MCard_03",         "surprise_2",       "surprise_3",       "surprise_4",       "surprise_5",
        "surprise_6",       "surprise_7",       "smallgift",        "mapgift_7",        "SeasonBook1"}) {
    add(id);
  }
  for (int levels = 1; levels <= kSeasonLevels; ++levels) add("SeasonLv1_" + std::to_string(levels));
  for (const char* id : {"mapgift_8", "mapgift_9", "surprise_8", "surprise_9", "SeasonBookMax"}) add(id);
  // Has a fixed number outside the count and comes last; a product added after it would get 60 and
  // leave 59 out.
  products.Add("SeasonLv1", 99);
  return products;
}

const Map<std::string, int>& Products() {
  static const Map<std::string, int> products = Numbered();
  return products;
}

}  // namespace

int zq_ProductCollection::OutIdx(std::string_view productId) {
  if (const int* const number = Products().get(productId)) return *number;
  Debugger::LogError("product id excpthion : " + std::string(productId));
  return -1;
}

// Searches all products, as the map leads only from name to number; 99 finds SeasonLv1, 60
// nothing.
std::string zq_ProductCollection::ProductAt(int index) {
  for (const auto& [product, number] : Products()) {
    if (number == index) return product;
  }
  return "";
}

}  // namespace game
