// Countdowns, one step a frame.
#pragma once

#include "core/Callbacks.h"

namespace game {
using namespace engine;

namespace ZqUtil {

// Sustains until the time is below zero, then starts anew and reports.
void TimerUtil(float& timer, float origianlTimer, const ActionDefault& SustainAct, const ActionDefault& OnceTimerAct);
// The same in frames, but it reports before it starts anew.
void FrameNumberUtil(int& framer, int origianlFramer, const ActionDefault& SustainAct,
                     const ActionDefault& OnceTimerAct);

}  // namespace ZqUtil

}  // namespace game
