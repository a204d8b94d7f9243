// Which fish takes the lure at a place, what it is worth, and what comes up with it.
#pragma once

#include "data/tables/WorldTables.h"
#include "net/transport/records/FishingRecords.h"
#include "server/Request.h"

namespace game::server {

inline constexpr int Bottles = 10;  // a group of species

// A fish that is to bite for sure, if it lives there; none: by chance.
struct WantedFish {
  std::string id;
  int grade = 0;
};

// All of the reply that depends on the fish. Refuses when nothing bites there.
ResFishing DrawBite(Request& request, const zq_MapData& place, const WantedFish& wanted = {});

}  // namespace game::server
