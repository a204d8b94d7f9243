// Lives as long as something that an answer has told is still on its way to the player, because he has to see it first.
// The server's save has it already, and is not taken before that (NetLogin::IsCalm).
#pragma once

namespace game {

class ToCome {
 public:
  ToCome() { ++s_count; }
  ToCome(const ToCome&) : ToCome() {}
  ToCome& operator=(const ToCome&) { return *this; }
  ~ToCome() { --s_count; }
  static bool Is() { return s_count > 0; }

 private:
  static inline int s_count = 0;
};

}  // namespace game
