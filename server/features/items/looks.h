#pragma once

#include "server/Request.h"

namespace game::server {

// A rod or reel gets its own look back when the time of its skin is over. False when it isn't.
bool LoseSkin(const Request& request, Equip& item);

}  // namespace game::server
