/*
 * Moves bodies by pushes, gravity, drag and springs. PushAt only gathers force and torque; Run
 * turns the sums into velocity and spin, lets the springs correct the velocities, moves the nodes
 * and then looks for contacts at the new places. The sums are emptied on the way, so a push counts
 * for one step. For the picture, BeforeDrawing shifts moving bodies ahead by the time since the
 * last step and AfterDrawing puts them back.
 */
#include <algorithm>
#include <cmath>

#include "engine/frame.h"
#include "engine/physics.h"
#include "engine/world/contacts.h"
#include "engine/world/shown.h"

namespace engine {

void Body::OnShown() { Shown<Body>::Add(this); }
void Body::OnHidden() { Shown<Body>::Remove(this); }

Vec3 Body::Middle() const { return node()->ToWorld(center); }

// A push through the middle only moves; one beside it also turns. A force of (0, 0, 10) at 2 along
// x from the middle adds a torque of (0, -20, 0).
void Body::PushAt(Vec3 force, Vec3 place) {
  m_force += force;
  m_torque += Math::Cross(place - Middle(), force);
}

// Spin is kept in degrees per second, so it becomes radians before it can give a speed.
Vec3 Body::VelocityAt(Vec3 place) const { return velocity + Math::Cross(spin * Math::ToRadians, place - Middle()); }

void Spring::OnShown() { Shown<Spring>::Add(this); }
void Spring::OnHidden() { Shown<Spring>::Remove(this); }

namespace {

constexpr int kRounds = 12;

// How hard it is to turn about its own axes: like a box of its collider's size.
Vec3 Inertia(const Body& body) {
  const Ref<Collider> collider = body.Get<Collider>();
  // Without a collider the body turns like a cube of side 1.
  const Vec3 size = collider ? collider->size * body.node()->worldScale() : Vec3(1);
  const Vec3 square = size * size;
  // For mass 12 and size (1, 2, 3) this gives (13, 10, 5). The floor keeps Turn from dividing by
  // zero.
  return glm::max(Vec3(square.y + square.z, square.x + square.z, square.x + square.y) * (body.mass / 12), Vec3(1e-9F));
}

// Zero stands for a body that no impulse can move; Solve and Add test for it.
float InverseMass(const Body& body) { return body.fixed ? 0 : 1 / std::max(body.mass, 1e-9F); }

// A stretched spring during one step. Its pull is worked out from where it will be at the end of the step, so that
// light bodies on strong springs come to rest where a pull by the present stretch would throw them about.
struct Pull {
  Body *a, *b;
  Vec3 direction;  // from a to b
  float inverseA, inverseB;
  float bias, softness, mass;
  // The whole impulse so far along the direction; below zero it draws the two together.
  float sum = 0;

  void Solve(bool onlyTogether) {
    // A fixed body counts as standing still, whatever its velocity field says.
    const Vec3 va = inverseA > 0 ? a->velocity : Vec3(0), vb = inverseB > 0 ? b->velocity : Vec3(0);
    const float parting = Math::Dot(vb - va, direction);
    const float before = sum;
    sum -= mass * (parting + bias + softness * sum);
    // The limit holds for the sum and not for the single change, so a later round may take back
    // part of an earlier one, yet an overstretched spring never pushes and a squeezed one never
    // pulls.
    sum = onlyTogether ? std::min(sum, 0.0F) : std::max(sum, 0.0F);
    const float impulse = sum - before;
    if (inverseA > 0) a->velocity -= direction * (impulse * inverseA);
    if (inverseB > 0) b->velocity += direction * (impulse * inverseB);
  }
};

}  // namespace

struct PhysicsStep {
  static inline std::vector<std::pair<Ref<Node>, Vec3>> ahead;  // with their places after the last step

  // Frames are shorter than steps: what flies would stand still in one of six. It is drawn where it has come to since.
  static void BeforeDrawing(float) {
    for (Body* body : Shown<Body>::All()) {
      if (body->fixed || body->velocity == Vec3(0)) continue;
      Node& node = *body->node();
      // The local place is kept, so putting back a parent and its child works in either order.
      ahead.emplace_back(&node, node.localPosition());
      node.position(node.position() + body->velocity * Frame::sinceStep());
    }
  }
  static void AfterDrawing(float) {
    for (const auto& [node, place] : ahead) {
      if (node) node->localPosition(place);
    }
    ahead.clear();
  }

  static void Run(float seconds) {
    for (Body* body : Shown<Body>::All()) {
      Accelerate(*body, seconds);
      Turn(*body, seconds);
    }
    // Springs need the velocities that forces and gravity have already changed, and must correct
    // them before anything moves.
    Springs(seconds);
    for (Body* body : Shown<Body>::All()) {
      if (!body->fixed) Move(*body, seconds);
    }
    FindContacts();
  }

