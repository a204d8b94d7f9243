#pragma once

#include "server/Request.h"

namespace game::server {

// The number of one of an event's tiers, for as long as the event has this one.
int TierId(const Activity& event, int place);

// The details of all events, as the client looks them up by an event's number: its discounts, or one entry for each of
// its tiers.
Map<int, JsonText> ActivityDetails(const Request& request);

}  // namespace game::server
