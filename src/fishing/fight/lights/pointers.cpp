/*
 * Turns a value from 0 to 1 into a handle's angle and mirrors it on the partner.
 */
#include "fishing/fight/lights/pointers.h"

namespace game {

REGISTER(Sub_TensionPointer, Component)
REGISTER(BentHandle, Component)
REGISTER(SubCtrl_BendSValue, BentHandle)
REGISTER(SubCtrl_BendValueTwo, BentHandle)

void BentHandle::Bend(float value) {
  m_fValue = Math::Clamp01(value);
  // With the default span of -80, a value of 0.75 gives -20 degrees and 1 gives 0.
  Handle->localEuler({0, 0, m_fRotationSpan * (1 - m_fValue)});
  const Vec3 bent = Handle->localEuler();
  Target->localEuler({bent.x, bent.y, -bent.z});
}

}  // namespace game
