// Lengths of time as texts.
#pragma once

#include <string>

#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

namespace ZqUtil {

// Days, hours and minutes; -1 lasts for ever.
std::string TimeToString(int minutes);
std::string TimeToString(TimeSpan span);
// The largest whole unit only: "2 hours".
std::string TimeToString2(int seconds);

}  // namespace ZqUtil

}  // namespace game
