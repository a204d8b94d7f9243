/*
 * Holds the server's zone and both offsets, and converts times with them. Date texts go through
 * DateTime::Parse: on failure SetSerTime keeps the old clock, while StringToDate falls back to
 * DefaultDate. The offsets are in seconds and start at 0, so the conversions shift nothing until
 * they are set.
 */
#include "core/ToolTime.h"

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "engine/clock.h"

namespace game {

namespace {

std::string serTimeZone;
int serZoneOffset = 0;
int localZoneOffset = 0;

}  // namespace

bool ToolTime::SetSerTime(std::string_view text) {
  const std::optional<DateTime> time = DateTime::Parse(text);
  if (time) SerTimeNewest = *time;
  return time.has_value();
}

const std::string& ToolTime::SerTimeZone() { return serTimeZone; }
void ToolTime::SerTimeZone(std::string_view name) {
  serTimeZone = name;
  Debugger::Log("_serTimeZone:" + serTimeZone);
}

int ToolTime::SerZoneOffset() { return serZoneOffset; }
void ToolTime::SerZoneOffset(int seconds) {
  serZoneOffset = seconds;
  Debugger::Log("_serZoneOffset:" + std::to_string(seconds));
}

int ToolTime::LocalZoneOffset() { return localZoneOffset; }
void ToolTime::LocalZoneOffset(int seconds) {
  localZoneOffset = seconds;
  Debugger::Log("_localZoneOffset:" + std::to_string(seconds));
}

TimeSpan ToolTime::GetUtcOffset() {
  const TimeSpan offset = Clock::Offset();
  const DateTime utc = DateTime::UtcNow();  // one reading for both, or they may lie a second apart
  Debugger::Log("Now  " + (utc + offset).Text());
  Debugger::Log("UtcNow  " + utc.Text());
  Debugger::Log("span  " + std::to_string(static_cast<int>(offset.totalSeconds())));
  return offset;
}

DateTime ToolTime::StringToDate(std::string_view text) {
  const std::optional<DateTime> date = DateTime::Parse(text);
  if (zq_DebugSwitch::GameLog && !date && !text.empty()) {
    Debugger::LogError("StringToDate  err  ,  strDate : " + std::string(text));
  }
  return date.value_or(DefaultDate);
}

bool ToolTime::TimeIsExpired(std::string_view time, int minutes) {
  // With a time of 12:00, 5 minutes and the clock at 11:50, 12:00 > 11:55 gives true. At 11:55
  // both sides are equal and the answer is false.
  return StringToDate(time) > SerTimeNewest.AddMinutes(minutes);
}

// A server at 28800 and a device at 3600 give -25200 seconds, so 15:00 becomes 08:00.
DateTime ToolTime::DoTime2LocalZone(DateTime time) { return time.AddSeconds(localZoneOffset - serZoneOffset); }

// 19800 - 28800 = -9000 gives -2, as integer division drops the half hour.
int ToolTime::GetHoursZoneOffset() { return (localZoneOffset - serZoneOffset) / 3600; }

// The offset goes in before the conversion: 0 seconds with an offset of 28800 reads as 1970-01-01
// 08:00.
DateTime ToolTime::ConvertDateIntTime(std::int64_t seconds) { return DateTime::FromUnix(seconds + serZoneOffset); }

}  // namespace game
