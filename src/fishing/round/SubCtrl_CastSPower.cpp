#include "fishing/round/SubCtrl_CastSPower.h"

#include "engine/log.h"

namespace game {

REGISTER(SubCtrl_CastSPower, Component)

void SubCtrl_CastSPower::Begin(ActionDefault) { NOT_BUILT(); }
void SubCtrl_CastSPower::EndJudge() { NOT_BUILT(); }
void SubCtrl_CastSPower::Tick() { NOT_BUILT(); }

}  // namespace game
