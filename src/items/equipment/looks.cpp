#include "items/equipment/looks.h"

#include "core/ToolTime.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

const std::string& IdOf(const EquipSkins& look) { return look.Skin; }
const std::string& IdOf(const EquipEffects& look) { return look.Effect; }

template <class Look>
using Looks = Map<std::string, std::vector<Ptr<Look>>>;  // by equipment

template <class Look>
std::vector<Ptr<Look>> Lasting(const Looks<Look>& owned, std::string_view equip, bool someForEver) {
  std::vector<Ptr<Look>> lasting = owned.value(equip);
  std::erase_if(lasting, [someForEver](const Ptr<Look>& look) {
    const bool isForEver = someForEver && look->EndT == "0";
    return !isForEver && ToolTime::StringToDate(look->EndT) <= ToolTime::SerTimeNewest;
  });
  return lasting;
}

// "S_Rod_0005_02" is the second skin of "Rod_0005_01".
template <class Look>
bool IsOver(const Looks<Look>& owned, const Ptr<Equip>& equip, std::string_view kind, int Equip::* worn) {
  if (!equip || equip->ID.empty()) return false;
  const std::string id = std::string(kind) + equip->ID.substr(0, equip->ID.size() - 1) + std::to_string((*equip).*worn);
  for (const Ptr<Look>& look : owned.value(equip->ID)) {
    if (IdOf(*look) == id) return ToolTime::StringToDate(look->EndT) < ToolTime::SerTimeNewest;
  }
  return false;
}

bool IsWorn(bool (*isSo)(const Ptr<Equip>&)) {
  zq_UserInfo& player = zq_UserInfo::Instance();
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  return isSo(player.GetProp(worn.RodID)) || isSo(player.GetProp(worn.ReelID));
}

template <class Row>
Ptr<Row> LookRow(const Map<std::string, Ptr<Row>>& rows, std::string_view kind, std::string_view id) {
  const bool isGear = id.find("Rod_") != id.npos || id.find("Sr_") != id.npos;
  if (!isGear || id.ends_with('1')) return nullptr;
  return rows.value(id.starts_with(kind) ? std::string(id) : std::string(kind) + std::string(id));
}

constexpr const char *kSkin = "S_", *kEffect = "T_";

}  // namespace

std::vector<Ptr<EquipSkins>> ZqUtil::GetEquipSkinData(std::string_view EquipID) {
  return Lasting(zq_UserInfo::m_dicEquipSkin, EquipID, true);
}

std::vector<Ptr<EquipEffects>> ZqUtil::GetEquipEffectData(std::string_view EquipID) {
  return Lasting(zq_UserInfo::m_dicEquipEffect, EquipID, false);
}

bool ZqUtil::GetEquipSkinTime(const Ptr<Equip>& equip) {
  return IsOver(zq_UserInfo::m_dicEquipSkin, equip, kSkin, &Equip::Skin);
}

bool ZqUtil::GetEquipEffectTime(const Ptr<Equip>& equip) {
  return IsOver(zq_UserInfo::m_dicEquipEffect, equip, kEffect, &Equip::Effect);
}
bool ZqUtil::IsUsrSkin() { return IsWorn(&GetEquipSkinTime); }
bool ZqUtil::IsUsrEffect() { return IsWorn(&GetEquipEffectTime); }

Ptr<EquipSkinData> ZqUtil::IdIsSkin(std::string_view id) { return LookRow(zq_PropCommon::m_dicPropSkin, kSkin, id); }

Ptr<EquipEffectData> ZqUtil::IdIsEffect(std::string_view id) {
  return LookRow(zq_PropCommon::m_dicPropEffect, kEffect, id);
}

}  // namespace game
