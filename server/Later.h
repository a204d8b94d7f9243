// What is to be done for a player at a set moment:
//
//   const AtTime answering("friend answers", Answer);
//   request.Later(answering, "10007", request.now.AddSeconds(20));
//
// For who is there it runs in time. For who isn't it waits for his next login, before he gets his save, and learns then
// when it was due.
#pragma once

#include "server/Request.h"

namespace game::server {

struct Due {
  std::string_view text;
  DateTime time;
};

class AtTime {
 public:
  // The name stands in the players' files.
  AtTime(const char* name, void (*action)(Request&, const Due&));
  const char* const name;

  // All that is due for the player, in the order of its time; also what it brings about, if that is due too.
  static void Run(Request& request);
};

}  // namespace game::server
