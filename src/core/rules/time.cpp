// Countdowns, the server's time, dates and lengths of time as texts.
#include <cmath>

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "core/ZqUtil.h"
#include "engine/clock.h"
#include "engine/time.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/Messages.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

namespace {

constexpr const char *kFullDate = "yyyy-MM-dd HH:mm:ss", *kShortDate = "yyyy-MM-dd  HH:mm";

// Holds the last value given to UpdateServerTime, for the two getters below. It is apart from
// ToolTime::SerTimeNewest, which GetDate8Now and TimeDifference read, so setting one leaves the
// other as it was.
DateTime reportsTime;

// The start of 1970 moved by the zone's offset, so that seconds since 1970 added to it give a
// local time. With an offset of eight hours it is 08:00 on the first of January.
DateTime LocalEpoch() { return DateTime::FromUnix(0) + Clock::Offset(); }

void OnServerTime(const std::string& data) {
  if (!ToolTime::SetSerTime(data)) return;
  Debugger::Log("res GetServerTime : " + ToolTime::SerTimeNewest.Text());
}

}  // namespace

void ZqUtil::TimerUtil(float& timer, float origianlTimer, const ActionDefault& SustainAct,
                       const ActionDefault& OnceTimerAct) {
  // Zero still counts as running. With 0.05 left and 0.02 a frame the timer goes to 0.03, 0.01 and
  // -0.01, each with SustainAct, and the fourth call reports. What it went below zero is not
  // carried into the next round.
  if (timer >= 0) {
    timer -= Time::delta();
    SustainAct();
  } else {
    timer = origianlTimer;  // first, for the action may set another time
    OnceTimerAct();
  }
}

void ZqUtil::FrameNumberUtil(int& framer, int origianlFramer, const ActionDefault& SustainAct,
                             const ActionDefault& OnceTimerAct) {
  if (framer >= 0) {
    --framer;
    SustainAct();
  } else {
    OnceTimerAct();
    // Set after the action, so a value that the action writes to the same counter is lost. From 2
    // the counter sustains at 2, 1 and 0, and the fourth call reports.
    framer = origianlFramer;
  }
}

void ZqUtil::GetServerTime() {
  if (!NetLogin::IsTcp || !NetLogin::ConnSUC()) return;
  const auto res = Ptr<proto::ResGetServerTime>::New();
  // The handler is in place before the request goes out, so an answer finds it however soon it
  // comes.
  res->ActS = &OnServerTime;
  NetLogin::GetServerTime(Ptr<proto::ReqGetServerTime>::New(nullptr, nullptr), res);
}

void ZqUtil::UpdateServerTime(std::string_view str) { reportsTime = ToolTime::StringToDate(str); }
DateTime ZqUtil::ServerDateTime() { return reportsTime; }
std::string ZqUtil::strServerDateTime() { return reportsTime.Text("yyyy/MM/dd"); }

std::string ZqUtil::SafeDate8(DateTime d) { return d.Text("yyyyMMdd"); }
std::string ZqUtil::SafeDateFull(DateTime d) { return d.Text(kFullDate); }
std::string ZqUtil::GetDate8Now() { return SafeDateFull(ToolTime::SerTimeNewest); }
std::string ZqUtil::GetLeftTimeDateStr(int left_time) {
  // Counts back from the server's time: 3600 at 12:00:00 gives 11:00:00. The cast comes before the
  // minus because the lowest int has no positive counterpart.
  return SafeDateFull(ToolTime::SerTimeNewest.AddSeconds(-static_cast<double>(left_time)));
}
std::string ZqUtil::ConvertDateTimeToSpecilPlusYear(DateTime time) { return time.Text("yyyy年MM月dd日 HH:mm"); }
std::string ZqUtil::ConvertIntToDateTimeAsString(DateTime time) { return time.Text(kShortDate); }
std::string ZqUtil::ConvertIntToDateTimeAsString(int seconds) {
  return ConvertIntToDateTimeAsString(LocalEpoch().AddSeconds(seconds));
}
// Year, month and day as digits of one number, so later dates give greater numbers: 20240307 is
// below 20240401.
int ZqUtil::GetIntDate(DateTime d) { return Text::Int(SafeDate8(d)); }

