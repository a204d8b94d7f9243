#pragma once

#include <string_view>
#include <vector>

namespace game {

struct BagDataTool {
  static void GetListItem();  // gathers anew what the bag shows
  // Positions in the bag of the items that can be upgraded now.
  static std::vector<int> GetCanLvUpItem();
  // Whether a rod or reel is made for the water of the present place.
  static bool IsEquipAdaptWater(std::string_view itemId);
};

}  // namespace game
