/*
 * Turns moments into texts and numbers from three sources: the device's clock for stamps,
 * ToolTime::SerTimeNewest for what is left, and a separately stored report time. Conversions from
 * and to numbers share one local start of 1970, so they must use the same offset to undo each
 * other.
 */
#include "core/util/dates.h"

#include <cmath>

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "engine/clock.h"
#include "engine/text.h"
#include "engine/time.h"

namespace game {

namespace {

constexpr const char *kFullDate = "yyyy-MM-dd HH:mm:ss", *kShortDate = "yyyy-MM-dd  HH:mm";

// The default DateTime until UpdateServerTime has been called.
DateTime reportsTime;

DateTime LocalEpoch() { return DateTime::FromUnix(0) + Clock::Offset(); }

}  // namespace

void ZqUtil::UpdateServerTime(std::string_view str) { reportsTime = ToolTime::StringToDate(str); }
DateTime ZqUtil::ServerDateTime() { return reportsTime; }
std::string ZqUtil::strServerDateTime() { return reportsTime.Text("yyyy/MM/dd"); }

std::string ZqUtil::SafeDate8(DateTime d) { return d.Text("yyyyMMdd"); }
std::string ZqUtil::SafeDateFull(DateTime d) { return d.Text(kFullDate); }
std::string ZqUtil::GetDate8Now() { return SafeDateFull(ToolTime::SerTimeNewest); }
std::string ZqUtil::GetLeftTimeDateStr(int left_time) {
  // A positive left_time gives an earlier moment: 60 at 12:00:00 is 11:59:00.
  return SafeDateFull(ToolTime::SerTimeNewest.AddSeconds(-static_cast<double>(left_time)));
}
std::string ZqUtil::ConvertDateTimeToSpecilPlusYear(DateTime time) { return time.Text("yyyy年MM月dd日 HH:mm"); }
std::string ZqUtil::ConvertIntToDateTimeAsString(DateTime time) { return time.Text(kShortDate); }
std::string ZqUtil::ConvertIntToDateTimeAsString(int seconds) {
  return ConvertIntToDateTimeAsString(LocalEpoch().AddSeconds(seconds));
}
int ZqUtil::GetIntDate(DateTime d) { return Text::Int(SafeDate8(d)); }

std::string ZqUtil::GetTimeStamp() { return std::to_string(GetTimeStampL()); }
std::int64_t ZqUtil::GetTimeStampL() {
  // 10.5 gives 10 and 11.5 gives 12.
  return std::llrint((DateTime::UtcNow() - DateTime::FromUnix(0)).totalSeconds());  // halves to even
}
std::int64_t ZqUtil::GetTimestampMS() { return (DateTime::UtcNow() - DateTime::FromUnix(0)).ticks() / 10'000; }

DateTime ZqUtil::ConvertUtcTime(std::int64_t timespan) {
  // Milliseconds are cut first: 2750 adds 2 seconds.
  const DateTime time = LocalEpoch().AddSeconds(static_cast<double>(timespan / 1000));
  if (zq_DebugSwitch::AquaLog) Debugger::Log("ConvertUtcTime time : " + time.Text());
  return time;
}
std::int64_t ZqUtil::CovertToUtcTime(DateTime dt) { return (dt - LocalEpoch()).ticks() / 10'000'000 * 1000; }

DateTime ZqUtil::StringToDate2(std::string_view strDate) {
  const DateTime date = ToolTime::StringToDate(strDate);
  Debugger::Log("StringToDate2 dateTime : " + date.Text());
  return date;
}

bool ZqUtil::IsDateFormatError(std::string_view str) {
  // Only the check matters here; the parsed date is dropped.
  if (DateTime::Parse(str)) return false;
  Debugger::LogError("IsDateFormat error Format ");
  return true;
}

std::string ZqUtil::TimeDifference(DateTime time) {
  const TimeSpan left = time - ToolTime::SerTimeNewest;
  // Hours take in the days, so 3 days and 1 hour show as "73:00:00".
  return Text::Format("{0:00}:{1:00}:{2:00}", {left.days() * 24 + left.hours(), left.minutes(), left.seconds()});
}

void ZqUtil::getFishingTime(float time, int& minutes, int& second) {
  // Both parts cut the fraction: 59.9 is 0 minutes and 59 seconds.
  minutes = static_cast<int>(time) / 60;
  second = static_cast<int>(time) % 60;
}

}  // namespace game