std::string ZqUtil::GetTimeStamp() { return std::to_string(GetTimeStampL()); }
std::int64_t ZqUtil::GetTimeStampL() {
  // Rounds, so the stamp can be up to half a second ahead of the clock: 10.7 gives 11.
  // GetTimestampMS cuts instead.
  return std::llrint((DateTime::UtcNow() - DateTime::FromUnix(0)).totalSeconds());  // halves to even
}
std::int64_t ZqUtil::GetTimestampMS() { return (DateTime::UtcNow() - DateTime::FromUnix(0)).ticks() / 10'000; }

DateTime ZqUtil::ConvertUtcTime(std::int64_t timespan) {
  // The whole-number division drops the milliseconds before the sum: 1999 counts as 1 second.
  const DateTime time = LocalEpoch().AddSeconds(static_cast<double>(timespan / 1000));
  if (zq_DebugSwitch::AquaLog) Debugger::Log("ConvertUtcTime time : " + time.Text());
  return time;
}
// Divides before it multiplies, to cut the fraction of a second: 19'000'000 ticks become 1 and
// then 1000, not 1900.
std::int64_t ZqUtil::CovertToUtcTime(DateTime dt) { return (dt - LocalEpoch()).ticks() / 10'000'000 * 1000; }

DateTime ZqUtil::CalculationLandTime() {
  const std::string& land = zq_UserInfo::UserData()->m_nLandTime;
  const std::int64_t running = static_cast<std::int64_t>(Time::game());
  // Goes through milliseconds only to add the running time; the zone's offset is taken off and put
  // back, so it cancels out. A text of 10:00:00 and 90.7 seconds of game time give 10:01:30.
  const DateTime now = ConvertUtcTime(CovertToUtcTime(ToolTime::StringToDate(land)) + running * 1000);
  if (zq_DebugSwitch::AquaLog) Debugger::Log("UserInfo.UserData.m_nLandTime : " + land + "    now : " + now.Text());
  return now;
}

DateTime ZqUtil::StringToDate2(std::string_view strDate) {
  const DateTime date = ToolTime::StringToDate(strDate);
  Debugger::Log("StringToDate2 dateTime : " + date.Text());
  return date;
}

// True means that the text can't be read as a date, so callers go on when they get false.
bool ZqUtil::IsDateFormatError(std::string_view str) {
  if (DateTime::Parse(str)) return false;
  Debugger::LogError("IsDateFormat error Format ");
  return true;
}

std::string ZqUtil::TimeDifference(DateTime time) {
  const TimeSpan left = time - ToolTime::SerTimeNewest;
  // Whole days are folded into the hours, which may pass 24: 2 days and 3 hours begin with "51".
  return Text::Format("{0:00}:{1:00}:{2:00}", {left.days() * 24 + left.hours(), left.minutes(), left.seconds()});
}

void ZqUtil::getFishingTime(float time, int& minutes, int& second) {
  // The cast cuts the fraction, and minutes don't wrap at 60: 3725.9 gives 62 minutes and 5
  // seconds.
  minutes = static_cast<int>(time) / 60;
  second = static_cast<int>(time) % 60;
}

std::string ZqUtil::TimeToString(int minutes) {
  // -1 stands for no end. Other amounts are split into parts and zero parts left out: 1500 minutes
  // give 1 day and 1 hour, and 0 gives an empty text.
  if (minutes == -1) return LocalizationFishS::Get("Permanent");
  std::string text;
  const auto add = [&text](const char* key, int amount) {
    if (amount != 0) text += LocalizationFishS::Get(key, {amount});
  };
  add("Mail_Day", minutes / 1440);
  add("Mail_Hour", minutes / 60 % 24);
  add("_Minutes", minutes % 60);
  return text;
}

std::string ZqUtil::TimeToString(TimeSpan span) {
  // Less than a second below zero still gives a text. The days are written even when they are 0,
  // and the rest has no leading zeros, as in "2:3:4".
  if (span.totalSeconds() <= -1) return "";
  return LocalizationFishS::Get("Mail_Day", {span.days()}) +
         Text::Format("{0}:{1}:{2}", {span.hours(), span.minutes(), span.seconds()});
}

std::string ZqUtil::TimeToString2(int seconds) {
  struct Unit {
    int seconds;
    const char* key;
  };
  // The largest unit must come first, for the first that fits is returned alone and rounded down:
  // 7199 seconds give 1 hour. Below 60 the seconds themselves are shown.
  for (const Unit& unit : {Unit{86400, "Mail_Day"}, Unit{3600, "Mail_Hour"}, Unit{60, "_Minutes"}}) {
    if (seconds >= unit.seconds) return LocalizationFishS::Get(unit.key, {seconds / unit.seconds});
  }
  return LocalizationFishS::Get("_Shop_Second_Amount", {seconds});
}

}  // namespace game
