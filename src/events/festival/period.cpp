/*
 * Formats an event's period and single days in the device's zone, with day and month ordered by
 * language.
 */
#include "events/festival/period.h"

#include "core/ToolTime.h"
#include "events/framework/Commondata_Act.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"

namespace game {

std::string ZqUtil::PeriodOf(const ActivityItemData& event) {
  constexpr int year = 366;
  // From 1 January 2026 the limit is 2 January 2027: an end at that moment is still told, a later
  // one gives an empty text.
  if (event.starttime.AddDays(year) < event.overtime) return "";
  const auto text = [](DateTime time) {
    return ToolTime::DoTime2LocalZone(time).Text(IsChinese() ? "MM月dd日HH:mm" : "dd/MM/yyyy HH:mm");
  };
  return LocalizationFishS::Get("_EventTime") + ": " + text(event.starttime) + "-" + text(event.overtime);
}

std::string ZqUtil::DayOf(DateTime moment) {
  return ToolTime::DoTime2LocalZone(moment).Text(IsChinese() ? "MM/dd" : "dd/MM");
}

}  // namespace game
