// Who it is that registers, and what he is told.
#pragma once

#include "net/session/StateUnit.h"
#include "net/transport/records/AccountRecords.h"
#include "server/Tables.h"
#include "server/players/Players.h"

namespace game::server {

struct Arrival {
  Player& player;
  StateUnit state;  // new, known, back after two weeks, or one who has to use his account
};
// Finds the player, or makes a new one.
Arrival Admit(Players& players, const ReqAccount& asked, const Tables& tables, DateTime now);

// Where he plays, in words; as he has chosen, else the first of all regions.
std::string RegionOf(const Player& player);

}  // namespace game::server
