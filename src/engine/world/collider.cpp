/*
 * Finds out which colliders touch and where rays meet them. Both build a Solid from the collider's
 * present place, so nothing about its shape is kept between calls. FindContacts compares the pairs
 * that touch now with those of its last run and tells only about new ones, after all pairs have
 * been tested. The casts turn the ray into the solid's own axes, where the Meet functions can work
 * with simple shapes.
 */
#include <algorithm>
#include <cmath>
#include <map>
#include <optional>
#include <set>

#include "engine/physics.h"
#include "engine/stage.h"
#include "engine/world/contacts.h"
#include "engine/world/shown.h"

namespace engine {

void Collider::OnShown() { Shown<Collider>::Add(this); }
void Collider::OnHidden() { Shown<Collider>::Remove(this); }

namespace {

// A collider in the world: a turned box with round edges. A sphere is a point and a capsule a line with such edges.
struct Solid {
  Vec3 center;
  Quat turn;
  Vec3 half;
  float round = 0;

  explicit Solid(const Collider& collider) {
    const Node& node = *collider.node();
    const Vec3 scale = glm::abs(node.worldScale());
    center = node.ToWorld(collider.center);
    turn = node.rotation();
    if (collider.shape == Shape::Box) {
      half = glm::abs(collider.size) * scale * 0.5F;
      return;
    }
    const bool isSphere = collider.shape == Shape::Sphere;
    // For round shapes size.x is the radius. A sphere grows with the largest scale, a capsule's
    // radius only with those across it.
    round = std::abs(collider.size.x) * std::max({scale.x, isSphere ? scale.y : 0, scale.z});
    // The height includes both round ends: radius 0.5 and height 2 leave a line reaching 0.5 each
    // way. A capsule lower than its ends becomes a sphere.
    half = {0, isSphere ? 0 : std::max(0.0F, std::abs(collider.size.y) * scale.y * 0.5F - round), 0};
  }

  Vec3 Nearest(Vec3 point) const {
    const Vec3 local = Math::Back(turn) * (point - center);
    // This is the nearest point of the inner box without the round edge; a point inside comes back
    // unchanged.
    return center + turn * glm::clamp(local, -half, half);
  }

