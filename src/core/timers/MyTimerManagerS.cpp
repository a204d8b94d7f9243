/*
 * Keeps one list of shared timers that the other methods search by name. Update adds the frame's
 * time to the running ones, and calls those that have reached their total. Stopping keeps the time
 * already run, so starting again goes on from there, while a reset begins at 0.
 */
#include "core/timers/MyTimerManagerS.h"

#include "engine/text.h"
#include "engine/time.h"

namespace game {

MyTimerManagerS& MyTimerManagerS::Instance() {
  static MyTimerManagerS instance;
  return instance;
}

Ptr<MyTimerManagerS::MyTimer> MyTimerManagerS::Find(std::string_view id) const {
  for (const Ptr<MyTimer>& timer : m_TimerList) {
    if (Text::SameWithoutCase(timer->id, id)) return timer;
  }
  return nullptr;
}

void MyTimerManagerS::CreateTimer(std::string_view strTimerID, float fTotalTime, ActionDefault delTimeOut) {
  if (Find(strTimerID)) return;
  m_TimerList.push_back(Ptr<MyTimer>::New(std::string(strTimerID), fTotalTime, std::move(delTimeOut)));
}

void MyTimerManagerS::ReleaseTimerNew(std::string_view strTimerID, const ActionDefault& delRemoveAfter) {
  if (const Ptr<MyTimer> timer = Find(strTimerID)) {
    // Off the list before the callback runs, so the callback can create a timer of the same name.
    std::erase(m_TimerList, timer);
    delRemoveAfter();
  }
}

void MyTimerManagerS::ResetTimer(std::string_view strTimerID) {
  if (const Ptr<MyTimer> timer = Find(strTimerID)) {
    timer->runTime = 0;
    timer->running = true;
  }
}

void MyTimerManagerS::StartTimerNew(std::string_view strTimerID) {
  if (const Ptr<MyTimer> timer = Find(strTimerID)) timer->running = true;
}

void MyTimerManagerS::StopTimerNew(std::string_view strTimerID) {
  if (const Ptr<MyTimer> timer = Find(strTimerID)) timer->running = false;
}

void MyTimerManagerS::Update() {
  for (std::size_t i = 0; i < m_TimerList.size(); ++i) {  // callbacks may add and release timers
    // This own pointer keeps the timer alive when its callback releases it.
    const Ptr<MyTimer> timer = m_TimerList[i];
    if (!timer->running || timer->totalTime == 0) continue;
    // The update that reaches the total only adds; the call comes with the next one. A total of 1
    // at 0.5 a frame calls first in the third.
    if (timer->runTime < timer->totalTime) {
      timer->runTime += Time::delta();
    } else {
      timer->timeOut();
    }
  }
}

}  // namespace game
