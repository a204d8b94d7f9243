// The daily quests.
#pragma once

#include "server/Request.h"

namespace game::server {

// Brings the save up to date with how long each place still waits for its next quest.
void TellDailyTimes(Request& request);

}  // namespace game::server
