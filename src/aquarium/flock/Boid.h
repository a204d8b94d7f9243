// One creature of a flock.
#pragma once

#include "engine/physics.h"

namespace game {
using namespace engine;

class Flock;

class Boid : public Component {
 public:
  Ref<Flock> flock;
  Ref<Node> boidLeader;

  virtual void PlaceInFlock(const Collider::Bounds& bounds);
  void ProcessMovement();
  // Whether who follows `next` does not follow `asking` in the end.
  static bool isValidLeader(const Ref<Node>& asking, Ref<Node> next);

 protected:
  void OnStarted() override;
  void OnShown() override;
  void Tick() override;
  Body& body() const { return *Get<Body>(); }
  Vec3 LeaderWay() const;  // to where it looks; zero when it rests
  void LimitVelocity();

 private:
  Routine MainLoop();
  Vec3 Move() const;
  Vec3 MoveToKeepDistanceFromOthers() const;
  Vec3 MoveToLeader() const;
  Vec3 MoveRandomly() const;
  void CheckLeader();
  void SearchForNewLeader();
};

// Bounces up from what is no boid.
class AirBoid : public Boid {
 protected:
  void OnVolumeEntered(Ref<Node> other) override { Bounce(other); }
  void OnContactStarted(Ref<Node> other) override { Bounce(other); }

 private:
  void Bounce(const Ref<Node>& other);
};

class WaterBoid : public AirBoid {};

// Stays on the ground and leans with it.
class GroundBoid : public Boid {
 public:
  void PlaceInFlock(const Collider::Bounds& bounds) override;

 protected:
  void Tick() override;
};

}  // namespace game
