#include <cmath>

#include "engine/world/shapes/clay.h"

namespace engine {

namespace {

void Box(Clay& clay, unsigned) { clay.Box(Vec3(0), Vec3(1)); }

// Radius 0.5 like the box.
void Sphere(Clay& clay, unsigned) {
  std::vector<Vec2> profile;
  for (int i = 0; i <= 8; ++i) {
    const float angle = static_cast<float>(i) * Math::Pi / 8;
    profile.emplace_back(std::sin(angle) * 0.5F, -std::cos(angle) * 0.5F);
  }
  clay.Lathe(profile, 12);
  clay.Smooth();
}

void Capsule(Clay& clay, unsigned) {
  std::vector<Vec2> profile;
  for (int i = 0; i <= 8; ++i) {
    const float angle = static_cast<float>(i) * Math::Pi / 8;
    profile.emplace_back(std::sin(angle) * 0.5F, (i < 4 ? -0.5F : 0.5F) - std::cos(angle) * 0.5F);
    if (i == 4) profile.insert(profile.end() - 1, {0.5F, -0.5F});
  }
  clay.Lathe(profile, 12);
  clay.Smooth();
}

void Cylinder(Clay& clay, unsigned) { clay.Lathe({{0.5F, -0.5F}, {0.5F, 0.5F}}, 14); }
void Cone(Clay& clay, unsigned) { clay.Lathe({{0.5F, 0}, {0, 1}}, 12); }

// Lies on the ground, 1 x 1, with a texture once across it.
void Plane(Clay& clay, unsigned) {
  clay.Quad({-0.5F, 0, -0.5F}, {-0.5F, 0, 0.5F}, {0.5F, 0, 0.5F}, {0.5F, 0, -0.5F});
  for (const Vec3& vertex : clay.mesh().vertices) clay.mesh().uvs.emplace_back(vertex.x + 0.5F, vertex.z + 0.5F);
}

// Stands upright and is seen from its back, as pictures are from a camera that looks forward.
void Card(Clay& clay, unsigned) {
  clay.Leaf({-0.5F, -0.5F, 0}, {-0.5F, 0.5F, 0}, {0.5F, 0.5F, 0}, {0.5F, -0.5F, 0});
  for (const Vec3& vertex : clay.mesh().vertices) clay.mesh().uvs.emplace_back(vertex.x + 0.5F, vertex.y + 0.5F);
}

// Two small pyramids: as few faces as a thing in the distance can have.
void Star(Clay& clay, unsigned) { clay.Lathe({{0, -0.5F}, {0.4F, 0}, {0, 0.5F}}, 4); }

}  // namespace

const std::vector<ReadyShape>& PlainShapes() {
  static const std::vector<ReadyShape> shapes{{"box", &Box},           {"sphere", &Sphere}, {"capsule", &Capsule},
                                              {"cylinder", &Cylinder}, {"cone", &Cone},     {"plane", &Plane},
                                              {"card", &Card},         {"star", &Star}};
  return shapes;
}

}  // namespace engine
