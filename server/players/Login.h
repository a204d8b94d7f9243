// Who it is that registers, and what he is told.
#pragma once

#include "net/session/ResAccount.h"
#include "net/session/StateUnit.h"
#include "net/transport/records/AccountRecords.h"
#include "server/Tables.h"
#include "server/players/Players.h"

namespace game::server {

struct ServerTime {
  DateTime now;
  int offset = 0;  // from UTC, in seconds

  // Where the machine is.
  static ServerTime Now();
};

struct Arrival {
  Player& player;
  StateUnit state;  // new, known, or one who has to use his account
};
// Finds the player, or makes a new one.
Arrival Admit(Players& players, const ReqAccount& asked, const Tables& tables, DateTime now);

// Where he plays, in words; as he has chosen, else the first of all regions.
std::string RegionOf(const Player& player);

// What a player gets at login.
ResAccount Welcome(const Player& player, StateUnit state, const ServerTime& time);

}  // namespace game::server
