/*
 * Requests the shared RoleValueCtrlS from the pool at start and removes its own component a frame
 * later.
 */
#include "ui/window/EtcLoad.h"

#include "player/topbar/RoleValueCtrlS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(EtcLoad, Component)

void EtcLoad::OnStarted() { start(Load()); }

Routine EtcLoad::Load() {
  UI_ViewPool::GetCommonUI<RoleValueCtrlS>("RoleValueCtrlS");
  co_await NextFrame();
  Destroy(this);
}

}  // namespace game
