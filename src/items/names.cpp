// Names and values of items as the player reads them.
#include <cmath>

#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "items/StoreItem.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

namespace {

using enum zq_PropType;
using L = LocalizationFishS;

// The localized text of the key fills {0} of the form and the value fills {1}, so a form can place
// or colour the two as it likes.
std::string Named(std::string_view key, const engine::Text::Value& value, std::string_view form) {
  return engine::Text::Format(form, {L::Get(key), value});
}

// As shown: a tenth, halves to the even number.
float DamageOf(zq_PropType kind, const StoreItem& item, std::string_view id) {
  // A given id wins over the item's own, which serves only when the id is empty.
  const std::string_view wanted = id.empty() ? item.m_strPropID : id;
  const Ptr<zq_PropData> row = zq_PropCommon::GetPropItem(kind, wanted);
  // A damage of 47 gives 4.7 and is shown as 5. The -1 stands for a missing row, and both callers
  // test for a negative number to find it.
  return row ? std::nearbyint(row->m_fDMG * 0.1F) : -1;
}

}  // namespace

std::pair<std::string, std::string> zq_PropCommon::DisplayPropSplitName(std::string_view propId, int upgNum) {
  // The space after the level belongs to the first part: 3 gives "+3 ", while 0 or less gives an
  // empty text. So the parts can be joined as they are, without a stray gap before the name.
  return {upgNum >= 1 ? "+" + std::to_string(upgNum) + " " : "", L::Get(propId)};
}

std::string zq_PropCommon::DisplayPropName(std::string_view propId, int upgNum) {
  const auto [level, name] = DisplayPropSplitName(propId, upgNum);
  return level + name;
}

std::string zq_PropCommon::AttrText_RodReel(zq_PropType pt, const StoreItem& storeBaseItem, int, bool showTotal,
                                            std::string_view _PropName) {
  const float damage = DamageOf(pt, storeBaseItem, _PropName);
  // A missing row gives an empty text, but a damage of 0 is still shown.
  if (damage < 0) return "";
  const char* key = pt == PT_Reel ? "*B1_Info_ReelHarm" : pt == PT_Rod ? "*B1_Info_RodHarm" : "";
  // showTotal changes only the colour tags and the gap between name and number. The number is the
  // same either way.
  return Named(key, damage, showTotal ? "[ffb900]{0}  [ffe300]{1}" : "{0} {1}");
}

std::string zq_PropCommon::AttrText_RodReel1(zq_PropType pt, const StoreItem& storeBaseItem,
                                             std::string_view _PropName) {
  const float damage = DamageOf(pt, storeBaseItem, _PropName);
  // The bare number, without a name or colours, and again an empty text for a missing row.
  return damage < 0 ? "" : engine::Text::Of(damage);
}

float zq_PropCommon::LineAttrValue(const Ptr<zq_PropData_Line>& l, zq_LineAttr attr) {
  // A missing row and an attribute not handled here both give 0, so the caller can't tell them
  // from a true 0.
  if (!l) return 0;
  return attr == zq_LineAttr::LA_Tension ? l->m_fLineTension : attr == zq_LineAttr::LA_Len ? l->m_fLen : 0;
}

std::string zq_PropCommon::LineAttrText(std::string_view id, zq_LineAttr attr) {
  // An unknown id is not caught here: its 0 goes on into the text, unlike the damage texts, which
  // stay empty.
  const float value = LineAttrValue(GetPropLine(id), attr);
  switch (attr) {
    case zq_LineAttr::LA_Len:
      return Named("*B1_Info_Fish_WireLength", L::GetLengthOfLineDistanceInt(value), "[ffb900]{0} [ffe300]{1}");
    case zq_LineAttr::LA_Tension:
      // The factor is part of what the player reads: a tension of 0.0005 is shown as about 50%.
      return Named("*B1_Info_FishWire_Effic", value * 100000, "[ffb900]{0} [ffe300]{1}%");
    default:
      return "";
  }
}

float zq_PropCommon::BaitAttrValue(const Ptr<zq_PropData_Lure>& b, zq_BaitAttr attr) {
  if (!b) return 0;
  switch (attr) {
    case zq_BaitAttr::WeightAdd:
      return b->m_fFishWeightAdd;
    case zq_BaitAttr::RareAdd:
      return b->m_fFishRareAdd;
    case zq_BaitAttr::DeliciousAdd:
      return static_cast<float>(b->m_iDelicious);
    default:
      return 0;
  }
}

std::string zq_PropCommon::BaitAttrText(std::string_view id, zq_BaitAttr attr) {
  const float value = BaitAttrValue(GetPropLure(id), attr);
  // At most one decimal, and none for whole numbers: 12.5 stays "12.5" and 12 is "12". Only the
  // two shares below use it; the delicious value is passed on as the number itself.
  const std::string tenths = FormatNumber(value, "0.#");
  constexpr const char* share = "[ffb900]{0} [ffe300]{1}%";
  switch (attr) {
    case zq_BaitAttr::DeliciousAdd:
      return Named("*B1_Info_Fish_dilicious", value, "[ffb900]{0} [ffe300]{1}");
    case zq_BaitAttr::WeightAdd:
      return Named("*B1_Info_BigFish_Prob", tenths, share);
    case zq_BaitAttr::RareAdd:
      return Named("*B1_Info_FishRarity", tenths, share);
    default:
      return Named("", 0, share);
  }
}

}  // namespace game
