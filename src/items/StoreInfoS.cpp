#include "items/StoreInfoS.h"

#include <array>

#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "items/StoreItem.h"

namespace game {

namespace {

using ByGrade = std::array<const char*, 6>;  // the first is for anything else
constexpr ByGrade kColors{"[F2FBFCFF]", "[F2FBFCFF]", "[5EFF5DFF]", "[58BEFEFF]", "[BF65F7FF]", "[FF7D01FF]"};
constexpr ByGrade kFrames{"equipGray", "equipWhite", "equipGreen", "equipBlue", "equipPurple", "equipOrange"};
constexpr ByGrade kBackgrounds{"bg_Item_1", "bg_Item_1", "bg_Item_2", "bg_Item_3", "bg_Item_4", "bg_Item_5"};
constexpr const char *kColourful = "equipColorful", *kGoods = "bg_Item_6";

const char* Of(const ByGrade& looks, int grade) {
  return looks[grade >= 1 && grade <= 5 ? static_cast<std::size_t>(grade) : 0];
}

// Money and what is counted like it has no grade.
bool IsGoods(std::string_view id) { return id.starts_with("Ie") || id == "D_Kun" || id.starts_with("Coupons"); }

int GradeOf(std::string_view id) {
  if (id.starts_with("D")) id.remove_prefix(std::min<std::size_t>(id.size(), 2));  // debris look like what they make
  const Ptr<zq_PropData> row = zq_PropCommon::GetPropItem(zq_PropCommon::TryType(id), id);
  return row ? row->m_nStar : 0;
}

}  // namespace

std::string StoreInfoS::GetNameColor(std::string_view ID) {
  const Ptr<StoreItem> item = StoreItem::CreateStoreItemData(ID);
  return Of(kColors, item ? item->m_nGrade : 0);
}

std::string StoreInfoS::GradeSprite(std::string_view ITEMID) {
  return IsGoods(ITEMID) ? kColourful : Of(kFrames, GradeOf(ITEMID));
}

std::string StoreInfoS::GradeSprite(int grade) { return Of(kFrames, grade); }

std::string StoreInfoS::GetPropBg(std::string_view ITEMID) {
  return IsGoods(ITEMID) || ITEMID.starts_with("Icon") ? kGoods : Of(kBackgrounds, GradeOf(ITEMID));
}

}  // namespace game
