// Inside the engine only: lines and effects in the world.
#pragma once

#include "engine/particles.h"
#include "engine/world/view.h"

namespace engine {

// Colours from 0 to 255, the width in pixels.
void DrawLine(const View& view, Vec3 from, Vec3 to, Vec3 color, float alpha, float width);
void DrawEffect(const View& view, const Particles& effect);

}  // namespace engine
