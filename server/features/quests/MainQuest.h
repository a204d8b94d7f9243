// The main quest: what counts for it, and how far the player is.
#pragma once

#include "net/transport/records/ProgressRecords.h"
#include "server/Request.h"

namespace game::server {

// What every reply with progress tells of it. Nothing when the player has none.
Ptr<MQuestInfo> MainQuestNews(Request& request);

}  // namespace game::server
