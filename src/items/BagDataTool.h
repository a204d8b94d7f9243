#pragma once

#include <vector>

namespace game {

struct BagDataTool {
  static void GetListItem();  // gathers anew what the bag shows
  // Positions in the bag of the items that can be upgraded now.
  static std::vector<int> GetCanLvUpItem();
};

}  // namespace game
