// When an event runs, as all its pages tell it: "Time: 24/12/2026 00:00-31/12/2026 00:00", by the device's clock. Of
// what runs for years they tell nothing.
#pragma once

#include <string>

namespace game {

struct ActivityItemData;

namespace ZqUtil {
std::string PeriodOf(const ActivityItemData& event);
}  // namespace ZqUtil

}  // namespace game
