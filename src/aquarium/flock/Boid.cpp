/*
 * Moves the creatures of a flock. MainLoop adds up the steering forces a few times a second and
 * changes the body's velocity, while Tick turns the boid each frame towards its leader or its way.
 * Flock has to set `flock` before a boid starts, or the boid disables itself. Forces use positions
 * local to the flock; looking and ground rays use world positions.
 */
#include "aquarium/flock/Boid.h"

#include <cmath>

#include "aquarium/flock/Flock.h"
#include "core/Debugger.h"
#include "engine/time.h"

namespace game {

REGISTER(Boid, Component)
REGISTER(AirBoid, Boid)
REGISTER(WaterBoid, AirBoid)
REGISTER(GroundBoid, Boid)

namespace {

constexpr float kDeepest = 1000;
constexpr Vec3 kDown{0, -1, 0}, kUp{0, 1, 0};

// The rotation that carries one direction onto another.
Quat Between(Vec3 from, Vec3 to) {
  const Vec3 axis = Math::Cross(from, to);
  // For unit directions at angle a these four numbers are 2 * cos(a / 2) times the wanted
  // rotation, so only their length needs mending. Opposite directions give all zeros.
  return Math::Sound({1 + Math::Dot(from, to), axis.x, axis.y, axis.z});
}

// How far the ground is below a boid, and how it leans. Flocks are no ground.
std::optional<Physics::Hit> GroundBelow(const Boid& boid) {
  constexpr float step = 0.01F;
  const Ref<Node> flock = boid.node()->parent();
  const Vec3 place = boid.node()->position();
  for (float passed = 0; passed < kDeepest;) {
    std::optional<Physics::Hit> hit = Physics::Cast(place + kDown * passed, kDown, kDeepest - passed);
    if (!hit) return std::nullopt;
    hit->distance += passed;
    if (!hit->node->IsBelow(flock.get())) return hit;
    // A hit within the flock is passed by starting again just beyond it. With a flockmate at 2 and
    // the ground 3 below the new start, the distance is 2.01 + 3 = 5.01.
    passed = hit->distance + step;
  }
  return std::nullopt;
}

}  // namespace

void Boid::PlaceInFlock(const Collider::Bounds& bounds) {
  const Vec3 half = (bounds.high - bounds.low) / 2.0F;
  const float x = Random::Range(-half.x, half.x), y = Random::Range(-half.y, half.y);
  node()->localPosition({x, y, Random::Range(-half.z, half.z)});
}

void Boid::OnStarted() {
  enabled(static_cast<bool>(flock));
  if (flock) {
    start(MainLoop());
    return;
  }
  Debugger::LogError(
      "Boid doesn't belong to any Flock (apparently there is an error during Flock initialization) - disabling Boid "
      "script!");
}

void Boid::OnShown() {
  // While `flock` is unset nothing starts here, and OnStarted begins the loop instead.
  if (flock && enabled()) start(MainLoop());
}

Routine Boid::MainLoop() {
  while (true) {
    if (flock && !absent()) ProcessMovement();
    // Random pauses spread the boids over different frames, since each pass looks at the whole
    // flock.
    co_await Seconds(Random::Range(0.1F, 0.5F));
  }
}

// --- Steering

void Boid::ProcessMovement() {
  body().velocity += Move() * Time::delta();
  LimitVelocity();
}

Vec3 Boid::Move() const {
  // Pulls towards the flock's centre and towards its average velocity; the other terms add
  // distance, leader and chance.
  return flock->GetFlockCenter() - node()->localPosition() + flock->GetFlockVelocity() - body().velocity +
         MoveToKeepDistanceFromOthers() + MoveToLeader() + MoveRandomly();
}

Vec3 Boid::MoveToKeepDistanceFromOthers() const {
  Vec3 away{0};
  for (const Ref<Boid>& other : flock->GetBoids()) {
    if (!other || other == this) continue;
    const Vec3 way = other->node()->localPosition() - node()->localPosition();
    if (Math::Length(way) < flock->distanceBetweenBoids) away -= way;
  }
  return away;
}

Vec3 Boid::MoveToLeader() const {
  if (!boidLeader || flock->leaderStrength <= 0) return Vec3(0);
  return (boidLeader->localPosition() - node()->localPosition()) * flock->leaderStrength;
}

Vec3 Boid::MoveRandomly() const {
  if (flock->randomFactor <= 0) return Vec3(0);
  const float x = Random::Range(-1.0F, 1.0F), y = Random::Range(-1.0F, 1.0F);
  return Math::Normal({x, y, Random::Range(-1.0F, 1.0F)}) * flock->randomFactor;
}

void Boid::LimitVelocity() {
  const float speed = Math::Length(body().velocity);
  if (speed <= 0) return;
  // Keeps the direction and changes only the length: speed 8 with a maximum of 4 is halved, and
  // one below the minimum is raised. A resting boid has no direction and was left out above.
  body().velocity *= Math::Clamp(speed, flock->minBoidVelocity, flock->maxBoidVelocity) / speed;
}

Vec3 Boid::LeaderWay() const {
  return flock->lookAtLeader && boidLeader ? boidLeader->position() - node()->position() : body().velocity;
}

void Boid::Tick() {
  if (!flock || absent()) return;
  const Vec3 way = LeaderWay();
  if (way != Vec3(0)) {
    node()->rotation(
        Math::Slerp(node()->rotation(), Math::LookRotation(way), Time::delta() * flock->boidRotationDamping));
  }
  CheckLeader();
}

// --- Leaders

void Boid::CheckLeader() {
  const Ref<Node>& first = flock->flockLeader;
  const auto isLost = [&] {
    return Math::Distance(first->localPosition(), node()->localPosition()) > flock->lostLeaderDistance;
  };
  const bool mayLose = flock->lostLeaderDistance > 0 && flock->leaderStrength > 0 && boidLeader && first;
  // isLost reads the flock's leader, so mayLose has to be tested first. A boid near enough, or one
  // that can't lose its leader, goes back to the flock's own leader.
  mayLose&& isLost() ? SearchForNewLeader() : void(boidLeader = first);
}

void Boid::SearchForNewLeader() {
  const auto isNear = [this](const Ref<Node>& other) {
    return Math::Distance(other->localPosition(), node()->localPosition()) <= flock->lostLeaderDistance;
  };
  // A substitute is kept while it is near. If no neighbour fits, the old leader stays.
  if (isNear(boidLeader)) return;
  for (const Ref<Boid>& other : flock->GetBoids()) {
    if (!other || other == this || !isNear(other->node()) || !isValidLeader(node(), other->boidLeader)) continue;
    boidLeader = other->node();
    return;
  }
}

// Walks up the chain of leaders. It is valid only if it ends at a node without a boid; coming back
// to `asking`, or ending at nobody, is not. If B follows C and C follows A, then A may not follow
// B, or they would circle after each other.
bool Boid::isValidLeader(const Ref<Node>& asking, Ref<Node> next) {
  while (next && next != asking) {
    const Ref<Boid> boid = next->Get<Boid>();
    if (!boid) return true;
    next = boid->boidLeader;
  }
  return false;
}

// --- Kinds

void AirBoid::Bounce(const Ref<Node>& other) {
  Ref<Node> root = other;
  while (root && root->parent()) root = root->parent();
  // Colliders may sit deep inside a boid's container, so the topmost node is searched for boids,
  // inactive ones included.
  if (!root || !flock || root->Below<Boid>(Node::Inactive)) return;
  // Moving level at 3 becomes 3 along and 3 up, which LimitVelocity then trims. Falling straight
  // down at 3 becomes rest.
  body().velocity += kUp * Math::Length(body().velocity);
  LimitVelocity();
}

void GroundBoid::PlaceInFlock(const Collider::Bounds& bounds) {
  constexpr float ofTheWay = 0.99F;
  const Vec3 half = (bounds.high - bounds.low) / 2.0F;
  const float x = Random::Range(-half.x, half.x);
  const Vec3 place{x, -half.y, Random::Range(-half.z, half.z)};
  // GroundBelow casts from where the node stands, so the boid first goes to the floor of the
  // bounds. It then sinks 99% of the way, which keeps later rays starting above the ground.
  node()->localPosition(place);
  const auto ground = GroundBelow(*this);
  node()->localPosition(place + kDown * (ground ? ground->distance * ofTheWay : kDeepest));
}

// Replaces Boid::Tick without calling it, so CheckLeader doesn't run and a ground boid keeps the
// leader it was given.
void GroundBoid::Tick() {
  if (!flock || absent()) return;
  const Vec3 way = LeaderWay();
  const auto ground = GroundBelow(*this);
  const Quat heading = way == Vec3(0) ? Quat{0, 0, 0, 0} : Math::LookRotation(way);
  const Quat tilt = ground ? Between(node()->rotation() * kUp, ground->normal) : Quat{0, 0, 0, 0};
  // The turn about the upright axis comes from the heading, the lean from the ground's slope.
  const Quat target{heading.w, tilt.x, heading.y, tilt.z};
  if (way != Vec3(0)) {
    node()->rotation(Math::Slerp(node()->rotation(), Math::Sound(target), Time::delta() * flock->boidRotationDamping));
  }
  LimitVelocity();
  // Set after the limit, so the limit doesn't touch it. The pull fades as the gap closes: 2 above
  // the ground with mass 0.5 gives -1.
  body().velocity.y = ground ? -ground->distance * body().mass : 0;
}

}  // namespace game
