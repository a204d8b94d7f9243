// Drives the game in tests: frames of a chosen length, touches, the device, and what was logged.
#pragma once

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

// Lines logged since the test began or since the last Forget.
std::vector<std::string> Lines(LogKind kind);
bool Logged(std::string_view part);
void ForgetLines();

}  // namespace engine::drive
