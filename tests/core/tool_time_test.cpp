/*
 * Checks the server's clock, the conversion between time zones and the prefix of log lines. The
 * tests set the clocks themselves, so the results do not depend on the machine's time or zone.
 */
#include <gtest/gtest.h>

#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "engine/testing.h"

namespace game {
namespace {

TEST(ServerClock, AMomentIsExpiredWhileItIsAhead) {
  EXPECT_EQ(ToolTime::DefaultDate, DateTime(2003, 1, 1));
  ToolTime::SetSerTime("2024-03-07 12:00:00");
  EXPECT_TRUE(ToolTime::TimeIsExpired("2024-03-07 12:01:00"));
  EXPECT_FALSE(ToolTime::TimeIsExpired("2024/03/07 12:00:00"));
  EXPECT_FALSE(ToolTime::TimeIsExpired("2024-03-07 11:59:00"));
  // The second argument is in minutes and is taken off the moment: 12:01 becomes 11:59, which is
  // no longer ahead of 12:00, while 12:03 becomes 12:01 and still is.
  EXPECT_FALSE(ToolTime::TimeIsExpired("2024-03-07 12:01:00", 2));
  EXPECT_TRUE(ToolTime::TimeIsExpired("2024-03-07 12:03:00", 2));
  for (const char* bad : {"", "soon", "2024-02-30 10:00:00"}) {
    // Texts that are no date, and days that do not exist, become the default date. It lies in the
    // past and so is not ahead.
    EXPECT_EQ(ToolTime::StringToDate(bad), ToolTime::DefaultDate);
    EXPECT_FALSE(ToolTime::TimeIsExpired(bad));
    EXPECT_FALSE(ToolTime::SetSerTime(bad));  // the clock goes on
  }
  EXPECT_EQ(ToolTime::SerTimeNewest, DateTime(2024, 3, 7, 12));
}

TEST(ServerClock, BetweenTheZones) {
  // Local time is 5.5 hours from UTC and the server's is 8. The difference of -2.5 is cut to -2
  // whole hours, but converting a time uses the full offset: 08:00 becomes 05:30.
  Clock::Hold(DateTime(2024, 3, 7, 12, 0, 0, 999), TimeSpan::FromSeconds(19800));
  ToolTime::LocalZoneOffset(static_cast<int>(ToolTime::GetUtcOffset().totalSeconds()));
  ToolTime::SerZoneOffset(28800);
  EXPECT_EQ(ToolTime::GetHoursZoneOffset(), -2);
  EXPECT_EQ(ToolTime::DoTime2LocalZone("2024-03-07 08:00:00"), DateTime(2024, 3, 7, 5, 30));
  EXPECT_EQ(ToolTime::ConvertDateIntTime(0), DateTime(1970, 1, 1, 8));
}

TEST(GameLog, LinesStartWithTimeAndFrameOnlyWhileItIsOn) {
  // Takes the frame number past 999, so that the remainder in the prefix matters.
  drive::Frames(1000);
  Clock::Hold(DateTime(2024, 3, 7, 9, 5, 3, 7));
  Debugger::LogError("unheard");
  Debugger::useLog = true;
  Debugger::Log("text");
  Debugger::LogWarning("");
  // The parts of the time are not padded with zeros. Lines logged before the switch was on are
  // dropped, not kept back.
  const std::string prefix = "9:5:3.7-" + std::to_string(Time::frame() % 999) + ": ";
  EXPECT_EQ(drive::Lines(LogKind::Info).back(), prefix + "text");
  EXPECT_EQ(drive::Lines(LogKind::Warning).back(), prefix);
  EXPECT_FALSE(drive::Logged("unheard"));
}

}  // namespace
}  // namespace game
