/*
 * Holds the sparks in the target's space and, after a delay, shrinks their positions to zero
 * there, so that they meet at the target.
 */
#include "fishing/fight/lights/AngerParticles.h"

#include "engine/tween.h"

namespace game {

REGISTER(AngerParticles, Component)

void AngerParticles::OnCreated() {
  if (particleSys) particleSys->space = targetTransform;
}

void AngerParticles::Play() {
  if (const Ref<Particles> own = Get<Particles>()) own->Play();
}

Routine AngerParticles::Move() {
  co_await RealSeconds(time);
  particles = particleSys->grains();
  Tween::To(this, [] { return 1.0F; }, [this](float left) { Draw(left); }, 0.0F, speed);
}

void AngerParticles::Draw(float left) {
  if (!particleSys) return;
  std::vector<Particles::Grain> drawn = particles;
  for (Particles::Grain& grain : drawn) {
    // Each frame starts from the stored copy, so a spark at 10 stands at 5 when half is left;
    // shrinking the live grains would compound.
    grain.place *= left;
    grain.speed = Vec3(0);
    if (Math::Length(grain.place) <= 0.01F) grain.size = 0;
  }
  particleSys->grains() = std::move(drawn);
}

}  // namespace game
