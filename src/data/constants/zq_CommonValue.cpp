/*
 * Builds product ids from numbers and holds lists that are made at the first call and then shared
 * by reference. The product list is put together from these builders, the ids in the header and
 * numbered runs.
 */
#include "data/constants/zq_CommonValue.h"

namespace game {

std::string zq_CommonValue::Jewel_Android(int pack) { return "Jewel_0" + std::to_string(pack) + "_Android"; }

std::string zq_CommonValue::MapGift(int place) {
  // Place 2 departs from the pattern, yet both mapgift_2 and mapgift_2_1 stand in the product
  // list.
  return place == 2 ? "mapgift_2_1" : "mapgift_" + std::to_string(place);
}

std::string zq_CommonValue::Surprise(int place) { return "surprise_" + std::to_string(place); }

const std::vector<std::string>& zq_CommonValue::PRODUCT_IDS() {
  // The order is part of the data: an id put in the middle shifts the place of all behind it, so
  // new ones belong at the end.
  static const std::vector<std::string> ids = [] {
    std::vector<std::string> made;
    const auto add = [&made](const std::string& start, int from, int to) {
      for (int i = from; i <= to; ++i) made.push_back(start + std::to_string(i));
    };
    for (int pack = 1; pack <= 6; ++pack) made.push_back(Jewel_Android(pack));
    made.push_back(Gift_01);
    add("mapgift_", 2, 6);
    for (const char* id :
         {Card_Month, Card_Month_Renew, Card_Year, "mapgift_7", "mapgift_2_1", "mapgift_8", "mapgift_9"}) {
      made.push_back(id);
    }
    add("surprise_", 2, 9);
    made.push_back("SeasonBook1");
    made.push_back("SeasonLv1_10");
    // The 10 stands ahead of this run at index 28; 1 to 9 follow at 29 to 37, and 11 to 29 at 38
    // to 56.
    add("SeasonLv1_", 1, 9);
    add("SeasonLv1_", 11, 29);
    return made;
  }();
  return ids;
}

const std::vector<std::string>& zq_CommonValue::ListNation() {
  static const std::vector<std::string> flags{
      "zhongguo", "shatealabo", "faguo",  "deguo",  "eluosi",   "meiguo", "riben",  "hanguo", "jianada",    "yingguo",
      "agenting", "baxi",       "moxige", "nanfei", "aodaliya", "tuerqi", "yidali", "yindu",  "yindunixiya"};
  return flags;
}

const std::vector<std::string>& zq_CommonValue::Numbe_Chinese() {
  static const std::vector<std::string> numerals{"一", "二", "三", "四", "五", "六", "七", "八", "九", "十"};
  return numerals;
}

}  // namespace game
