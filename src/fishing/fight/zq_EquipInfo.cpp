/*
 * Builds one record of what the worn rod, reel, line and lure are worth, and keeps it until other
 * equipment is worn. GetCurEquip compares the worn ids with those of the last record and has
 * ResetEquipAttrSet build anew when one differs. That feeds each item and its table row to a fresh
 * record, and ResetEquipAttr_Net puts the record in place, sums the player's damage and tells the
 * listeners. The other getters read the player's items directly. Whatever asks for a worn item
 * needs the user data to be loaded; only GetCurEquip checks for it.
 */
#include "fishing/fight/zq_EquipInfo.h"

#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/math.h"
#include "items/StoreItem.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"

namespace game {

using enum zq_PropType;

namespace {

EquipOn lastEquipment;  // what the record stands for

std::string WornId(zq_PropType kind) {
  const EquipOn& on = zq_UserInfo::UserData()->m_EquipOn;
  switch (kind) {
    case PT_Rod:
      return on.RodID;
    case PT_Reel:
      return on.ReelID;
    case PT_Lure:
      return on.LureID;
    case PT_Line:
      return on.LineID;
    default:
      return "";
  }
}

Ptr<Equip> Worn(zq_PropType kind) {
  const std::string id = WornId(kind);
  return id.empty() ? nullptr : zq_UserInfo::Instance().GetProp(id, true);
}

// A rod or reel has a row for each upgrade level, so the id alone could give the row of another
// level. Null when no row fits both.
template <class Row>
Ptr<zq_PropData> RowAt(const std::vector<Ptr<Row>>& rows, const Equip& item) {
  for (const Ptr<Row>& row : rows) {
    if (row->m_strID == item.ID && row->Lv == item.UpgLv) return row;
  }
  return nullptr;
}

// Looks are numbered in the last letter of their model's name.
template <class Look>
Ptr<Look> Chosen(const Map<std::string, std::vector<Ptr<Look>>>& looks, std::string_view id, int Equip::* index) {
  if (id.empty()) return nullptr;
  const Ptr<Equip> item = zq_UserInfo::Instance().GetProp(id);
  // The last character of the id gives way to the chosen number: "abc1" with look 3 asks for the
  // model "abc3". An item that the player does not have counts as look 1.
  const std::string model = std::string(id.substr(0, id.size() - 1)) + std::to_string(item ? (*item).*index : 1);
  for (const Ptr<Look>& look : looks.value(id)) {
    if (look->m_strModel == model) return look;
  }
  return nullptr;
}

// Without a look the item keeps the model and icon that it has.
void PutOn(StoreItem& item, const Ptr<EquipLookData>& look) {
  if (!look) return;
  item.m_strModelPath = look->m_strModel;
  item.m_strTuBiao = look->m_strIcon;
}

}  // namespace

// The reference is to the shared pointer itself, so one that is held on to shows the next record
// after a rebuild. Before the user data is there, the present record is given as it is.
const Ptr<zq_EquipAbilityInfo>& zq_EquipInfo::GetCurEquip() {
  if (!zq_UserInfo::UserData()) return m_lastEquipAttrSet;
  const EquipOn& on = zq_UserInfo::UserData()->m_EquipOn;
  // Only ids are compared. A new level or look of the same item goes unnoticed here and needs a
  // call of ResetEquipAttrSet.
  if (on.RodID != lastEquipment.RodID || on.ReelID != lastEquipment.ReelID || on.LineID != lastEquipment.LineID ||
      on.LureID != lastEquipment.LureID) {
    ResetEquipAttrSet();
  }
  return m_lastEquipAttrSet;
}

void zq_EquipInfo::ResetEquipAttrSet() {
  // A new record begins at zero, so an empty slot adds nothing and nothing of the former set
  // remains.
  const auto record = Ptr<zq_EquipAbilityInfo>::New();
  const auto take = [&record](zq_PropType kind, const Ptr<Equip>& item, const Ptr<zq_PropData>& row) {
    const bool hasLook = kind == PT_Rod || kind == PT_Reel;
    record->EquipProp(row, kind, item->Attr, item->Skill, item->UpgLv, hasLook ? GetCurEquipSkin(item->ID) : nullptr);
  };
  if (const Ptr<Equip> rod = Worn(PT_Rod)) take(PT_Rod, rod, RowAt(zq_PropCommon::m_listTotalPropRod, *rod));
  if (const Ptr<Equip> reel = Worn(PT_Reel)) take(PT_Reel, reel, RowAt(zq_PropCommon::m_listTotalPropReel, *reel));
  if (const Ptr<Equip> line = Worn(PT_Line)) take(PT_Line, line, zq_PropCommon::m_dicPropLine.value(line->ID));
  if (const Ptr<Equip> lure = Worn(PT_Lure)) take(PT_Lure, lure, zq_PropCommon::m_dicPropLure.value(lure->ID));
  ResetEquipAttr_Net(record);
  if (const auto& changes = zq_UserInfo::UserData()->changeEquipAttribute) changes->ChangeEquip();
}

void zq_EquipInfo::ResetEquipAttr_Net(Ptr<zq_EquipAbilityInfo> record) {
  // Noted before the event runs: a listener that calls GetCurEquip then finds equal ids and does
  // not start another rebuild.
  lastEquipment = zq_UserInfo::UserData()->m_EquipOn;
  m_lastEquipAttrSet = std::move(record);
  // The damage comes before the event, so that listeners read the new sum.
  ReCalcuSelfDamage();
  EvtRefreshEquipAttr();
}

void zq_EquipInfo::ReCalcuSelfDamage() {
  const zq_EquipAbilityInfo& gear = *m_lastEquipAttrSet;
  const Ptr<zq_NewPersionCSV> player = zq_GameData::GetPersionCSV(zq_UserInfo::UserData()->m_nLevel());
  // Player 50, reel 20, rod 30 and a rod bonus of 5 make 105. A level without a row counts as 0.
  CurrSelfDamage = (player ? player->dmg : 0) + static_cast<float>(gear.ReelBaseDmg + gear.RodBaseDmg) +
                   gear.RodDmgBonus + gear.ReelDmgBonus;
}

Ptr<zq_PropData> zq_EquipInfo::GetCurProp(zq_PropType kind) {
  const Ptr<Equip> item = Worn(kind);
  return item ? zq_PropCommon::GetPropItem(kind, item->ID) : nullptr;
}

Ptr<EquipSkinData> zq_EquipInfo::GetCurEquipSkin(std::string_view id) {
  return Chosen(zq_PropCommon::m_dicPropEquipSkins, id, &Equip::Skin);
}
Ptr<EquipEffectData> zq_EquipInfo::GetCurEquipEffect(std::string_view id) {
  return Chosen(zq_PropCommon::m_dicPropEquipEffects, id, &Equip::Effect);
}
void zq_EquipInfo::GetCurEquipSkin(StoreItem& item) { PutOn(item, GetCurEquipSkin(item.m_strPropID)); }
void zq_EquipInfo::GetCurEquipEffect(StoreItem& item) { PutOn(item, GetCurEquipEffect(item.m_strPropID)); }

// Kinds other than rod and reel, like an empty slot, give an empty map, so callers need no check
// for null.
Map<std::string, std::string> zq_EquipInfo::GetCurEquipAttr(zq_PropType kind) {
  const Ptr<Equip> item = kind == PT_Rod || kind == PT_Reel ? Worn(kind) : nullptr;
  return item ? item->Attr : Map<std::string, std::string>();
}
Map<std::string, std::string> zq_EquipInfo::GetCurEquipSkill(zq_PropType kind) {
  const Ptr<Equip> item = kind == PT_Rod || kind == PT_Reel ? Worn(kind) : nullptr;
  return item ? item->Skill : Map<std::string, std::string>();
}
int zq_EquipInfo::GetCurEquipUPG(zq_PropType kind) {
  const Ptr<Equip> item = kind == PT_Rod || kind == PT_Reel ? Worn(kind) : nullptr;
  return item ? item->UpgLv : 0;
}

}  // namespace game
