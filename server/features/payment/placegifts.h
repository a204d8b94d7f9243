// The gift packs of places, which are on offer for a day.
#pragma once

#include "player/save/SaveData.h"
#include "server/Request.h"

namespace game::server {

// The place's own pack as it stands at this visit; none where there is none. The first visit begins its day, and a week
// after that it comes back for who hasn't bought it.
Ptr<MapGifts> PackAtVisit(Request& request, int place);

// After a round there the player may get the right to a surprise: until when, or nothing.
std::string DrawSurprise(Request& request, int place);

}  // namespace game::server
