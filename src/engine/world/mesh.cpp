/*
 * Computes smooth normals for meshes and builds ready shapes from a line of text. A shape is
 * looked up by its first word in the lists of shapes, modelled once through a Clay and then kept,
 * so all who ask with the same text share one mesh.
 */
#include <algorithm>

#include "engine/log.h"
#include "engine/mesh.h"
#include "engine/text.h"
#include "engine/world/shapes/clay.h"

namespace engine {

void Mesh::MakeNormals() {
  normals.assign(vertices.size(), Vec3(0));
  for (std::size_t i = 0; i + 2 < triangles.size(); i += 3) {
    const auto a = static_cast<std::size_t>(triangles[i]), b = static_cast<std::size_t>(triangles[i + 1]),
               c = static_cast<std::size_t>(triangles[i + 2]);
    // The cross product is left at its full length, twice the triangle's area, so large triangles
    // weigh more in a shared corner. A corner index out of range throws.
    const Vec3 normal = Math::Cross(vertices.at(b) - vertices.at(a), vertices.at(c) - vertices.at(a));
    for (const std::size_t corner : {a, b, c}) normals[corner] += normal;
  }
  for (Vec3& normal : normals) normal = Math::Normal(normal);
  ++version;
}

Ptr<Mesh> Mesh::Ready(std::string_view shape) {
  static Map<std::string, Ptr<Mesh>> made;
  // The key is the whole text, so another kind or colour makes another mesh. Changing a returned
  // mesh changes it for everyone who holds it.
  if (const Ptr<Mesh>* found = made.get(shape)) return *found;
  const std::vector<std::string> words = Text::Split(shape, " ");
  const std::string& name = words.front();
  const auto kind = static_cast<unsigned>(words.size() > 1 ? Text::ToInt(words[1]).value_or(0) : 0);
  for (const auto* shapes :
       {&PlainShapes(), &LandShapes(), &GlobeShapes(), &PlantShapes(), &BuiltShapes(), &FishShapes(), &FishingShapes(),
        &MonsterShapes(), &HighSeaShapes(), &ChestShapes(), &FindShapes()}) {
    for (const ReadyShape& ready : *shapes) {
      if (ready.name != name) continue;
      const Ptr<Mesh> mesh = Ptr<Mesh>::New();
      Clay clay(*mesh, kind);
      // The words are name, kind, then colours in hex; an unreadable kind becomes 0 and an
      // unreadable colour white.
      for (std::size_t i = 2; i < words.size(); ++i) clay.dyes.push_back(Color::FromHex(words[i]).value_or(White));
      ready.make(clay, kind);
      made.Set(std::string(shape), mesh);
      return mesh;
    }
  }
  Log::Error("There is no shape \"" + std::string(shape) + "\"");
  return nullptr;
}

}  // namespace engine
