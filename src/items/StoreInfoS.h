// How items are named and described in lists.
#pragma once

#include <string>
#include <string_view>

namespace game {

struct StoreInfoS {
  // The mark "[RRGGBB]" of an item's grade.
  static std::string GetNameColor(std::string_view ID);
};

}  // namespace game
