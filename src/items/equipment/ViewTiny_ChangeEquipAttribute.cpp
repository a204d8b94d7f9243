#include "items/equipment/ViewTiny_ChangeEquipAttribute.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_ChangeEquipAttribute, IView_Tiny)

void ViewTiny_ChangeEquipAttribute::Show(const Map<std::string, float>&, ChangeEquipType) { NOT_BUILT(); }

}  // namespace game
