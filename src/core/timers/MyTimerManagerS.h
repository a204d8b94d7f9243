// Timers by name, in any letter case. Once its time has run, a timer calls back at every update until it is stopped,
// reset or released. The owner of the game's frame calls Update.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Callbacks.h"

namespace game {

struct MyTimerID {
  static constexpr const char *ID_POWERZONE_TIMER = "PoweZoneTimer",
                              *ID_MORETHAN_SOMEVALUE_TIMER = "MoreThanSomeValueTimer";
};

class MyTimerManagerS {
 public:
  static MyTimerManagerS& Instance();

  // A running timer; nothing changes when there is one of this name. A total of 0 never runs out.
  void CreateTimer(std::string_view strTimerID, float fTotalTime, ActionDefault delTimeOut);
  // Calls back when there was such a timer.
  void ReleaseTimerNew(std::string_view strTimerID, const ActionDefault& delRemoveAfter = nullptr);
  void ResetTimer(std::string_view strTimerID);
  void StartTimerNew(std::string_view strTimerID);
  void StopTimerNew(std::string_view strTimerID);
  void Update();

 private:
  struct MyTimer {
    std::string id;
    float totalTime = 0;
    ActionDefault timeOut;
    float runTime = 0;
    bool running = true;
  };
  Ptr<MyTimer> Find(std::string_view id) const;

  std::vector<Ptr<MyTimer>> m_TimerList;
};

}  // namespace game
