/*
 * Keeps a snapshot of the worn rod, reel, line and lure and works out what a change of them does
 * to the shown values. The Change methods compare the old snapshot with what is worn now and write
 * the differences into AttributeNum by attribute name; the Set methods only renew the snapshot. A
 * snapshot must be taken before the change and a Change method called after it, else there is
 * nothing to compare. Skins and effects share one path, in which a member pointer picks the look.
 */
#include "items/equipment/ChangeEquipAttribute.h"

#include <cmath>

#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

using Changes = Map<std::string, float>;
using P = zq_PropCommon;

// One column of a table row and the name under which its difference is listed. isWhole marks a
// value that is rounded down.
template <class Row>
struct Value {
  const char* name;
  float Row::* column;
  bool isWhole = true;
};

// As the item's page tells it.
template <class Row>
float Shown(const Value<Row>& value, const Ptr<Row>& row) {
  if (!row) return 0;
  // Rounded down before the subtraction, so the difference fits the two numbers shown: 10.9 to
  // 11.1 counts as 11 - 10 = 1, not 0.2.
  return value.isWhole ? std::floor((*row).*value.column) : (*row).*value.column;
}

template <class Row, class Columns>
void Compare(Changes& changes, const Ptr<Row>& before, const Ptr<Row>& now, const Columns& columns) {
  // Without both rows nothing is listed, so a slot that was or is empty adds no entries.
  if (!before || !now) return;
  for (const Value<Row>& value : columns) changes.Set(value.name, Shown(value, now) - Shown(value, before));
}

using Rod = zq_PropData_Rod;
using Reel = zq_PropData_Reel;
using Look = EquipLookData;
constexpr Value<Rod> kRod[] = {{"_LevelUp_Dmg", &Rod::m_fDMG},
                               {"_CrlMultiple", &Rod::m_fCrlmultiple},
                               {"_AngerSpeed", &Rod::angerspeed},
                               {"_AngerDamage", &Rod::angerdamage}};
constexpr Value<Reel> kReel[] = {{"_Rofi", &Reel::rofi},
                                 {"_Crl", &Reel::crl, false},
                                 {"_DragDamage", &Reel::dragdamage},
                                 {"_TakeUpSpeed", &Reel::takeUpSpeed, false}};
// The names repeat those of kRod, since ChangeEquip adds a look's value only to an entry that the
// rod has made.
constexpr Value<Look> kRodLook[] = {{"_LevelUp_Dmg", &Look::m_fDMG},
                                    {"_CrlMultiple", &Look::CrlMultiple},
                                    {"_AngerSpeed", &Look::angerspeed},
                                    {"_AngerDamage", &Look::angerdamage}};
constexpr Value<Look> kReelLook[] = {{"_Rofi", &Look::rofi},
                                     {"_Crl", &Look::crl, false},
                                     {"_DragDamage", &Look::dragdamage},
                                     {"_TakeUpSpeed", &Look::takeUpSpeed}};
constexpr Value<zq_PropData_Line> kLine[] = {{"LINE", &zq_PropData_Line::m_fLen, false}};
constexpr Value<zq_PropData_Lure> kLure[] = {{"_Aqua_FishInfo_04", &zq_PropData_Lure::m_nShowRare, false},
                                             {"_Rare_Value", &zq_PropData_Lure::m_nShowWeight, false}};

const EquipOn& Worn() { return zq_UserInfo::UserData()->m_EquipOn; }

template <class Row>
Ptr<Row> RowOf(const Map<std::string, Ptr<Row>>& rows, const Ptr<Equip>& item) {
  return item ? rows.value(item->ID) : nullptr;
}

// Two empty slots count as different, but they have no rows, so Compare lists nothing.
bool IsSameItem(const Ptr<Equip>& a, const Ptr<Equip>& b) { return a && b && a->ID == b->ID; }

}  // namespace

