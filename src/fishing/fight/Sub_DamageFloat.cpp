#include "fishing/fight/Sub_DamageFloat.h"

#include "engine/log.h"

namespace game {

REGISTER(Sub_DamageFloat, Component)

void Sub_DamageFloat::DamageNormalRunning(int) { NOT_BUILT(); }
void Sub_DamageFloat::DamageCRLRunning(int) { NOT_BUILT(); }
void Sub_DamageFloat::DamageSkillRunning(int) { NOT_BUILT(); }

}  // namespace game
