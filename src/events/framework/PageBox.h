// Stands on the panel of a box that opens over a page of the hubs: the back key closes it before the hub.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class PageBox : public Component {};

}  // namespace game
