// Keeps a body on the sea, or lets it sink.
#pragma once

#include <vector>

#include "scene/water/Wind.h"

namespace game {

class Boyancy : public Component {
 public:
  Ref<Ocean> ocean;
  float mag = 1;         // strength of the springs under it
  float ax = 2, ay = 2;  // springs across and along
  float dampCoeff = 0.2F;
  bool sink = false;
  float sinkForce = 3;

  void Sink(bool isActive) { sink = isActive; }

 protected:
  void OnShown() override;
  void OnStarted() override;
  void FixedTick() override;

 private:
  std::vector<Vec3> blobs;
  std::vector<float> sinkForces;
  FIELDS(Boyancy, mag, ax, ay, dampCoeff, sink, sinkForce)
};

}  // namespace game
