// Adverts that players watch for a reward, counted for each day and place: "enargy" for energy, and "king", "silver"
// and "copper" for the chests.
#pragma once

#include "server/Request.h"
#include "shop/StoreRecords.h"

namespace game::server {

// Of today, for all four places.
AdvertInfos AdvertsSeen(const Request& request);
// Counts one, or refuses it: so many a day, and the next one after so many minutes.
Ptr<AdvertInfo> SeeAdvert(Request& request, const std::string& place, int most, int minutes);

}  // namespace game::server