void ChangeEquipAttribute::ChangeEquip() {
  // Copies, because SetEquip overwrites the members with what is worn now.
  const Gear rod = m_rod, reel = m_reel;
  const Ptr<Equip> line = m_line, lure = m_lure;
  SetEquip();
  AttributeNum = {};
  isForOtherWater = false;
  const auto compare = [this](const Gear& before, const Gear& now, auto rowOf, const auto& columns, const auto& looks) {
    if (!before.item || !now.item) return;
    // The level counts too, so an upgrade of the same item is compared.
    if (before.item->ID == now.item->ID && before.item->UpgLv == now.item->UpgLv) return;
    const auto old = rowOf(before.item), row = rowOf(now.item);
    Compare(AttributeNum, old, row, columns);
    // Looks come on top of the item's own difference. Damage from 100 to 120, with a skin of 5
    // lost, gives 20 - 5 = 15; a missing skin counts as 0.
    for (const Value<Look>& value : looks) {
      float* change = AttributeNum.get(value.name);
      if (change) *change += Shown<Look>(value, now.skin) - Shown<Look>(value, before.skin);
    }
    if (old && row && old->m_strWaterType != row->m_strWaterType) isForOtherWater = true;
  };
  compare(rod, m_rod, &zq_GameData::GetRodCurData, kRod, kRodLook);
  compare(reel, m_reel, &zq_GameData::GetReelCurData, kReel, kReelLook);
  if (!IsSameItem(line, m_line)) {
    Compare(AttributeNum, RowOf(P::m_dicPropLine, line), RowOf(P::m_dicPropLine, m_line), kLine);
  }
  if (!IsSameItem(lure, m_lure)) {
    Compare(AttributeNum, RowOf(P::m_dicPropLure, lure), RowOf(P::m_dicPropLure, m_lure), kLure);
  }
}

void ChangeEquipAttribute::SetEquip() {
  m_rod.Take(Worn().RodID);
  m_reel.Take(Worn().ReelID);
  m_line = zq_UserInfo::Instance().GetProp(Worn().LineID);
  m_lure = zq_UserInfo::Instance().GetProp(Worn().LureID);
}

// A copy, at the level that it has by a trial. Another item brings its own looks, which are no change of looks.
void ChangeEquipAttribute::Gear::Take(const std::string& id) {
  const Ptr<Equip> now = zq_UserInfo::Instance().GetProp(id, true);
  // The same item keeps the looks remembered before. So an upgrade gives no difference of looks,
  // and a new skin on it is left for ChangeSkin to find.
  if (now && !IsSameItem(item, now)) {
    skin = P::GetUserSkinData(*now);
    effect = P::GetUserEffectData(*now);
  }
  item = now;
}

template <class Row>
void ChangeEquipAttribute::ChangeLook(Ptr<Row> Gear::* look, Ptr<Row> (*worn)(const Equip&)) {
  // First the gear: if the item has changed meanwhile, its present look becomes the old one, and
  // the swap of gear isn't taken for a change of look.
  SetEquip();
  const Ptr<Row> rod = m_rod.*look, reel = m_reel.*look;
  SetLook(look, worn);
  AttributeNum = {};
  if (rod != m_rod.*look) Compare<Look>(AttributeNum, rod, m_rod.*look, kRodLook);
  if (reel != m_reel.*look) Compare<Look>(AttributeNum, reel, m_reel.*look, kReelLook);
}

template <class Row>
void ChangeEquipAttribute::SetLook(Ptr<Row> Gear::* look, Ptr<Row> (*worn)(const Equip&)) {
  SetEquip();
  for (Gear* gear : {&m_rod, &m_reel}) gear->*look = gear->item ? worn(*gear->item) : nullptr;
}

void ChangeEquipAttribute::ChangeSkin() { ChangeLook(&Gear::skin, &P::GetUserSkinData); }
void ChangeEquipAttribute::SetSkin() { SetLook(&Gear::skin, &P::GetUserSkinData); }
void ChangeEquipAttribute::ChangeEffect() { ChangeLook(&Gear::effect, &P::GetUserEffectData); }
void ChangeEquipAttribute::SetEffect() { SetLook(&Gear::effect, &P::GetUserEffectData); }

}  // namespace game
