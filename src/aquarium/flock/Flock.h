// A flock of creatures that keep together, each of which steers by itself.
#pragma once

#include <string>
#include <vector>

#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

class Boid;

ENUM(BoidType, AIR, WATER, GROUND)

// What flocks can take over from each other.
struct FlockSettings {
  float minBoidVelocity = 10, maxBoidVelocity = 15;
  float randomFactor = 10;          // how strongly chance pushes them; 0 or less: not
  float leaderStrength = 5;         // 0 or less: they follow nobody
  float distanceBetweenBoids = 10;  // they keep away from nearer ones; 0 or less: from none
  bool lookAtLeader = true;         // else they face where they go
  float boidRotationDamping = 10;
  int flockSize = 50;
  Ref<Node> boidTemplate;
  float minBoidScale = 0.5F, maxBoidScale = 1.5F;
  float lostLeaderDistance = 0;  // further away they follow one of their own; 0 or less: never
  float boidVisibilityRadius = 0.5F;
  float boidMass = 1;
  BoidType boidType = BoidType::AIR;
};

// Stands beside a collider: they come in a box of its size.
class Flock : public Component, public FlockSettings {
 public:
  bool useGravity = true;
  Ref<Node> flockLeader;
  void CopyConfigurationFrom(const Flock& other) { static_cast<FlockSettings&>(*this) = other; }

  const std::vector<Ref<Boid>>& GetBoids() const { return m_boids; }
  Vec3 GetFlockCenter() const { return m_center; }  // in the flock's space; zero without boids
  Vec3 GetFlockVelocity() const { return m_velocity; }

 protected:
  void OnStarted() override;
  void Tick() override;

 private:
  void AddBoid();
  Ref<Boid> InstantiateBoid();

  std::vector<Ref<Boid>> m_boids;  // the oldest first
  Vec3 m_center{0}, m_velocity{0};
  FIELDS(Flock, minBoidVelocity, maxBoidVelocity, randomFactor, leaderStrength, distanceBetweenBoids, lookAtLeader,
         boidRotationDamping, flockSize, boidTemplate, minBoidScale, maxBoidScale, lostLeaderDistance,
         boidVisibilityRadius, boidMass, boidType, useGravity, flockLeader)
};

// Keeps looking at the middle of a flock.
class FlockFollower : public Component {
 public:
  Ref<Flock> flock;
  Ref<Label> board;  // tells about it, when there is one

 protected:
  void LateTick() override;
  FIELDS(FlockFollower, flock, board)
};

}  // namespace game
