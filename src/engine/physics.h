// Bodies, springs, colliders and rays.
#pragma once

#include <optional>

#include "engine/object.h"

namespace engine {

// Turns only by what pushes it beside its centre.
class Body : public Component {
 public:
  float mass = 1, drag = 0;
  bool gravity = true;
  bool fixed = false;    // moved by code only
  bool collides = true;  // meets volumes and colliders; they tell of it but do not push
  Vec3 velocity{0};
  Vec3 center{0};  // of its mass, in the node's space
  Vec3 spin{0};    // the axis about which it turns, as long as the degrees of a second
  float turnDrag = 0.05F;
  void Push(Vec3 force) { m_force += force; }  // during the next step
  void PushAt(Vec3 force, Vec3 place);
  Vec3 VelocityAt(Vec3 place) const;

 protected:
  void OnShown() override;
  void OnHidden() override;

 private:
  friend struct PhysicsStep;
  Vec3 Middle() const;
  Vec3 m_force{0}, m_torque{0};
  FIELDS(Body, mass, drag, gravity, fixed, collides, velocity, center, spin, turnDrag)
};

// Pulls its body and another one together once they are further apart than `longest`. Without another body it hangs
// loose.
class Spring : public Component {
 public:
  Ref<Body> other;
  Vec3 anchor{0}, otherAnchor{0};  // in the space of each body
  bool findsAnchor = true;         // sets otherAnchor so that both meet where they are when they are joined
  float strength = 10, damper = 0.2F;
  float shortest = 0, longest = 0;

 protected:
  void OnShown() override;
  void OnHidden() override;

 private:
  friend struct PhysicsStep;
  Ref<Body> m_joined;
  FIELDS(Spring, other, anchor, otherAnchor, findsAnchor, strength, damper, shortest, longest)
};

ENUM(Shape, Sphere, Box, Capsule)

class Collider : public Component {
 public:
  Shape shape = Shape::Box;
  Vec3 center{0}, size{1};  // radius in x and height in y for spheres and capsules, which stand upright
  bool volume = false;      // lets others through and tells who enters

  struct Bounds {
    Vec3 low, high;
  };
  Bounds bounds() const;  // in the world

 protected:
  void OnShown() override;
  void OnHidden() override;
  FIELDS(Collider, shape, center, size, volume)
};

struct Physics {
  struct Hit {
    Ref<Node> node;
    Vec3 point, normal;
    float distance = 0;
  };
  static constexpr float Gravity = 9.81F;
  // The nearest collider on the way, volumes too.
  static std::optional<Hit> Cast(Vec3 from, Vec3 direction, float longest = 1e6F, int layers = -1);
  // This one alone, whatever stands before it.
  static std::optional<Hit> Cast(const Collider& collider, Vec3 from, Vec3 direction, float longest = 1e6F);
};

}  // namespace engine
