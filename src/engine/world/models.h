// Inside the engine only.
#pragma once

#include "engine/world/lit.h"
#include "engine/world/view.h"

namespace engine {

constexpr double kWaterFrames = 30;  // a second

// Solid ones first, then water, then what is see-through from the back to the front.
void DrawModels(const View& view, const std::vector<Renderer*>& renderers, const Lighting& lighting);

}  // namespace engine
