/*
 * Registers the settings popup; Show and HadBind hold just the NOT_BUILT marker.
 */
#include "hub/ViewTiny_Set.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_Set, IView_Tiny)

void ViewTiny_Set::Show() { NOT_BUILT(); }
void ViewTiny_Set::HadBind() { NOT_BUILT(); }

}  // namespace game
