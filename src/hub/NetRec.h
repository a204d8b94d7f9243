// Takes in the notices and the list of events that come with the login.
#pragma once

namespace game {

struct NetRec {
  static inline bool b_ShouldDLImg = false;  // the board has pictures to fetch
};

}  // namespace game
