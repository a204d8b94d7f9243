#include "data/zq_PropCommon.h"

#include <algorithm>

#include "core/Debugger.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"

namespace game {

namespace {

using enum zq_PropType;

template <auto& shelf>
Ptr<zq_PropData> Find(std::string_view id) {
  return shelf.value(id);
}

struct Shelf {
  zq_PropType kind;
  Ptr<zq_PropData> (*find)(std::string_view id);
  const char* unknown;
  bool isDebris = false;
};
using Catalogue = zq_PropCommon;
constexpr const char *kRod = "未知的竿ID:", *kReel = "未知的卷线轮ID:", *kLure = "未知的鱼饵ID:",
                     *kLine = "未知的鱼线ID:", *kOther = "未知的道具ID:";
constexpr Shelf kShelves[] = {
    {PT_Rod, &Find<Catalogue::m_dicPropRod>, kRod},
    {PT_Reel, &Find<Catalogue::m_dicPropReel>, kReel},
    {PT_Lure, &Find<Catalogue::m_dicPropLure>, kLure},
    {PT_Line, &Find<Catalogue::m_dicPropLine>, kLine},
    {PT_ETC, &Find<Catalogue::m_dicPropEtc>, kOther},
    {PT_Coupons, &Find<Catalogue::m_dicPropEtc>, kOther},
    {PT_Skin, &Find<Catalogue::m_dicPropSkin>, "未知的涂装ID:"},
    {PT_Trial, &Find<Catalogue::m_dicPropTrial>, "未知的试用装："},
    {PT_DebrisRod, &Find<Catalogue::m_dicPropRod>, kRod, true},
    {PT_DebrisReel, &Find<Catalogue::m_dicPropReel>, kReel, true},
    {PT_DebrisLure, &Find<Catalogue::m_dicPropLure>, kLure, true},
    {PT_DebrisLine, &Find<Catalogue::m_dicPropLine>, kLine, true},
};

zq_PropType KindOfDebris(std::string_view id) {
  const Ptr<zq_DebrisData> debris = zq_GameData::GetDebrisDataById(id);
  if (debris && debris->m_iType == 1) return PT_DebrisRod;
  return debris && debris->m_iType == 2 ? PT_DebrisReel : PT_Default;
}

}  // namespace

zq_PropType zq_PropCommon::TryType(std::string_view id) {
  if (id.starts_with("Coupons")) return PT_Coupons;
  if (m_dicPropSkin.contains(id)) return PT_Skin;
  if (m_dicPropRod.contains(id)) return PT_Rod;
  if (m_dicPropLine.contains(id)) return PT_Line;
  if (m_dicPropLure.contains(id)) return PT_Lure;
  if (m_dicPropReel.contains(id)) return PT_Reel;
  if (m_dicPropEtc.contains(id)) return PT_ETC;
  if (m_dicPropTrial.contains(id)) return PT_Trial;
  const zq_PropType debris = KindOfDebris(id);
  return debris == PT_Default ? PT_Rod : debris;
}

bool zq_PropCommon::IsExistProp(zq_PropType kind, std::string_view id) {
  switch (kind) {
    case PT_Rod:
    case PT_Reel:
    case PT_Lure:
    case PT_Line:
    case PT_ETC:
      return static_cast<bool>(std::ranges::find(kShelves, kind, &Shelf::kind)->find(id));
    case PT_DebrisRod:
    case PT_DebrisReel:
      return KindOfDebris(id) == kind;
    default:
      return false;
  }
}

Ptr<zq_PropData> zq_PropCommon::GetPropItem(zq_PropType kind, std::string_view id) {
  const auto shelf = std::ranges::find(kShelves, kind, &Shelf::kind);
  if (shelf == std::end(kShelves)) return nullptr;
  std::string wanted(id);
  if (shelf->isDebris) {
    const Ptr<zq_DebrisData> debris = zq_GameData::GetDebrisDataById(id);
    if (!debris) return nullptr;
    wanted = debris->m_strEqpId;
  }
  const Ptr<zq_PropData> row = shelf->find(wanted);
  if (!row) Debugger::LogError(shelf->unknown + wanted);
  return row;
}

int zq_PropCommon::GetPropStar(std::string_view strItemId) {
  const auto kind =
      std::ranges::find_if(m_arrPropType_shop, [&](zq_PropType one) { return IsExistProp(one, strItemId); });
  if (kind == std::end(m_arrPropType_shop)) return -1;
  const Ptr<zq_PropData> row = GetPropItem(*kind, strItemId);
  return row ? row->m_nStar : -1;
}

bool zq_PropCommon::IsXiaoHaoPin(std::string_view strPropID) {
  if (std::ranges::find(m_arrDefaultProp, strPropID) != std::end(m_arrDefaultProp)) return false;
  for (const zq_PropType kind : {PT_Rod, PT_Reel}) {
    if (IsExistProp(kind, strPropID)) return GetPropItem(kind, strPropID)->m_nMaxNaiJiu > 0;
  }
  return true;
}

}  // namespace game
