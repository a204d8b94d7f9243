// Inside the engine only: ready shapes are kneaded from rings, blobs, tubes and boxes.
#pragma once

#include <vector>

#include "engine/mesh.h"

namespace engine {

class Clay {
 public:
  Clay(Mesh& mesh, unsigned kind) : m_mesh(mesh), m_chance(kind * 2654435761U + 12345U) {}

  Color color = White;
  std::vector<Color> dyes;  // what was asked for behind the shape's number

  // Flat faces; the corners run clockwise as they are seen.
  void Triangle(Vec3 a, Vec3 b, Vec3 c);
  void Triangle(Vec3 a, Vec3 b, Vec3 c, Color ca, Color cb, Color cc);
  void Quad(Vec3 a, Vec3 b, Vec3 c, Vec3 d);
  // Seen from both sides: fins, leaves, sails.
  void Leaf(Vec3 a, Vec3 b, Vec3 c);
  void Leaf(Vec3 a, Vec3 b, Vec3 c, Vec3 d);
  void Box(Vec3 center, Vec3 size, const Quat& turn = {1, 0, 0, 0});

  struct Ring {
    Vec3 center;
    Vec2 radius;
    Color color;
    float roll = 0;  // in parts of one side
  };
  // Rings in the plane across `along`, one after the other. `rough` moves the corners at random.
  void Rings(const std::vector<Ring>& rings, int sides, Vec3 along = {0, 1, 0}, float rough = 0, bool isClosed = true);
  // Upright rings from radius and height.
  void Lathe(const std::vector<Vec2>& profile, int sides, float rough = 0, Vec3 foot = Vec3(0));
  void Tube(const std::vector<Vec3>& path, float first, float last, int sides);
  // A round stone, bush or cloud; `under` colours its lower side.
  void Blob(Vec3 center, Vec3 radius, float rough, Color under);

  // Gives corners that meet one normal, so that the light runs smoothly over them.
  void Smooth(std::size_t first = 0);
  std::size_t size() const { return m_mesh.vertices.size(); }
  Mesh& mesh() { return m_mesh; }

  float Chance();  // 0 to 1, always the same for one kind
  float Chance(float low, float high) { return low + (high - low) * Chance(); }

 private:
  Mesh& m_mesh;
  unsigned m_chance;
};

Color Mix(Color a, Color b, float t);
Color Shade(Color color, float by);
// Soft hills between -1 and 1, the same at the same place.
float Noise(float x, float z, unsigned kind);

using ShapeMaker = void (*)(Clay&, unsigned kind);
struct ReadyShape {
  std::string_view name;
  ShapeMaker make;
};
const std::vector<ReadyShape>& PlainShapes();
const std::vector<ReadyShape>& LandShapes();
const std::vector<ReadyShape>& GlobeShapes();
const std::vector<ReadyShape>& PlantShapes();
const std::vector<ReadyShape>& BuiltShapes();
const std::vector<ReadyShape>& ChestShapes();
const std::vector<ReadyShape>& FishShapes();
const std::vector<ReadyShape>& FishingShapes();
const std::vector<ReadyShape>& FindShapes();
const std::vector<ReadyShape>& MonsterShapes();
const std::vector<ReadyShape>& HighSeaShapes();

}  // namespace engine
