#pragma once

#include <vector>

namespace game {

struct BagDataTool {
  // Positions in the bag of the items that can be upgraded now.
  static std::vector<int> GetCanLvUpItem();
};

}  // namespace game
