/*
 * Tells what an item id is and reads its row, grade and comparison value from the catalogue's
 * static maps, which must be filled first. The table kShelves ties a kind to its map, and
 * GetPropItem and IsExistProp search through it. Debris has no row of its own here: GetPropItem
 * turns its id into that of the equipment through zq_GameData. Grades and comparisons build on
 * these lookups.
 */
#include "data/zq_PropCommon.h"

#include <algorithm>

#include "core/Debugger.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"

namespace game {

namespace {

using enum zq_PropType;

// The maps hold different row types; handing each row out as zq_PropData gives all instances one
// signature, so that kShelves can point to them.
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

// An unknown id and a type other than 1 or 2 both come out as PT_Default, which TryType takes as
// no debris.
zq_PropType KindOfDebris(std::string_view id) {
  const Ptr<zq_DebrisData> debris = zq_GameData::GetDebrisDataById(id);
  if (debris && debris->m_iType == 1) return PT_DebrisRod;
  return debris && debris->m_iType == 2 ? PT_DebrisReel : PT_Default;
}

}  // namespace

// The order decides when several tests fit: a coupon that lies in m_dicPropEtc is still
// PT_Coupons. PT_Rod as a result doesn't prove that the id exists.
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
      // The result of the search needs no check, since these five kinds each have an entry in
      // kShelves. A kind added to these cases needs one too.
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
    // An unknown debris id ends here without a log entry; one whose equipment is missing is logged
    // below under the equipment's id.
    const Ptr<zq_DebrisData> debris = zq_GameData::GetDebrisDataById(id);
    if (!debris) return nullptr;
    wanted = debris->m_strEqpId;
  }
  const Ptr<zq_PropData> row = shelf->find(wanted);
  if (!row) Debugger::LogError(shelf->unknown + wanted);
  return row;
}

Ptr<zq_PropData> zq_PropCommon::TryData(std::string_view strItemId) {
  for (const zq_PropType kind : {PT_Rod, PT_Reel, PT_Lure, PT_Line}) {
    // Asking first keeps the log quiet, as GetPropItem reports a miss as an error.
    if (IsExistProp(kind, strItemId)) return GetPropItem(kind, strItemId);
  }
  return nullptr;
}

namespace {

template <class Row>
std::string ModelOf(const Ptr<Row>& row) {
  return row ? row->m_strModel : "";
}

}  // namespace

std::string zq_PropCommon::GetRodModel(std::string_view id) { return ModelOf(GetPropRod(id)); }
std::string zq_PropCommon::GetReelModel(std::string_view id) { return ModelOf(GetPropReel(id)); }
std::string zq_PropCommon::GetLureModel(std::string_view lureID) { return ModelOf(GetPropLure(lureID)); }

int zq_PropCommon::GetPropStar(std::string_view strItemId) {
  const auto kind =
      std::ranges::find_if(m_arrPropType_shop, [&](zq_PropType one) { return IsExistProp(one, strItemId); });
  if (kind == std::end(m_arrPropType_shop)) return -1;
  const Ptr<zq_PropData> row = GetPropItem(*kind, strItemId);
  // Debris can pass IsExistProp and still have no row, because only its record is checked there,
  // not the equipment it names.
  return row ? row->m_nStar : -1;
}

int zq_PropCommon::PropStarNum(std::string_view id) {
  const Ptr<zq_PropData> row = TryData(id);
  return row ? row->m_nStar : 1;
}

int zq_PropCommon::GetPropStar_ByPrefix(std::string_view id) {
  if (const Ptr<zq_PropData> row = TryData(id)) return row->m_nStar;
  if (zq_GameData::IsKey_Copper(id)) return 2;
  if (zq_GameData::IsKey_Silver(id)) return 3;
  return zq_GameData::IsKey_King(id) ? 4 : 1;
}

// The casts drop the fraction, so rods with damage 12.1 and 12.9 both give 12 and compare as
// equal. An id that this kind doesn't have gives 0.
int zq_PropCommon::GetPropCompareValue(zq_PropType pt, std::string_view pId) {
  if (!IsExistProp(pt, pId)) return 0;
  switch (pt) {
    case PT_Rod:
    case PT_Reel:
      return static_cast<int>(GetPropItem(pt, pId)->m_fDMG);
    case PT_Lure:
      return GetPropLure(pId)->m_nNO;
    case PT_Line:
      return static_cast<int>(GetPropLine(pId)->m_fLen);
    default:
      return 0;
  }
}

namespace {

int Compare(int a, int b) { return a < b ? -1 : a > b ? 1 : 0; }

}  // namespace

int zq_PropCommon::ComparePropValue(zq_PropType pt, std::string_view a, std::string_view b) {
  return Compare(GetPropCompareValue(pt, a), GetPropCompareValue(pt, b));
}

// Both ids must exist, or an unknown one would enter the comparison as 0. With 150 for the defier
// and 120 for the current one, Compare(120, 150) is -1, hence true; equal values give false.
bool zq_PropCommon::IsByondCurProp(zq_PropType pt, std::string_view strDefier, std::string_view strCur) {
  return IsExistProp(pt, strDefier) && IsExistProp(pt, strCur) && ComparePropValue(pt, strCur, strDefier) < 0;
}

int zq_PropCommon::SortLinePriority(const zq_PropData_Line& a, const zq_PropData_Line& b) {
  return Compare(a.m_nPriority, b.m_nPriority);
}

float zq_PropCommon::CalcPropUpgDMG(const Ptr<zq_PropData>& pd) { return pd ? pd->m_fDMG : 0; }

// All places take the same lures.
Ptr<zq_PropData_Lure> zq_PropCommon::GetPlaceAndStarLureMax(int, int star) {
  const auto lure = std::ranges::find(m_listPropLure, star, [](const auto& row) { return row->m_nStar; });
  return lure == m_listPropLure.end() ? nullptr : *lure;
}

float zq_PropCommon::GetCurrPlaceLureMin(int place) {
  return zq_GameData::m_listPlace.at(static_cast<std::size_t>(place))->m_fMinHP;
}

std::string zq_PropCommon::GetPropCorner(std::string_view id) {
  if (id.find("D_") != id.npos) id.remove_prefix(2);
  const Ptr<zq_PropData> row = TryData(id);
  return row ? row->m_strWaterType + "Corner" : "";
}

// The default gear is ruled out first, so Line_0001_01 gives false while other lines give true.
// Rods and reels depend on m_nMaxNaiJiu; an unknown id ends as true.
bool zq_PropCommon::IsXiaoHaoPin(std::string_view strPropID) {
  if (std::ranges::find(m_arrDefaultProp, strPropID) != std::end(m_arrDefaultProp)) return false;
  for (const zq_PropType kind : {PT_Rod, PT_Reel}) {
    if (IsExistProp(kind, strPropID)) return GetPropItem(kind, strPropID)->m_nMaxNaiJiu > 0;
  }
  return true;
}

}  // namespace game
