// Waits by number: each calls its update every frame and its end once, when more than its time has passed.
#pragma once

#include <deque>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class TTimerManager : public Component {
 public:
  // The one in the scene, if there is any.
  static inline Ref<TTimerManager> Instance;

  // A new stopped timer, or new data for the one with this number.
  void AddTimer(int nID, float fWaitTime, ActionDefault EndCallback, ActionDefault UpdateCallback);
  void StartTimer(int nID);
  void StopTimer(int nID);

 protected:
  void OnCreated() override { Instance = this; }
  void Tick() override;

 private:
  struct zq_TTimer {
    int id = 0;
    float waitTime = 0;
    ActionDefault end, update;
    double beginTime = 0;
    bool running = false;
  };
  zq_TTimer* Find(int id);

  std::deque<zq_TTimer> m_ListTimer;  // timers keep their place while a callback adds others
};

}  // namespace game
