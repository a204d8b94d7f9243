// Who it is that registers, and what he is told.
#pragma once

#include "net/session/ResAccount.h"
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

ResAccount LogIn(Players& players, const ReqAccount& asked, const Tables& tables, const ServerTime& time);

}  // namespace game::server
