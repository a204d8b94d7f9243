#pragma once

#include "server/Request.h"

namespace game::server {

// Nobody is ever without the starting gear. Gives what the player lacked of it and has again.
std::vector<Ptr<Equip>> HaveStartingGear(Request& request);

}  // namespace game::server
