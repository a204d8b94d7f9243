#include "items/equipment/ChangeEquipAttribute.h"

#include "engine/log.h"

namespace game {

void ChangeEquipAttribute::ChangeEquip() { NOT_BUILT(); }
void ChangeEquipAttribute::ChangeSkin() { NOT_BUILT(); }
void ChangeEquipAttribute::ChangeEffect() { NOT_BUILT(); }

}  // namespace game
