// What the player will soon see, made ready in time.
#pragma once

#include <string>
#include <vector>

namespace engine {

// Reads these templates and makes their pictures in the coming frames, a little in each, so that the first sight of a
// window holds up none. Nothing happens where nobody looks.
void Prepare(const std::vector<std::string>& templates);

}  // namespace engine
