// Birds, fish and beetles that keep a place alive.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

// Hurries through its default clip, now faster, now slower.
class FlockMember : public Component {
 protected:
  explicit FlockMember(Vec2 speeds = {10, 20}) : m_speeds(speeds) {}
  void Tick() override;

 private:
  Vec2 m_speeds;
};

class BirdScript : public FlockMember {};
class FishScript : public FlockMember {};
class CockroachScript : public FlockMember {
 public:
  CockroachScript() : FlockMember({15, 25}) {}
};

class CockroachLeaderScript : public Component {
 protected:
  void Tick() override { node()->position(Vec3(0)); }
};

// A school on its way between three places of the world.
class FishLeaderScript : public Component {
 public:
  Vec3 home{0}, halfaway{0}, away{0};
  float timeDelta = 0.1F;  // seconds between two looks at the way
  float speed = 20;

 protected:
  void OnStarted() override;

 private:
  Routine MainLoop();
  Routine SwimToTarget(Vec3 target);
  FIELDS(FishLeaderScript, home, halfaway, away, timeDelta, speed)
};

}  // namespace game
