// Inside the engine only.
#pragma once

#include "engine/clip.h"

namespace pugi {
class xml_node;
}

namespace engine {

// Throws with the element and what is wrong with it.
Ptr<Clip> ReadClip(const pugi::xml_node& element);

}  // namespace engine
