// Inside the engine only: the ways in which surfaces are drawn.
#pragma once

#include <string_view>

#include "engine/fwd.h"

namespace engine {

enum class Paint {
  Lit,
  Unlit,   // without light, but in the fog
  Cutout,  // where its texture is not transparent
  Glow,    // added to what is behind
  Glass,   // see-through by its alpha, without light or fog
  Water,   // ripples, mirrors what stands behind and shows what is below
  Shade,   // darkens, softly towards its rim
  Sky,     // a picture behind all that is solid, mirrored by the water
};

Paint PaintOf(std::string_view shader);

// What ready shapes wear; all that use the same shader share it.
Ptr<Material> CommonMaterial(std::string_view shader);

}  // namespace engine
