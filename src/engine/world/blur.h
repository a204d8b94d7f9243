// Inside the engine only.
#pragma once

#include "engine/picture.h"

namespace engine {

// Softens a whole picture, as behind a window that stands open.
void Blur(Canvas& canvas);

}  // namespace engine
