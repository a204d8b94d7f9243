// How an item's grade looks: the colour of its name, and the frames and backgrounds of its cells.
#pragma once

#include <array>
#include <string>
#include <string_view>

#include "engine/values.h"

namespace game {
using namespace engine;

struct StoreInfoS {
  // Grades are the stars of an item's row.
  static constexpr int GradeNormal = 1, GradeRare = 2, GradeNamed = 3, GradeSpecial = 4, GradeLegend = 5;

  // Marks for labels
  static constexpr const char *strNormal = "[C8C8C8]", *strRare = "[54dd5d]", *strEpic = "[1b96ff]",
                              *strLegend = "[d43fff]", *strLuxury = "[ff811b]", *strGray = "[777777]",
                              *strGreen = "[38a542]", *strRed = "[c24a2c]", *strBlue = "[025e8e]";
  static constexpr const char *strDiffPlus = "[68fe3f]", *strDiffMinus = "[fc1919]";
  static constexpr const char *strWhiteCo = "[dfe0f3]", *strGreenCo = "[00F221]", *strBlueCo = "[89BDFD]",
                              *strPurpleCo = "[D6A9FD]", *strOrangeCo = "[F1995E]";

  // Pictures by grade; the first one is for anything else.
  using ByGrade = std::array<const char*, 6>;
  static constexpr ByGrade arrStrGradeBg{"equipGray", "equipWhite",  "equipGreen",
                                         "equipBlue", "equipPurple", "equipOrange"};
  static constexpr ByGrade arrStrEquipedGradeBg{"equipedGray", "equipedWhite",  "equipedGreen",
                                                "equipedBlue", "equipedPurple", "equipedOrange"};
  static constexpr ByGrade arrStrDebrisBg{"Debris2", "Debris2", "Debris2", "Debris2", "Debris2", "Debris2"};
  static constexpr ByGrade PROP_BG{"bg_Item_1", "bg_Item_1", "bg_Item_2", "bg_Item_3", "bg_Item_4", "bg_Item_5"};
  static constexpr const char *PROP_ETC = "bg_Item_6", *ARRSTRGRADE_ETC = "equipColorful";

  // The mark "[RRGGBBAA]" of an item's grade.
  static std::string GetNameColor(std::string_view ID);
  static std::string GetGradeColor(int grade);
  static std::string GradeColorOnBrightStrNew(int grade);
  static Color GradeColorNew(int grade);  // of the light behind what comes out of a chest
  static Color GradeColorOutline(int grade);
  static int EquipGradeColorOutline(int grade) { return grade >= GradeRare && grade <= GradeLegend ? grade - 1 : 0; }

  // The frame of a small cell, by item or by grade. At festivals the frames have a name of their own before theirs:
  // "cng" national day, "qixi" the lovers' one, "midautumn".
  static std::string GradeSprite(std::string_view ITEMID, std::string_view festival = "");
  static std::string GradeSprite_CNG(std::string_view ITEMID) { return GradeSprite(ITEMID, "cng"); }
  static std::string GradeSprite_QiXi(std::string_view ITEMID) { return GradeSprite(ITEMID, "qixi"); }
  static std::string GradeSprite_MidAutumn(std::string_view ITEMID) { return GradeSprite(ITEMID, "midautumn"); }
  static std::string GradeSprite(int grade) { return Of(arrStrGradeBg, grade); }
  static std::string GradeEquipedSprite(int grade) { return Of(arrStrEquipedGradeBg, grade); }
  static std::string GradeDebrisSprite(int grade) { return Of(arrStrDebrisBg, grade); }
  // The background of a large one.
  static std::string GetPropBg(std::string_view ITEMID);

  static constexpr const char* Of(const ByGrade& looks, int grade) {
    return looks[grade >= GradeNormal && grade <= GradeLegend ? static_cast<std::size_t>(grade) : 0];
  }
};

}  // namespace game
