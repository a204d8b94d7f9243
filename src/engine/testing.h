// Drives the game in tests: frames of a chosen length, touches, the device, and what was logged.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/clock.h"
#include "engine/frame.h"
#include "engine/log.h"
#include "engine/math.h"
#include "engine/time.h"

namespace engine::drive {

// Steps frames. The first call puts all clocks under the test's control, at 2024-03-07 12:00:00 UTC.
void Frames(int count = 1, float seconds = Time::StandardFrame);
// As many standard frames as fill this much real time.
void Run(float seconds);
// Steps frames until the condition holds, for what other threads and processes do. It waits for their deliveries, so
// that the game's time runs slower than theirs. False when nothing came of it within a generous time.
bool Until(const std::function<bool()>& condition);

// Lines logged since the test began or since the last Forget.
std::vector<std::string> Lines(LogKind kind);
bool Logged(std::string_view part);
void ForgetLines();

}  // namespace engine::drive