  bool Touches(const Solid& other) const {
    const float reach = round + other.round, apart = Math::Distance(center, other.center);
    // Compares the spheres around both solids, which spares far pairs the search below.
    if (apart > reach + Math::Length(half) + Math::Length(other.half)) return false;
    // Back and forth between the nearest points of both, until they no longer move.
    Vec3 mine = Nearest(other.center), theirs = other.Nearest(mine);
    for (int i = 0; i < 24; ++i) {
      // The round edges are counted here: two spheres of radius 1 with centers 1.5 apart touch, as
      // 1.5 is within the reach of 2.
      if (Math::Distance(mine, theirs) <= reach + 1e-5F) return true;
      const Vec3 next = Nearest(theirs);
      // The points have settled and are still too far apart.
      if (Math::Distance(next, mine) < 1e-6F) return false;
      mine = next;
      theirs = other.Nearest(mine);
    }
    return false;
  }
};

struct Meeting {
  float distance;
  Vec3 normal;
};

std::optional<Meeting> MeetBox(Vec3 from, Vec3 direction, Vec3 half) {
  // The ray is inside the box from the last entry to the first exit over the three axes. Starting
  // near at 0 lets a ray that begins inside meet at distance 0, with a normal against its
  // direction. From (-3, 0, 0) along x, a box of half size 1 is entered at 2 and left at 4, so the
  // answer is 2 with normal (-1, 0, 0).
  float near = 0, far = 1e30F;
  Vec3 normal = -direction;
  for (int axis = 0; axis < 3; ++axis) {
    if (std::abs(direction[axis]) < 1e-9F) {
      // A ray along the two faces never crosses them: it misses if it starts outside and is not
      // limited by this axis otherwise.
      if (std::abs(from[axis]) > half[axis]) return std::nullopt;
      continue;
    }
    const float side = direction[axis] > 0 ? -1.0F : 1.0F;
    const float in = (side * half[axis] - from[axis]) / direction[axis];
    const float out = (-side * half[axis] - from[axis]) / direction[axis];
    if (in > near) {
      near = in;
      normal = Vec3(0);
      normal[axis] = side;
    }
    far = std::min(far, out);
    if (near > far) return std::nullopt;
  }
  return Meeting{near, normal};
}

std::optional<Meeting> MeetSphere(Vec3 from, Vec3 direction, Vec3 center, float radius) {
  const Vec3 way = from - center;
  // Holds only for a direction of length 1. From (-3, 0, 0) along x towards a unit sphere at the
  // origin, b is -3, c is 8 and root is 1, so the distance is 2.
  const float b = Math::Dot(way, direction), c = Math::Dot(way, way) - radius * radius;
  if (c <= 0) return Meeting{0, -direction};
  const float root = b * b - c;
  // Here the start is outside, so a positive b means the sphere lies behind.
  if (b > 0 || root < 0) return std::nullopt;
  const float distance = -b - std::sqrt(root);
  return Meeting{distance, Math::Normal(way + direction * distance)};
}

// Along y, with half spheres at both ends.
std::optional<Meeting> MeetCapsule(Vec3 from, Vec3 direction, float half, float radius) {
  // First the side is tried, as a circle seen along y; a ray along y makes this 0 and leaves the
  // answer to the ends.
  const float a = direction.x * direction.x + direction.z * direction.z;
  const float b = from.x * direction.x + from.z * direction.z;
  const float c = from.x * from.x + from.z * from.z - radius * radius;
  const float root = b * b - a * c;
  if (a > 1e-12F && root >= 0 && c > 0) {
    const float distance = (-b - std::sqrt(root)) / a;
    const Vec3 point = from + direction * distance;
    // Beyond the straight part the side does not exist, and the end spheres below decide. A sphere
    // has half 0, so both ends are the same one.
    if (distance >= 0 && std::abs(point.y) <= half) return Meeting{distance, Math::Normal({point.x, 0, point.z})};
  } else if (c <= 0 && std::abs(from.y) <= half) {
    return Meeting{0, -direction};
  }
  std::optional<Meeting> nearest;
  for (const float end : {-half, half}) {
    const auto meeting = MeetSphere(from, direction, {0, end, 0}, radius);
    if (meeting && (!nearest || meeting->distance < nearest->distance)) nearest = meeting;
  }
  return nearest;
}

struct Party {
  Collider* collider;
  Ref<Body> body;
  Solid solid;
};

void Tell(const Party& party, const Party& met, bool isVolume) {
  // Gathered before anyone is told, since a told component may change the node's list. For the
  // same reason each is tested again before its turn.
  std::vector<Ref<Component>> told;
  const auto add = [&told](const Node& node) {
    for (Component* component : node.components()) told.emplace_back(component);
  };
  add(*party.collider->node());
  // A body above its collider hears of the contact too, but not twice when both sit on one node.
  if (party.body && party.body->node() != party.collider->node()) add(*party.body->node());
  const Ref<Node> other = met.collider->node();
  for (const Ref<Component>& component : told) {
    if (!component || !component->isOn()) continue;
    Stage::Guarded(*component, isVolume ? "OnVolumeEntered" : "OnContactStarted", [&] {
      isVolume ? Stage::VolumeEntered(*component, other) : Stage::ContactStarted(*component, other);
    });
  }
}

}  // namespace

void FindContacts() {
  using Pair = std::pair<Ref<Collider>, Ref<Collider>>;
  // The pairs that touched at the end of the last run.
  static std::set<Pair>& touching = *new std::set<Pair>;
  std::vector<Party> parties;
  bool anyBody = false;
  for (Collider* collider : Shown<Collider>::All()) {
    if (collider->absent()) continue;
    Ref<Body> body = collider->node()->Above<Body>();
    if (body && !body->collides) continue;
    anyBody = anyBody || body;
    parties.push_back({collider, std::move(body), Solid(*collider)});
  }
  // With pairs left over the rest must still run, or they would never be forgotten and a new touch
  // would go untold.
  if (!anyBody && touching.empty()) return;
  std::set<Pair> now;
  std::vector<std::pair<std::size_t, std::size_t>> begun;
  for (std::size_t i = 0; i < parties.size(); ++i) {
    for (std::size_t j = i + 1; j < parties.size(); ++j) {
      const Party &a = parties[i], &b = parties[j];
      // Two colliders without bodies are never compared, nor are the parts of one body.
      if ((!a.body && !b.body) || a.body == b.body || !a.solid.Touches(b.solid)) continue;
      const auto entry = now.emplace(a.collider, b.collider).first;
      if (!touching.contains(*entry)) begun.emplace_back(i, j);
    }
  }
  // Replaced before anyone is told, so the new state already stands when the messages go out.
  touching = std::move(now);
  for (const auto& [i, j] : begun) {
    // One volume is enough to make it an entering for both sides.
    const bool isVolume = parties[i].collider->volume || parties[j].collider->volume;
    Tell(parties[i], parties[j], isVolume);
    Tell(parties[j], parties[i], isVolume);
  }
}

Collider::Bounds Collider::bounds() const {
  const Solid solid(*this);
  Vec3 reach(solid.round);
  for (int axis = 0; axis < 3; ++axis) {
    Vec3 edge(0);
    edge[axis] = solid.half[axis];
    // Adds up how far each turned half edge reaches along the world's axes. A cube of half size 1
    // turned by 45 degrees about y reaches about 1.41 along x and z.
    reach += glm::abs(solid.turn * edge);
  }
  return {solid.center - reach, solid.center + reach};
}

std::optional<Physics::Hit> Physics::Cast(const Collider& collider, Vec3 from, Vec3 direction, float longest) {
  direction = Math::Normal(direction);
  if (direction == Vec3(0) || !collider.isOn()) return std::nullopt;
  const Solid solid(collider);
  const Quat back = Math::Back(solid.turn);
  // Only moved and turned, never scaled, so distances along the ray stay true in the world; the
  // scale is already in the solid.
  const Vec3 start = back * (from - solid.center), way = back * direction;
  const auto meeting = collider.shape == Shape::Box ? MeetBox(start, way, solid.half)
                                                    : MeetCapsule(start, way, solid.half.y, solid.round);
  if (!meeting || meeting->distance > longest) return std::nullopt;
  return Hit{collider.node(), from + direction * meeting->distance, solid.turn * meeting->normal, meeting->distance};
}

std::optional<Physics::Hit> Physics::Cast(Vec3 from, Vec3 direction, float longest, int layers) {
  std::optional<Hit> nearest;
  for (Collider* collider : Shown<Collider>::All()) {
    // Layer 3 is let through when bit 3 is set, as in layers 8.
    if (collider->absent() || !(layers >> (collider->node()->layer() & 31) & 1)) continue;
    // The nearest hit so far becomes the limit for the rest, so a later hit replaces it only when
    // it is no farther.
    if (auto hit = Cast(*collider, from, direction, nearest ? nearest->distance : longest)) nearest = std::move(hit);
  }
  return nearest;
}

REGISTER(Collider, Component)

}  // namespace engine
