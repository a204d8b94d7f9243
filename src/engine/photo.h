// What the player sees, as a picture.
#pragma once

#include <string>

#include "engine/callback.h"
#include "engine/texture.h"

namespace engine {

struct Photo {
  // The last frame that was drawn, with the interface; `co_await EndOfFrame()` first gets the present one.
  static Ptr<Texture> Take();
  // Writes a picture as PNG without holding up the frames; then tells on the main thread whether the file stands.
  static void Save(const Texture& picture, std::string path, Callback<void(bool)> done = {});
};

}  // namespace engine
