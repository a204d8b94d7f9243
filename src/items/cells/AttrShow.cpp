/*
 * Turns an item into lines of text and builds a label for each. Both InitInfo methods end in
 * UpdateAttrInfo, which takes the common lines from LinesOf, adds the extras of an owned piece,
 * and replaces the labels of the last filling. The background is sized last, from the number of
 * lines. A second small component writes a weight bonus as a percentage.
 */
#include "items/cells/AttrShow.h"

#include <algorithm>

#include "data/Equip.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "fishing/fight/zq_EquipAbilityInfo.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(AttrShow, Component)
REGISTER(AdditionItem, Component)

namespace {

using enum zq_PropType;
using P = zq_PropCommon;

// What it is good for; debris for nothing yet.
std::string MainValue(zq_PropType kind, std::string_view id, const StoreItem& item) {
  switch (kind) {
    case PT_Rod:
    case PT_Reel:
      return P::AttrText_RodReel(kind, item, 0, true, "");
    case PT_Lure:
      return P::BaitAttrText(id, zq_BaitAttr::DeliciousAdd);
    case PT_Line:
      return P::LineAttrText(id, zq_LineAttr::LA_Len);
    default:
      return "";
  }
}

// The first kind that knows the id decides. An id that none of them knows gives no lines at all,
// not even the level. Otherwise the order is id, main value if there is one, then the level
// needed.
std::vector<std::string> LinesOf(std::string_view id, const StoreItem& item) {
  constexpr zq_PropType kinds[] = {PT_Rod, PT_DebrisRod, PT_DebrisReel, PT_Reel, PT_Lure, PT_Line};
  const auto kind = std::ranges::find_if(kinds, [id](zq_PropType one) { return P::IsExistProp(one, id); });
  if (kind == std::end(kinds)) return {};
  std::vector<std::string> lines{std::string(id)};
  if (std::string value = MainValue(*kind, id, item); !value.empty()) lines.push_back(std::move(value));
  // A player exactly at the level needed is high enough: for level 10, a player at 9 gets
  // strDiffMinus and one at 10 gets strWhiteCo.
  const bool isTooHigh = zq_UserInfo::UserData()->m_nLevel() < item.m_nLv;
  lines.push_back((isTooHigh ? StoreInfoS::strDiffMinus : StoreInfoS::strWhiteCo) +
                  LocalizationFishS::Get("_Bag_UseLv") + ":" + std::to_string(item.m_nLv));
  return lines;
}

}  // namespace

void AttrShow::InitInfo(const Equip& equip, const StoreItem& storeItem) {
  std::vector<std::string> extras;
  for (const std::string& option : equip.Attr.keys()) {
    const std::string name = "_Shop_OptionJustName_" + option;  // without a place for a value
    // Without a text for the name, the bare option key goes on to GetOption_Name.
    extras.push_back(LocalizationFishS::IsExists(name) ? name : option);
  }
  for (const auto& [skill, level] : equip.Skill) extras.push_back(skill + "_" + level);
  UpdateAttrInfo(equip.ID, storeItem, extras);
}

void AttrShow::InitInfo(const StoreItem& storeItem) { UpdateAttrInfo(storeItem.m_strPropID, storeItem, {}); }

void AttrShow::UpdateAttrInfo(std::string_view id, const StoreItem& item, const std::vector<std::string>& extras) {
  std::vector<std::string> lines = LinesOf(id, item);
  lines.insert(lines.end(), extras.begin(), extras.end());
  // Removes the lines of the last filling. m_objItem must not stand below mTable, or it would be
  // destroyed with them.
  for (const Ref<Node>& line : mTable->node()->children()) Destroy(line);
  for (const std::string& line : lines) {
    const Ref<Node> made = m_objItem->CopyInto(mTable->node());
    // The copy is switched on here, so the template itself can stay hidden.
    made->active(true);
    made->Get<Label>()->text(zq_GameData::GetOption_Name(line, P::HavePropRod(id), zq_EquipAbilityInfo()));
  }
  mTable->Reposition();
  // Three lines give 70 + 30 * 3 = 160; no lines leave 70.
  _SetBgHeight(70 + 30 * static_cast<int>(lines.size()));
}

void AttrShow::_SetBgHeight(int height) { mTxBg->height(static_cast<float>(height)); }

// At most one decimal: 12.5 gives "+12.5%" and 3 gives "+3%".
void AdditionItem::Init(float weight) { m_lblEndWeight->text("+" + FormatNumber(weight, "0.#") + "%"); }

}  // namespace game
