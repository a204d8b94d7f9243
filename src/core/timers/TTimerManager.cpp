/*
 * Timers are found by number: AddTimer fills one in, StartTimer stamps the game time, and Tick
 * measures from that stamp until the wait is over. Unknown numbers are passed over.
 */
#include "core/timers/TTimerManager.h"

#include "engine/time.h"

namespace game {

REGISTER(TTimerManager, Component)

TTimerManager::zq_TTimer* TTimerManager::Find(int id) {
  for (zq_TTimer& timer : m_ListTimer) {
    if (timer.id == id) return &timer;
  }
  return nullptr;
}

void TTimerManager::AddTimer(int nID, float fWaitTime, ActionDefault EndCallback, ActionDefault UpdateCallback) {
  zq_TTimer* timer = Find(nID);
  // A known timer keeps its stamp and running state, so a running one goes on under the new wait
  // and callbacks.
  if (!timer) timer = &m_ListTimer.emplace_back();
  timer->id = nID;
  timer->waitTime = fWaitTime;
  timer->end = std::move(EndCallback);
  timer->update = std::move(UpdateCallback);
}

void TTimerManager::StartTimer(int nID) {
  zq_TTimer* timer = Find(nID);
  if (!timer) return;
  timer->beginTime = Time::game();
  timer->running = true;
}

void TTimerManager::StopTimer(int nID) {
  if (zq_TTimer* timer = Find(nID)) timer->running = false;
}

void TTimerManager::Tick() {
  const std::size_t count = m_ListTimer.size();  // those added meanwhile wait for the next frame
  for (std::size_t i = 0; i < count; ++i) {
    zq_TTimer& timer = m_ListTimer[i];
    if (!timer.running) continue;
    // Started at 10 with a wait of 2, it still updates at 12.0 and ends in the first frame after
    // that.
    if (Time::game() - timer.beginTime > timer.waitTime) {
      timer.end();
      timer.running = false;
    } else {
      timer.update();
    }
  }
}

}  // namespace game
