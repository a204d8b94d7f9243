/*
 * Keeps a flock at its wanted size and measures it. OnStarted fills it from the template, and Tick
 * replaces or removes boids, then averages their places and velocities, which the boids read when
 * they steer. FlockFollower turns its own node towards that centre and can write the figures on a
 * board.
 */
#include "aquarium/flock/Flock.h"

#include <algorithm>

#include "aquarium/flock/Boid.h"
#include "core/Debugger.h"
#include "engine/text.h"
#include "engine/widgets.h"

namespace game {

REGISTER(Flock, Component)
REGISTER(FlockFollower, Component)

void Flock::OnStarted() {
  enabled(boidTemplate && Get<Collider>());
  if (!boidTemplate) {
    Debugger::LogError("Boid template is not added to the Flock script component - disabling Flock script!");
  }
  if (!Get<Collider>()) {
    Debugger::LogError("Collider is not added to the Flock script component - disabling Flock script!");
  }
  for (int i = 0; enabled() && i < flockSize; ++i) AddBoid();
}

void Flock::AddBoid() {
  const Ref<Boid> boid = InstantiateBoid();
  // The parent comes first: places are local to it, and ground boids use it to tell their flock
  // from the ground.
  boid->node()->parent(node());
  boid->PlaceInFlock(Get<Collider>()->bounds());
  boid->flock = this;
  boid->boidLeader = flockLeader;
  m_boids.push_back(boid);
}

// The body belongs to a node around the copy, for the boid itself decides how it moves.
Ref<Boid> Flock::InstantiateBoid() {
  constexpr float lightest = 1e-10F;
  const Vec3 size = boidTemplate->localScale();
  const Ref<Node> outer = Node::New(boidTemplate->name() + " Container");
  const Ref<Node> looks = boidTemplate->CopyInto(outer);
  looks->active(true);
  // A body or boid left on the copy would move it apart from its container.
  for (const Ref<Component>& own : {Ref<Component>(looks->Get<Body>()), Ref<Component>(looks->Get<Boid>())}) {
    if (!own) continue;
    Debugger::LogWarning("The body and the boid of a boid template belong to its container");
    Destroy(own);
  }
  if (!looks->Get<Collider>()) {
    Debugger::LogWarning("A boid template without a collider gets a sphere");
    looks->Add<Collider>()->shape = Shape::Sphere;
  }

  const Ref<Body> body = outer->Add<Body>();
  body->gravity = useGravity;
  // A mass of zero or less becomes a tiny positive one.
  body->mass = boidMass > 0 ? boidMass : lightest;
  const Ref<Boid> boid = boidType == BoidType::WATER    ? Ref<Boid>(outer->Add<WaterBoid>())
                         : boidType == BoidType::GROUND ? Ref<Boid>(outer->Add<GroundBoid>())
                                                        : Ref<Boid>(outer->Add<AirBoid>());
  outer->localScale(size * Random::Range(minBoidScale, maxBoidScale));
  const Ref<Collider> reach = outer->Add<Collider>();
  reach->shape = Shape::Sphere;
  // The radius is divided by the length of the template's scale: scale (2, 2, 1) has length 3, so
  // radius 6 gives 2. The lower bound prevents division by zero.
  reach->size = Vec3(boidVisibilityRadius / std::max(lightest, Math::Length(size)));
  reach->volume = true;
  return boid;
}

// The number comes half way to what it should be with each frame.
void Flock::Tick() {
  // Boids destroyed elsewhere leave empty references, which must go before the loops below use
  // them.
  std::erase_if(m_boids, [](const Ref<Boid>& boid) { return !boid; });
  const auto count = [this] { return static_cast<int>(m_boids.size()); };
  // The counter rises while the gap shrinks, so they meet half way: of 10 missing, 5 are added
  // now. A single missing one is still added, so the size is reached in the end.
  for (int i = 0; i < flockSize - count(); ++i) AddBoid();
  // Closes in the same way, oldest first; a negative size counts as zero.
  for (int i = 0; i < count() - std::max(0, flockSize); ++i) {
    Destroy(m_boids.front()->node());
    m_boids.erase(m_boids.begin());
  }
  m_center = m_velocity = Vec3(0);
  for (const Ref<Boid>& boid : m_boids) {
    // With no boids the loop doesn't run, so nothing is divided by zero and both averages stay
    // zero.
    m_center += boid->node()->localPosition() / static_cast<float>(count());
    m_velocity += boid->Get<Body>()->velocity / static_cast<float>(count());
  }
}

void FlockFollower::LateTick() {
  if (!flock) return;
  const Vec3 place = flock->node()->position(), center = flock->GetFlockCenter();
  // The centre is relative to the flock, so the flock's place is added to it.
  node()->rotation(Math::LookRotation(place + center - node()->position()));
  if (!board) return;
  const auto line = [](const char* name, Vec3 v) {
    return Text::Format("\n" + std::string(name) + ": ({0:F1}, {1:F1}, {2:F1})", {v.x, v.y, v.z});
  };
  board->text("Flock Information" + line("Position", place) + line("Center", center) +
              line("Velocity", flock->GetFlockVelocity()) +
              (flock->flockLeader ? line("Leader", flock->flockLeader->position()) : ""));
}

}  // namespace game
