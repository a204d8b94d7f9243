// Lives while the game takes the server's save again. What is asked meanwhile only renews what it shows: late answers
// to that raise no doubt, which would fetch the save and ask for it all anew, for as long as the server is slow.
#pragma once

namespace game {

class Renewal {
 public:
  Renewal() { s_isUnderWay = true; }
  ~Renewal() { s_isUnderWay = false; }
  static bool IsUnderWay() { return s_isUnderWay; }

 private:
  static inline bool s_isUnderWay = false;
};

}  // namespace game
