/*
 * Turns an item's ID or grade into label colour marks, light and outline colours, and sprite
 * names. An ID is first resolved to the stars of its catalogue row, then Of picks from a table of
 * six, where slot 0 catches unknown items and grades out of range.
 */
#include "items/StoreInfoS.h"

#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "items/StoreItem.h"

namespace game {

namespace {

using ByGrade = StoreInfoS::ByGrade;
constexpr ByGrade kNames{"[F2FBFCFF]", "[F2FBFCFF]", "[5EFF5DFF]", "[58BEFEFF]", "[BF65F7FF]", "[FF7D01FF]"};
constexpr ByGrade kOnDark{"[dfe0f3]", "[dfe0f3]", "[00F221]", "[89BDFD]", "[D6A9FD]", "[F1995E]"};
constexpr ByGrade kOnBright{"[808080]", "[808080]", "[54dd5d]", "[1b96ff]", "[d43fff]", "[ff811b]"};

Color Bytes(int red, int green, int blue) {
  return {static_cast<float>(red) / 255, static_cast<float>(green) / 255, static_cast<float>(blue) / 255, 1};
}

// Money and what is counted like it has no grade.
bool IsGoods(std::string_view id) { return id.starts_with("Ie") || id == "D_Kun" || zq_PropCommon::IsCoupons(id); }

// Expects that IsGoods was asked before: "D_Kun" would lose its prefix here and be looked up as
// debris. An ID without a row gives 0, the fallback slot.
int GradeOf(std::string_view id) {
  if (id.starts_with("D_")) id.remove_prefix(2);  // debris look like what they make
  const Ptr<zq_PropData> row = zq_PropCommon::GetPropItem(zq_PropCommon::TryType(id), id);
  return row ? row->m_nStar : 0;
}

}  // namespace

std::string StoreInfoS::GetNameColor(std::string_view ID) {
  const Ptr<StoreItem> item = StoreItem::CreateStoreItemData(ID);
  return Of(kNames, item ? item->m_nGrade : 0);
}

std::string StoreInfoS::GetGradeColor(int grade) { return Of(kOnDark, grade); }
std::string StoreInfoS::GradeColorOnBrightStrNew(int grade) { return Of(kOnBright, grade); }

// Grades 3 to 5 are the colours of kOnDark as bytes (89BDFD is 137, 189, 253); grade 2 is a paler
// green than there.
Color StoreInfoS::GradeColorNew(int grade) {
  switch (grade) {
    case GradeRare:
      return Bytes(155, 233, 172);
    case GradeNamed:
      return Bytes(137, 189, 253);
    case GradeSpecial:
      return Bytes(214, 169, 253);
    case GradeLegend:
      return Bytes(241, 153, 94);
    default:
      return Bytes(225, 225, 225);
  }
}

// Grade 1 and unknown grades get a mid grey here, not the near white that GradeColorNew falls back
// to.
Color StoreInfoS::GradeColorOutline(int grade) {
  return grade >= GradeRare && grade <= GradeLegend ? GradeColorNew(grade) : Bytes(128, 128, 128);
}

std::string StoreInfoS::GradeSprite(std::string_view ITEMID, std::string_view festival) {
  // The festival goes straight before the name: "cng" and a two-star item give "cngequipGreen".
  return std::string(festival) + (IsGoods(ITEMID) ? ARRSTRGRADE_ETC : Of(arrStrGradeBg, GradeOf(ITEMID)));
}

std::string StoreInfoS::GetPropBg(std::string_view ITEMID) {
  return IsGoods(ITEMID) || ITEMID.starts_with("Icon") ? PROP_ETC : Of(PROP_BG, GradeOf(ITEMID));
}

}  // namespace game
