// Watches over the game connection: asks every 2 seconds, every second while no answer comes, and at the fourth miss
// connects anew. Whatever else comes meanwhile begins the count again. A line that stands and brings nothing may be a
// slow one, so the next is given more time, else none would last until its first answer.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class HeartBeat : public Component {
 public:
  static Ref<HeartBeat> Instance;
  static constexpr int TIME_ONE = 2, TIME_TWO = 1;

  // Asks at once. After a reconnect the cycle goes on where it stands.
  void Beat();

  int IntervalTime() const { return _itervalTime; }
  void IntervalTime(int seconds) { _itervalTime = seconds; }

 protected:
  void OnCreated() override { Instance = this; }
  void Tick() override;

 private:
  // How many intervals have passed without an answer; RESET: it has come.
  enum class HeartState { FIRST, SECOND, THIRT, FOUTH, RESET };
  void Ask();
  void Answered();
  void Lost();

  bool _bStart = false;
  HeartState _HeartState = HeartState::FIRST;
  int _itervalTime = TIME_ONE;
  float m_elapsed = 0;         // since the interval began
  std::size_t m_received = 0;  // by then
  int m_patience = 0;          // further misses that this connection was given
  int m_forgiven = 0;          // what is left of them
};

}  // namespace game
