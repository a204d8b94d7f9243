// Dates and moments as texts and numbers.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

namespace ZqUtil {

// The time by the reports' service; the server's clock does not follow it.
void UpdateServerTime(std::string_view str);
DateTime ServerDateTime();
std::string strServerDateTime();  // "yyyy/MM/dd"

std::string SafeDate8(DateTime d);     // "yyyyMMdd"
std::string SafeDateFull(DateTime d);  // "yyyy-MM-dd HH:mm:ss"
inline std::string DateToStr(DateTime date) { return SafeDateFull(date); }
std::string GetDate8Now();  // despite its name the full form
std::string GetLeftTimeDateStr(int left_time);
std::string ConvertDateTimeToSpecilPlusYear(DateTime time);
std::string ConvertIntToDateTimeAsString(DateTime time);
std::string ConvertIntToDateTimeAsString(int seconds);  // since 1970, by the device's zone
int GetIntDate(DateTime d);                             // 20240307

// Since 1970: the nearest whole second, and whole milliseconds.
std::string GetTimeStamp();
std::int64_t GetTimeStampL();
std::int64_t GetTimestampMS();
// Milliseconds since 1970 as a time of the device's zone, and back, in whole seconds.
DateTime ConvertUtcTime(std::int64_t timespan);
std::int64_t CovertToUtcTime(DateTime dt);
DateTime StringToDate2(std::string_view strDate);
bool IsDateFormatError(std::string_view str);

std::string TimeDifference(DateTime time);  // until then: "26:05:09"
void getFishingTime(float time, int& minutes, int& second);

}  // namespace ZqUtil

}  // namespace game
