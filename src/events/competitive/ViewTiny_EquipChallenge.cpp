/*
 * Registers the window as an IView_Tiny; its Show makes no use of the index.
 */
#include "events/competitive/ViewTiny_EquipChallenge.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_EquipChallenge, IView_Tiny)

void ViewTiny_EquipChallenge::Show(int) { NOT_BUILT(); }

}  // namespace game
