// When an event runs, as all its pages tell it: "Time: 24/12/2026 00:00-31/12/2026 00:00", by the device's clock. Of
// what runs for years they tell nothing.
#pragma once

#include <string>

#include "engine/values.h"

namespace game {
using namespace engine;

struct ActivityItemData;

namespace ZqUtil {
std::string PeriodOf(const ActivityItemData& event);
std::string DayOf(DateTime moment);  // of the server's: "24/12"
}  // namespace ZqUtil

}  // namespace game
