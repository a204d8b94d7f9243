// The server's clock, by which all rules of the game go, and dates in their texts. Moments are wall-clock times of the
// server's zone; a date that is missing or cannot be read counts as 2003-01-01.
#pragma once

#include <string>
#include <string_view>

#include "engine/values.h"

namespace game {
using namespace engine;

struct ToolTime {
  static constexpr const char* DefaultDateStr = "2003-01-01";
  static constexpr DateTime DefaultDate{std::int64_t{731215} * 24 * 3600 * 10'000'000};

  // The server's time now. The start-up object adds each frame's time to it.
  static inline DateTime SerTimeNewest;
  // Sets the clock from a reply; a text that is no time leaves it as it is.
  static bool SetSerTime(std::string_view text);

  static const std::string& SerTimeZone();
  static void SerTimeZone(std::string_view name);
  // Seconds from UTC.
  static int SerZoneOffset();
  static void SerZoneOffset(int seconds);
  static int LocalZoneOffset();
  static void LocalZoneOffset(int seconds);
  static inline std::string LocalTimeZone;  // the name of the device's zone, when somebody has set it
  // The device's own distance from UTC.
  static TimeSpan GetUtcOffset();

  static DateTime StringToDate(std::string_view text);
  // Despite its name true while the moment, or `minutes` before it, is still AHEAD.
  static bool TimeIsExpired(std::string_view time, int minutes = 0);

  // From the server's zone to the device's.
  static DateTime DoTime2LocalZone(DateTime time);
  static DateTime DoTime2LocalZone(std::string_view time) { return DoTime2LocalZone(StringToDate(time)); }
  static int GetHoursZoneOffset();  // whole hours between them, towards zero

  static DateTime RevertTodayTime(DateTime date) { return date.date(); }
  static DateTime DateTimeAddDays(DateTime date, int days) { return date.AddDays(days); }
  // Seconds since 1970 (UTC) as a time of the server's zone.
  static DateTime ConvertDateIntTime(std::int64_t seconds);
  static DateTime ConvertDateIntTimeAqua(std::int64_t seconds) { return ConvertDateIntTime(seconds); }
};

}  // namespace game
