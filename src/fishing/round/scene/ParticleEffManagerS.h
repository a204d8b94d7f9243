// The fixed set of effects of the fishing scene: splash, ripples, jumps, drops.
#pragma once

#include <vector>

#include "core/Singletons.h"

namespace game {

ENUM(ParticleEffType, FallInWater, Circlewise, MoveHor, SmallMoveHor, Rewind, Jump, Skill, Diaoluo)

class ParticleEffManagerS : public Component {
 public:
  std::vector<Ref<Node>> Effects;   // each named like its kind
  std::vector<Color> LightEffects;  // of the drops, by grade

  void TryShowEffect(ParticleEffType eType, Vec3 position);
  void MoveEffect(ParticleEffType eType, Vec3 position);
  void StopEffectNew(ParticleEffType eType, bool waitDone);
  void StopAll();
  void DiaoLuoColorCtrl(int star);
  const Map<ParticleEffType, Ref<Node>>& M_DicEffect();

 private:
  Map<ParticleEffType, Ref<Node>> m_DicEffect;
  FIELDS(ParticleEffManagerS, Effects, LightEffects)
};

}  // namespace game
