/*
 * Shows, moves and hides a fixed set of effect nodes that are reused and not created per call.
 * Callers name a kind; M_DicEffect turns it into a node through a map filled from the node names
 * on first use. A kind without a node is passed over silently. StopAll goes through Effects itself
 * and so also reaches nodes whose name matches no kind.
 */
#include "fishing/round/scene/ParticleEffManagerS.h"

#include "engine/particles.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/main/GameMainCtrl.h"

namespace game {

REGISTER(ParticleEffManagerS, Component)

namespace {

void Show(const Ref<Node>& effect, bool shown) { effect->active(shown); }

// Waits at least one frame before it looks, then until the particles have stopped. An effect
// without particles is hidden after that one frame, and one destroyed meanwhile is left alone.
Routine HideOnceDone(Ref<Node> effect) {
  const Ref<Particles> particles = effect->Below<Particles>(Node::Inactive);
  do {
    co_await NextFrame();
  } while (effect && particles && particles->isPlaying());
  if (effect) Show(effect, false);
}

}  // namespace

const Map<ParticleEffType, Ref<Node>>& ParticleEffManagerS::M_DicEffect() {
  // Nodes added to Effects after the map has been filled are not picked up.
  if (m_DicEffect.empty()) {
    for (const Ref<Node>& effect : Effects) {
      if (const auto type = EnumFrom<ParticleEffType>(effect->name())) m_DicEffect.Set(*type, effect);
    }
  }
  return m_DicEffect;
}

void ParticleEffManagerS::TryShowEffect(ParticleEffType eType, Vec3 position) {
  const Ref<Node> effect = M_DicEffect().value(eType);
  if (!effect) return;
  const bool isSplash = eType == ParticleEffType::FallInWater;
  // Only a splash during the fight shakes the camera.
  if (isSplash && GameMainCtrl::Instance->GetCtrl_R() == FSMRule::GameFighting_R) {
    GameCameraCtrl::Instance->WobbleBegin(0.5F, 0.1F);
  }
  effect->position(position);
  if (isSplash || eType == ParticleEffType::Jump) Show(effect, false);  // it plays again from its start
  // Kinds other than splash and jump are not switched off first, so one that already shows just
  // goes on at the new position.
  Show(effect, true);
}

void ParticleEffManagerS::MoveEffect(ParticleEffType eType, Vec3 position) {
  // Moves the node whether it shows or not, and does not switch it on.
  if (const Ref<Node> effect = M_DicEffect().value(eType)) effect->position(position);
}

void ParticleEffManagerS::StopEffectNew(ParticleEffType eType, bool waitDone) {
  const Ref<Node> effect = M_DicEffect().value(eType);
  if (!effect) return;
  if (waitDone) {
    start(HideOnceDone(effect));
  } else {
    Show(effect, false);
  }
}

void ParticleEffManagerS::StopAll() {
  for (const Ref<Node>& effect : Effects) Show(effect, false);
}

void ParticleEffManagerS::DiaoLuoColorCtrl(int star) {
  const Ref<Node> drop = M_DicEffect().value(ParticleEffType::Diaoluo);
  const Ref<Particles> particles = drop ? drop->Below<Particles>(Node::Inactive) : nullptr;
  // The star counts from zero: with four colours 3 picks the last, while 4 or -1 leave the colour
  // as it is.
  if (particles && star >= 0 && static_cast<std::size_t>(star) < LightEffects.size()) {
    particles->startColor = LightEffects[static_cast<std::size_t>(star)];
  }
}

}  // namespace game
