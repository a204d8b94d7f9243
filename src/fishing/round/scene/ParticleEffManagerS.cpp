#include "fishing/round/scene/ParticleEffManagerS.h"

#include "engine/log.h"

namespace game {

REGISTER(ParticleEffManagerS, Component)

void ParticleEffManagerS::TryShowEffect(ParticleEffType, Vec3) { NOT_BUILT(); }
void ParticleEffManagerS::MoveEffect(ParticleEffType, Vec3) { NOT_BUILT(); }
void ParticleEffManagerS::StopEffectNew(ParticleEffType, bool) { NOT_BUILT(); }
void ParticleEffManagerS::StopAll() { NOT_BUILT(); }
void ParticleEffManagerS::DiaoLuoColorCtrl(int) { NOT_BUILT(); }
const Map<ParticleEffType, Ref<Node>>& ParticleEffManagerS::M_DicEffect() { return m_DicEffect; }

}  // namespace game
