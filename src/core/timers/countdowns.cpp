/*
 * Each call is one step on a counter that the caller owns: from zero up it is lowered and
 * sustained, and below zero it is filled again and reported.
 */
#include "core/timers/countdowns.h"

#include "engine/time.h"

namespace game {

void ZqUtil::TimerUtil(float& timer, float origianlTimer, const ActionDefault& SustainAct,
                       const ActionDefault& OnceTimerAct) {
  if (timer >= 0) {
    timer -= Time::delta();
    SustainAct();
  } else {
    timer = origianlTimer;  // first, for the action may set another time
    OnceTimerAct();
  }
}

void ZqUtil::FrameNumberUtil(int& framer, int origianlFramer, const ActionDefault& SustainAct,
                             const ActionDefault& OnceTimerAct) {
  // Zero is a step too: from 5 it sustains six times.
  if (framer >= 0) {
    --framer;
    SustainAct();
  } else {
    OnceTimerAct();
    framer = origianlFramer;
  }
}

}  // namespace game
