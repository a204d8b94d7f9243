/*
 * Finds out from an id alone what kind of item it is, and tells whether a given kind has that id
 * in its table.
 */
#include "items/zq_PropCommon.h"

#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"

namespace game {

// The first match wins, so the order matters for an id that is in more than one table.
zq_PropType zq_PropCommon::TryType(std::string_view id) {
  if (id.starts_with("Coupons")) return zq_PropType::PT_Coupons;
  if (m_dicPropSkin.contains(id)) return zq_PropType::PT_Skin;
  if (m_dicPropRod.contains(id)) return zq_PropType::PT_Rod;
  if (m_dicPropLine.contains(id)) return zq_PropType::PT_Line;
  if (m_dicPropLure.contains(id)) return zq_PropType::PT_Lure;
  if (m_dicPropReel.contains(id)) return zq_PropType::PT_Reel;
  if (m_dicPropEtc.contains(id)) return zq_PropType::PT_ETC;
  if (m_dicPropTrial.contains(id)) return zq_PropType::PT_Trial;
  const Ptr<zq_DebrisData> debris = zq_GameData::GetDebrisDataById(id);
  if (debris && debris->m_iType == 2) return zq_PropType::PT_DebrisReel;
  // An id found nowhere also ends as PT_Rod, so that answer doesn't prove that the rod exists;
  // IsExistProp does.
  return debris && debris->m_iType == 1 ? zq_PropType::PT_DebrisRod : zq_PropType::PT_Rod;
}

bool zq_PropCommon::IsExistProp(zq_PropType kind, std::string_view id) {
  switch (kind) {
    case zq_PropType::PT_Rod: return m_dicPropRod.contains(id);
    case zq_PropType::PT_Reel: return m_dicPropReel.contains(id);
    case zq_PropType::PT_Lure: return m_dicPropLure.contains(id);
    case zq_PropType::PT_Line: return m_dicPropLine.contains(id);
    case zq_PropType::PT_ETC: return m_dicPropEtc.contains(id);
    // Skins, trials, coupons and debris end here too, though TryType knows them.
    default: return false;
  }
}

}  // namespace game
