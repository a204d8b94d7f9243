// Inside the engine only: what a camera does to the picture once it has drawn.
#pragma once

#include "engine/camera.h"
#include "engine/picture.h"
#include "engine/world/raster.h"

namespace engine {

// Softens the picture; `spread` tells how many pixels away a point still shines.
void Blur(const Surface& surface, float spread);

// Fills the larger canvas with the smaller one.
void Enlarge(const Canvas& from, Canvas& to);

// Brightness, contrast, saturation and a tone over everything, as the camera says.
void Grade(const Surface& surface, const Camera& camera);

// Shows what lies behind drops on the glass bent.
void Bend(const Surface& surface, const Camera::Drops& drops);

}  // namespace engine
