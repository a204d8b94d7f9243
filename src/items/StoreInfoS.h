// How an item's grade looks: the colour of its name, and the frames and backgrounds of its cells.
#pragma once

#include <string>
#include <string_view>

namespace game {

struct StoreInfoS {
  // The mark "[RRGGBBAA]" of an item's grade.
  static std::string GetNameColor(std::string_view ID);
  // The frame of a small cell, by item or by grade.
  static std::string GradeSprite(std::string_view ITEMID);
  static std::string GradeSprite(int grade);
  // The background of a large one.
  static std::string GetPropBg(std::string_view ITEMID);
};

}  // namespace game
