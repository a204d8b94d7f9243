#pragma once

#include "server/Request.h"

namespace game::server {

// The player's spirit fish of this kind. Who has none gets it, with one star and in no tank.
PsionicFishInfo& SpiritFish(const Request& request, const std::string& id);
bool HasSpiritFish(const Request& request, const std::string& id);

}  // namespace game::server
