#include "fishing/results/ViewInGame_SuccessB.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewInGame_SuccessB, IView_Tiny)

Ref<ViewInGame_SuccessB> ViewInGame_SuccessB::Instance() { return NOT_BUILT(); }

}  // namespace game
