// What the server is told at the end of a fight.
#pragma once

#include "net/transport/messages/SPBase.h"

namespace game {

// How the fight went, and what else is to be said of it.
Arguments FightReport(const Arguments::Values& more = {});

}  // namespace game
