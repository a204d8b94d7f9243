// Pictures of the sky, painted when they are first wanted.
#pragma once

#include <string>

#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

// "cumulus 3", "bank", "wisps", "stars", "aurora", "sun", "moon", "halo"; a number chooses one of its kind.
// `light` is for what is lit and `shade` for what lies in the shade. None for an unknown name, which is logged.
Ptr<Texture> PaintSky(const std::string& picture, Color light, Color shade);

}  // namespace game
