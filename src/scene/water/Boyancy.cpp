/*
 * Keeps a body afloat by pushing it at a grid of points. OnStarted spreads the points over the
 * collider and gives each a random share of sinkForce; FixedTick then pushes up at points below
 * the water and down at those above, damped by their vertical speed. With sink set, the waves no
 * longer count and the shares pull it down.
 */
#include "scene/water/Boyancy.h"

#include <algorithm>
#include <numeric>

#include "engine/physics.h"

namespace game {

REGISTER(Boyancy, Component)

void Boyancy::OnShown() {
  if (ocean) return;
  if (const Ref<Node> sea = Node::FindTagged("Ocean")) ocean = sea->Get<Ocean>();
}

void Boyancy::OnStarted() {
  Get<Body>()->center = {0, -0.5F, 0};
  const Vec3 size = Get<Collider>()->size;
  const float across = std::max(ax - 1, 1.0F), along = std::max(ay - 1, 1.0F);
  // With ax at 3 the points lie at -0.5, 0 and 0.5 of the width.
  for (int i = 0; static_cast<float>(i) < ax; ++i) {
    for (int j = 0; static_cast<float>(j) < ay; ++j) {
      blobs.emplace_back(size.x * (static_cast<float>(i) / across - 0.5F), 1 / along,
                         size.z * (static_cast<float>(j) / along - 0.5F));
      const float weight = Random::Value();
      sinkForces.push_back(weight * weight);
    }
  }
  const float sum = std::accumulate(sinkForces.begin(), sinkForces.end(), 0.0F);
  // Scales the shares to add up to sinkForce: weights 0.25 and 0.75 of 8 become 2 and 6.
  for (float& force : sinkForces) force = sum > 0 ? force * sinkForce / sum : 0;
}

void Boyancy::FixedTick() {
  const Ref<Body> body = Get<Body>();
  for (std::size_t i = 0; i < blobs.size(); ++i) {
    const Vec3 place = node()->ToWorld(blobs[i]);
    const bool floats = ocean && ocean->enabled() && !sink;
    float pull = mag * (place.y - (floats ? Ocean::HeightAt(place.x, place.z) : 0));
    // Caps the lift at 3, however deep the point is.
    if (sink) pull = std::max(pull, -3.0F) + sinkForces[i];
    body->PushAt({0, -(pull + dampCoeff * body->VelocityAt(place).y), 0}, place);
  }
}

}  // namespace game
