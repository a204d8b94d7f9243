#include "fishing/fight/zq_EquipInfo.h"

#include "engine/log.h"

namespace game {

void zq_EquipInfo::ResetEquipAttrSet() { NOT_BUILT(); }

}  // namespace game
