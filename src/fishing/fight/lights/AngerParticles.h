// Sparks of anger, which can be drawn into a target.
#pragma once

#include <vector>

#include "engine/particles.h"

namespace game {
using namespace engine;

class AngerParticles : public Component {
 public:
  void Play();
  Routine Move();  // after a while they fly into the target and vanish there

  Ref<Particles> particleSys;
  Ref<Node> targetTransform;
  float time = 0, speed = 0;  // seconds before they fly, and on the way

 protected:
  void OnCreated() override;

 private:
  void Draw(float left);  // of their way
  std::vector<Particles::Grain> particles;
  FIELDS(AngerParticles, particleSys, targetTransform, time, speed)
  OPERATIONS(AngerParticles, Play)
};

}  // namespace game
