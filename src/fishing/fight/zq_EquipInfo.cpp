#include "fishing/fight/zq_EquipInfo.h"

#include "engine/log.h"

namespace game {

void zq_EquipInfo::ResetEquipAttrSet() { NOT_BUILT(); }
void zq_EquipInfo::RefreshUserDamage() { NOT_BUILT(); }

}  // namespace game
