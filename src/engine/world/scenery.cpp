// Parts of scenes that only layout files name.
#include <algorithm>
#include <cmath>

#include "engine/model.h"
#include "engine/time.h"
#include "engine/world/shaders.h"
#include "engine/world/shapes/clay.h"

namespace engine {

namespace {

// Plants many shapes over an area around its node, as one model.
class Grove : public Component {
 public:
  std::vector<std::string> shapes;
  int count = 10, seed = 1;
  Vec2 area{10, 10};     // to both sides of the middle, x and z
  Vec2 sizes{1, 1};      // the smallest and largest
  float shades = 0.12F;  // how much one differs from the next
  Ref<Renderer> ground;  // on which they stand, if not at the node's own height
  float lowest = 0.3F;   // nothing grows where the ground lies below this

 protected:
  void OnCreated() override {
    const Ptr<Mesh> mesh = Ptr<Mesh>::New();
    Clay clay(*mesh, static_cast<unsigned>(seed));
    for (int planted = 0, tries = 0; planted < count && tries < count * 8; ++tries) {
      const float angle = clay.Chance(0, 2 * Math::Pi), wide = std::sqrt(clay.Chance());
      Vec3 place{std::sin(angle) * wide * area.x, 0, std::cos(angle) * wide * area.y};
      if (ground && !Stand(place)) continue;
      Plant(clay, place);
      ++planted;
    }
    const Ref<Renderer> renderer = node()->GetOrAdd<Renderer>();
    renderer->mesh = mesh;
    if (!renderer->shared) renderer->shared = CommonMaterial("Lit");
  }

 private:
  void Plant(Clay& clay, Vec3 place) {
    const auto kind = static_cast<std::size_t>(clay.Chance() * static_cast<float>(shapes.size()));
    const Ptr<Mesh> shape = shapes.empty() ? nullptr : Mesh::Ready(shapes[std::min(kind, shapes.size() - 1)]);
    const float size = clay.Chance(sizes.x, sizes.y), shade = 1 + clay.Chance(-shades, shades);
    const Quat turn = Math::FromEuler({0, clay.Chance(0, 360), 0});
    if (!shape) return;
    Mesh& mesh = clay.mesh();
    const auto first = static_cast<int>(mesh.vertices.size());
    for (std::size_t i = 0; i < shape->vertices.size(); ++i) {
      mesh.vertices.push_back(place + turn * shape->vertices[i] * size);
      mesh.normals.push_back(turn * shape->normals[i]);
      mesh.colors.push_back(Shade(shape->colors[i], shade));
    }
    for (const int corner : shape->triangles) mesh.triangles.push_back(first + corner);
  }

  // Puts the place onto the ground below or above it.
  bool Stand(Vec3& place) const {
    const Node& land = *ground->node();
    const Vec3 over = land.ToLocal(node()->ToWorld(place));
    const Mesh& mesh = *ground->mesh;
    float high = -1e30F;
    for (std::size_t i = 0; i + 2 < mesh.triangles.size(); i += 3) {
      const auto corner = [&](std::size_t k) { return mesh.vertices[static_cast<std::size_t>(mesh.triangles[i + k])]; };
      const Vec3 a = corner(0), ab = corner(1) - a, ac = corner(2) - a, way = over - a;
      const float size = ab.x * ac.z - ac.x * ab.z;
      if (std::abs(size) < 1e-12F) continue;
      const float u = (way.x * ac.z - ac.x * way.z) / size, v = (ab.x * way.z - way.x * ab.z) / size;
      if (u >= 0 && v >= 0 && u + v <= 1) high = std::max(high, a.y + ab.y * u + ac.y * v);
    }
    if (high < -1e29F) return false;
    const Vec3 world = land.ToWorld({over.x, high, over.z});
    place = node()->ToLocal(world);
    return world.y >= lowest;
  }

  FIELDS(Grove, shapes, count, seed, area, sizes, shades, ground, lowest)
};

// Swims or flies in rounds about the place where it stands in the file.
class Roamer : public Component {
 public:
  Vec2 radius{3, 2};
  float seconds = 20;  // for a round; the other way round when negative
  float start = 0;     // 0 to 1
  float lift = 0;      // up and down on the way

 protected:
  void OnCreated() override { m_center = node()->localPosition(); }
  void Tick() override {
    if (seconds == 0) return;
    const double turns = Time::game() / static_cast<double>(seconds) + static_cast<double>(start);
    const float angle = static_cast<float>(turns - std::floor(turns)) * 2 * Math::Pi, way = seconds < 0 ? -1.0F : 1.0F;
    node()->localPosition(m_center +
                          Vec3(std::sin(angle) * radius.x, std::sin(angle * 3) * lift, std::cos(angle) * radius.y));
    node()->localRotation(Math::LookRotation(
        {way * std::cos(angle) * radius.x, way * std::cos(angle * 3) * 3 * lift, way * -std::sin(angle) * radius.y}));
  }

 private:
  Vec3 m_center{0};
  FIELDS(Roamer, radius, seconds, start, lift)
};

REGISTER(Grove, Component)
REGISTER(Roamer, Component)

}  // namespace

}  // namespace engine
