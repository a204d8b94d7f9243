/*
 * Answers which skins and effects the player has, which are new, whether a worn one has run out,
 * and which table row belongs to a look. Skins and effects are separate types with the same logic,
 * so templates do the work and the public functions pass in the map, the id prefix and the field
 * for their kind. Ids tie it together: a prefix, the item's id, and the look's number as the last
 * digit.
 */
#include "items/equipment/looks.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

// Two overloads under one name let the templates read the id of either kind.
const std::string& IdOf(const EquipSkins& look) { return look.Skin; }
const std::string& IdOf(const EquipEffects& look) { return look.Effect; }

template <class Look>
using Looks = Map<std::string, std::vector<Ptr<Look>>>;  // by equipment

// Skins may last for ever, effects don't.
bool Lasts(const EquipSkins& look) { return look.EndT == "0" || ToolTime::TimeIsExpired(look.EndT); }
bool Lasts(const EquipEffects& look) { return ToolTime::TimeIsExpired(look.EndT); }

template <class Look>
std::vector<Ptr<Look>> Lasting(const Looks<Look>& owned, std::string_view equip) {
  // This list is a copy, so erasing from it leaves the player's own list whole. The looks in it
  // are still the shared objects.
  std::vector<Ptr<Look>> lasting = owned.value(equip);
  std::erase_if(lasting, [](const Ptr<Look>& look) { return !Lasts(*look); });
  return lasting;
}

template <class Look>
bool HasNew(const Looks<Look>& owned, std::string_view equip) {
  // Looks that Lasting drops don't count as new, whatever their IsNew says.
  return std::ranges::any_of(Lasting(owned, equip), [](const Ptr<Look>& look) { return look->IsNew == 1; });
}

// "S_Rod_0005_02" for the second skin of "Rod_0005_01"; without a number that of the item itself.
std::string IdOfLook(std::string_view kind, std::string_view equip, int number) {
  if (number == 0 || equip.empty()) return std::string(kind) + std::string(equip);
  // Only the last character is replaced, so the scheme holds for numbers of one digit. For an item
  // whose id ends in 1, the numbers 0 and 1 give the same look.
  return std::string(kind) + std::string(equip.substr(0, equip.size() - 1)) + std::to_string(number);
}

// `worn` points to the field of Equip that holds the number of the worn look, Skin or Effect. The
// list is searched unfiltered, as Lasting already selects by end time. A worn look that isn't in
// it counts as not over.
template <class Look>
bool IsOver(const Looks<Look>& owned, const Ptr<Equip>& equip, std::string_view kind, int Equip::* worn) {
  if (!equip || equip->ID.empty()) return false;
  const std::string id = IdOfLook(kind, equip->ID, (*equip).*worn);
  for (const Ptr<Look>& look : owned.value(equip->ID)) {
    if (IdOf(*look) == id) return ToolTime::StringToDate(look->EndT) < ToolTime::SerTimeNewest;
  }
  return false;
}

// A place without a rod or reel needs no check here: both functions that are passed in end in
// IsOver, which answers false for no item or an empty id.
bool AnyWorn(bool (*isSo)(const Ptr<Equip>&)) {
  zq_UserInfo& player = zq_UserInfo::Instance();
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  return isSo(player.GetProp(worn.RodID)) || isSo(player.GetProp(worn.ReelID));
}

template <class Row>
Ptr<Row> LookRow(const Map<std::string, Ptr<Row>>& rows, std::string_view kind, std::string_view id) {
  // The parts are looked for anywhere in the id, so it may come with its prefix or without:
  // "Rod_0005_02" and "S_Rod_0005_02" both find the skin "S_Rod_0005_02". An id that ends in 1
  // gives none, prefix or not.
  const bool isGear = id.find("Rod_") != id.npos || id.find("Sr_") != id.npos;
  if (!isGear || id.ends_with('1')) return nullptr;
  return rows.value(id.starts_with(kind) ? std::string(id) : std::string(kind) + std::string(id));
}

constexpr const char *kSkin = "S_", *kEffect = "T_";

}  // namespace

std::vector<Ptr<EquipSkins>> ZqUtil::GetEquipSkinData(std::string_view EquipID) {
  return Lasting(zq_UserInfo::m_dicEquipSkin, EquipID);
}

std::vector<Ptr<EquipEffects>> ZqUtil::GetEquipEffectData(std::string_view EquipID) {
  return Lasting(zq_UserInfo::m_dicEquipEffect, EquipID);
}

bool ZqUtil::GetEquipSkinTime(const Ptr<Equip>& equip) {
  return IsOver(zq_UserInfo::m_dicEquipSkin, equip, kSkin, &Equip::Skin);
}

bool ZqUtil::GetEquipEffectTime(const Ptr<Equip>& equip) {
  return IsOver(zq_UserInfo::m_dicEquipEffect, equip, kEffect, &Equip::Effect);
}
bool ZqUtil::IsUsrSkin() { return AnyWorn(&GetEquipSkinTime); }
bool ZqUtil::IsUsrEffect() { return AnyWorn(&GetEquipEffectTime); }

Ptr<EquipSkinData> ZqUtil::IdIsSkin(std::string_view id) { return LookRow(zq_PropCommon::m_dicPropSkin, kSkin, id); }

Ptr<EquipEffectData> ZqUtil::IdIsEffect(std::string_view id) {
  return LookRow(zq_PropCommon::m_dicPropEffect, kEffect, id);
}

// An item with Skin 0 is looked up under its own id with the prefix, so this can find the row of
// the first look, which IdIsSkin leaves out.
Ptr<EquipSkinData> zq_PropCommon::GetUserSkinData(const Equip& equip) {
  return m_dicPropSkin.value(IdOfLook(kSkin, equip.ID, equip.Skin));
}
Ptr<EquipEffectData> zq_PropCommon::GetUserEffectData(const Equip& equip) {
  return m_dicPropEffect.value(IdOfLook(kEffect, equip.ID, equip.Effect));
}
bool zq_PropCommon::IsSkinShowEffect(std::string_view equipId) { return HasNew(zq_UserInfo::m_dicEquipSkin, equipId); }
bool zq_PropCommon::IsEffectShowEffect(std::string_view equipId) {
  return HasNew(zq_UserInfo::m_dicEquipEffect, equipId);
}
Ptr<Equip> zq_PropCommon::UserHaveThisEquip(std::string_view id) { return zq_UserInfo::Instance().GetStoredProp(id); }

}  // namespace game
