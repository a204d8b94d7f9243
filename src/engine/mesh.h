// Shapes of models.
#pragma once

#include <string>
#include <vector>

#include "engine/math.h"
#include "engine/resources.h"

namespace engine {

// Triangles, clockwise as they are seen; every vertex may have a colour. Blend shapes move vertices by weights from 0
// to 100.
class Mesh : public Resource {
 public:
  std::vector<Vec3> vertices;
  std::vector<Vec3> normals;
  std::vector<Vec2> uvs;
  std::vector<Color> colors;
  std::vector<int> triangles;
  std::vector<int> parts;  // where in `triangles` the part of each further material begins
  struct Shape {
    std::string name;
    std::vector<Vec3> moves;
  };
  std::vector<Shape> shapes;
  int version = 0;  // to be raised after a change to a mesh that is being shown
  void MakeNormals();

  // A ready shape, shared by all who ask: "box", "sphere", "capsule", "cylinder", "plane", "fish", "rod", "pine",
  // "mountain" … A number behind the name chooses one of its kinds: "rock 3". Behind a fish's number stand its colours:
  // "trout 3 6AA0B8 FFD9CF". All names stand in engine/world/shapes. None when unknown, which is logged.
  static Ptr<Mesh> Ready(std::string_view shape);
};

}  // namespace engine
