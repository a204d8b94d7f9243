// Players whose side the server plays, so that nobody is alone. They have no save; friends, chat, races and the boss
// share them.
#pragma once

#include <string>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct StandIn {
  static constexpr int First = 10001, Last = 10099;
  static constexpr bool Is(int uid) { return First <= uid && uid <= Last; }

  int uid = 0;
  std::string name;
  int head = 0, level = 0;
  static constexpr const char* Row = "t1-t4";
  static constexpr const char* Sheet = "StandIns";
  FIELDS(StandIn, uid, name, head, level)
};

}  // namespace game
