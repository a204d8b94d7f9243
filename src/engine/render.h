// Draws what cameras see into pictures in memory.
#pragma once

#include "engine/model.h"
#include "engine/picture.h"

namespace engine {

struct Render {
  // The cameras of the screen that stand behind the interface or in front of it, in their order. What is behind is
  // drawn anew only when something has changed. False, with the canvas untouched, when there is none.
  static bool Cameras(Canvas& canvas, bool inFront);
  // Parts of one model of the interface, whose units are those of the screen; only inside the box.
  static void Model(Canvas& canvas, const std::vector<Renderer*>& parts, const draw::Box& seen);
  // Fills the textures of all cameras that have one.
  static void Targets();
};

}  // namespace engine
