#include "fishing/results/ViewInGame_Success.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewInGame_Success, IView_Tiny)

Ref<ViewInGame_Success> ViewInGame_Success::Instance() { return NOT_BUILT(); }

}  // namespace game
