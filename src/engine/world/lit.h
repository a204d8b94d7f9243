// Inside the engine only: models as they stand in the world, in their light. What does not change is kept from frame to
// frame.
#pragma once

#include "engine/model.h"
#include "engine/world/shaders.h"

namespace engine {

struct LitCorner {
  Vec3 place;
  Vec3 color;  // 0 to 255
};

struct LitModel {
  // One material's triangles: a range of the mesh's list.
  struct Part {
    const Material* material = nullptr;
    Paint paint = Paint::Lit;
    std::size_t first = 0, last = 0;
    float alpha = 1;
  };
  // Where two triangles meet, or one ends: each with its own corners.
  struct Edge {
    struct Side {
      int triangle = -1, from = 0, to = 0;
    } sides[2];
  };
  const Mesh* mesh = nullptr;
  std::vector<LitCorner> corners;
  std::vector<Part> parts;
  Vec3 center{0};
  float radius = 0;
  Vec3 low{0}, high{0};      // around its corners
  float dense = 0;           // how much of its outline is filled, seen from above
  Vec3 length{0}, width{0};  // half of it, seen from above
  bool mirrored = false;     // by a negative scale
  std::uint64_t mark = 0;    // of what it was made from
  float light = -1;          // how far the light had changed when it was made
  std::vector<Edge> edges;
  std::size_t edged = 0;  // corners of triangles whose edges are known
};

// The lights of a picture.
struct Lighting {
  struct Lamp {
    Vec3 place, towards, color;
    float range;  // 0 for sunlight
  };
  std::vector<Lamp> lamps;
  Vec3 above, below;
  std::uint64_t mark = 0;
  float changed = 0;  // all the way so far; a new light is seen on all models at once, a slow one spreads over pictures
  mutable int left = 12'000;  // so many corners may still get it in this picture

  // Small changes wait until they can be seen.
  static Lighting OfScene();
  static Lighting OfInterface();
  Vec3 At(Vec3 place, Vec3 normal) const;
};

// Null when there is nothing to see. Good until the next change of the renderer.
LitModel* LightUp(Renderer& renderer, const Lighting& lighting);
// The edges of its triangles, for the outline. Empty when there are too many.
void FindEdges(LitModel& model);
void ForgetModel(const Renderer& renderer);
// Whether models have stood in an old light since it was last asked.
bool WasLightBehind();

// Mixes a value into a mark that tells whether anything has changed.
template <class T>
void Mark(std::uint64_t& mark, const T& value) {
  static_assert(std::is_trivially_destructible_v<T>);
  const auto* bytes = reinterpret_cast<const unsigned char*>(&value);
  for (std::size_t i = 0; i < sizeof(T); ++i) mark = (mark ^ bytes[i]) * 1099511628211ULL;
}

}  // namespace engine
