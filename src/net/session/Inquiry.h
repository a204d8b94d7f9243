// Lives while requests are made that only ask how things stand. When their answers get lost or come late, the game
// doesn't ask for the player's save: that would ask for all of it anew, for as long as the server is slow.
#pragma once

#include <utility>

namespace game {

class Inquiry {
 public:
  Inquiry() : m_before(std::exchange(s_isUnderWay, true)) {}
  ~Inquiry() { s_isUnderWay = m_before; }
  Inquiry(const Inquiry&) = delete;
  Inquiry& operator=(const Inquiry&) = delete;
  static bool IsUnderWay() { return s_isUnderWay; }

 private:
  static inline bool s_isUnderWay = false;
  const bool m_before;
};

}  // namespace game
