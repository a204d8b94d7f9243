#include "fishing/fight/zq_EquipInfo.h"

#include "engine/log.h"

namespace game {

const Ptr<zq_EquipAbilityInfo>& zq_EquipInfo::GetCurEquip() { return m_lastEquipAttrSet; }
void zq_EquipInfo::ResetEquipAttrSet() { NOT_BUILT(); }
void zq_EquipInfo::ResetEquipAttr_Net(Ptr<zq_EquipAbilityInfo>) { NOT_BUILT(); }
void zq_EquipInfo::ReCalcuSelfDamage() { NOT_BUILT(); }
int zq_EquipInfo::GetCurEquipUPG(zq_PropType) { return NOT_BUILT(); }

}  // namespace game