  static void Accelerate(Body& body, float seconds) {
    // Taken out before the test for fixed, or pushes on a fixed body would pile up and all act
    // once it is let go.
    const Vec3 force = std::exchange(body.m_force, Vec3(0));
    if (body.fixed) return;
    // Dividing lets drag slow a body but never reverse it: speed 10 with drag 5 over 0.1 seconds
    // becomes 10 / 1.5, about 6.7.
    body.velocity = body.velocity / (1 + std::max(body.drag, 0.0F) * seconds) + force * (InverseMass(body) * seconds);
    if (body.gravity) body.velocity.y -= Physics::Gravity * seconds;
  }

  static void Turn(Body& body, float seconds) {
    const Vec3 torque = std::exchange(body.m_torque, Vec3(0));
    if (body.fixed || (torque == Vec3(0) && body.spin == Vec3(0))) return;
    const Quat turn = body.node()->rotation();
    // Inertia is known along the body's own axes, so the torque is turned into them, divided axis
    // by axis and turned back into the world.
    const Vec3 gain = turn * ((Math::Back(turn) * torque) / Inertia(body)) * (seconds * Math::ToDegrees);
    body.spin = (body.spin + gain) / (1 + std::max(body.turnDrag, 0.0F) * seconds);
  }

  static void Move(Body& body, float seconds) {
    Node& node = *body.node();
    if (body.spin == Vec3(0)) {
      if (body.velocity != Vec3(0)) node.position(node.position() + body.velocity * seconds);
      return;
    }
    // The node turns about its own origin, which may lie away from the middle. So the wanted
    // middle is worked out first, and after turning the node is shifted by what the middle,
    // measured anew, still lacks.
    const Vec3 middle = body.Middle() + body.velocity * seconds;
    node.rotation(Math::AngleAxis(Math::Length(body.spin) * seconds, body.spin) * node.rotation());
    node.position(node.position() + middle - body.Middle());
  }

  static void Springs(float seconds) {
    static std::vector<std::pair<Pull, bool>> pulls;
    pulls.clear();
    for (Spring* spring : Shown<Spring>::All()) Add(*spring, seconds, pulls);
    // Springs that share a body disturb each other's result, so all are solved in turn several
    // times.
    for (int round = 0; round < kRounds; ++round) {
      for (auto& [pull, together] : pulls) pull.Solve(together);
    }
  }

  static void Add(Spring& spring, float seconds, std::vector<std::pair<Pull, bool>>& pulls) {
    const Ref<Body> own = spring.Get<Body>();
    if (!own || !spring.other) {
      // Forgetting the partner makes the anchor be found again when the two are joined anew.
      spring.m_joined = nullptr;
      return;
    }
    const Vec3 from = own->node()->ToWorld(spring.anchor);
    if (spring.m_joined != spring.other) {
      spring.m_joined = spring.other;
      // The other end is pinned where this end is at the moment of joining, so the spring begins
      // with no distance between its ends.
      if (spring.findsAnchor) spring.otherAnchor = spring.other->node()->ToLocal(from);
    }
    const Vec3 way = spring.other->node()->ToWorld(spring.otherAnchor) - from;
    const float distance = Math::Length(way);
    // Between shortest and longest the spring is slack. With 1 and 3, a distance of 4 gives 1, 0.5
    // gives -0.5 and 2 gives 0.
    const float stretch = distance > spring.longest    ? distance - spring.longest
                          : distance < spring.shortest ? distance - spring.shortest
                                                       : 0;
    const float inverseA = InverseMass(*own), inverseB = InverseMass(*spring.other);
    const float stiff = seconds * (std::max(spring.damper, 0.0F) + seconds * std::max(spring.strength, 0.0F));
    // Leaves out springs that would do nothing or divide by zero: slack, without a direction,
    // without strength and damping, or between two immovable bodies.
    if (stretch == 0 || distance < 1e-7F || stiff <= 0 || inverseA + inverseB <= 0) return;
    Pull pull{own.get(), spring.other.get(), way / distance, inverseA, inverseB, 0, 1 / stiff, 0};
    // With 0.1 seconds, strength 100, no damper and stretch 0.5, stiff and softness are 1 and the
    // bias is 5. One free body of mass 1 gives mass 0.5 and an impulse of -2.5, after which a
    // second round finds nothing left to correct.
    pull.bias = stretch * seconds * spring.strength * pull.softness;
    pull.mass = 1 / (inverseA + inverseB + pull.softness);
    pulls.emplace_back(pull, stretch > 0);
  }
};

namespace {

const JoinFrame physics(Phase::Physics, &PhysicsStep::Run);
const JoinFrame ahead(Phase::Layout, &PhysicsStep::BeforeDrawing);
const JoinFrame back(Phase::Drawn, &PhysicsStep::AfterDrawing);

}  // namespace

REGISTER(Body, Component)
REGISTER(Spring, Component)

}  // namespace engine
