/*
 * Tests the shared helpers for timers, dates and lengths of time. The timer helpers change a
 * variable owned by the caller and run one of two actions per call. The date helpers work on a
 * date passed in, on the held machine clock or on ToolTime::SerTimeNewest, which the answers of a
 * scripted server correct. Texts for lengths of time come from the language table, which must be
 * loaded first.
 */
#include <gmock/gmock.h>

#include "core/ToolTime.h"
#include "core/timers/countdowns.h"
#include "core/util/dates.h"
#include "engine/clock.h"
#include "engine/testing.h"
#include "net/session/ScriptedPeer.h"
#include "net/session/serverTime.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/durations.h"

namespace game {
using ::testing::ElementsAre;

namespace {

TEST(SharedTimers, TheTimeIsSetBeforeTheActionAndTheFramesAfterIt) {
  std::vector<std::string> steps;
  drive::Frames(1, 0.25F);
  // With frames of 0.25 s the timer goes 0.25, 0, -0.25 over two "on" steps, and the third call
  // finds it below zero. It is reset to 0 before "once" runs, so the -1 set there survives and the
  // fourth call reports again.
  float timer = 0.25F;
  for (int i = 0; i < 7; ++i) {
    ZqUtil::TimerUtil(
        timer, 0, [&] { steps.emplace_back("on"); },
        [&] {
          steps.emplace_back("once");
          if (i == 2) timer = -1;  // and so it reports again at once
        });
  }
  EXPECT_THAT(steps, ElementsAre("on", "on", "once", "once", "on", "once", "on"));

  steps.clear();
  // Counts 1, 0, -1 in the same way, but the reset to 1 follows the action. The 9 is overwritten,
  // and two "on" steps come between the reports.
  int framer = 1;
  for (int i = 0; i < 7; ++i) {
    ZqUtil::FrameNumberUtil(
        framer, 1, [&] { steps.emplace_back("on"); },
        [&] {
          steps.emplace_back("once");
          framer = 9;
        });
  }
  EXPECT_THAT(steps, ElementsAre("on", "on", "once", "on", "on", "once", "on"));
  // Both actions may be empty.
  ZqUtil::TimerUtil(timer, 1, {}, {});
}

TEST(SharedDates, HaveTheirTexts) {
  const DateTime date(2024, 3, 7, 8, 5, 9);
  ToolTime::SerTimeNewest = date;
  EXPECT_EQ(ZqUtil::SafeDate8(date), "20240307");
  EXPECT_EQ(ZqUtil::GetIntDate(date), 20240307);
  EXPECT_EQ(ZqUtil::GetDate8Now(), "2024-03-07 08:05:09");
  // Goes back 70 seconds from the server's clock, from 08:05:09 to 08:03:59.
  EXPECT_EQ(ZqUtil::GetLeftTimeDateStr(70), "2024-03-07 08:03:59");
  EXPECT_EQ(ZqUtil::ConvertDateTimeToSpecilPlusYear(date), "2024年03月07日 08:05");
  EXPECT_EQ(ZqUtil::ConvertIntToDateTimeAsString(date), "2024-03-07  08:05");
  // Hours are not carried into days, so 26 hours stay 26.
  EXPECT_EQ(ZqUtil::TimeDifference(date + TimeSpan::FromSeconds(26 * 3600 + 309)), "26:05:09");
  EXPECT_FALSE(ZqUtil::IsDateFormatError("2024-03-07"));
  EXPECT_TRUE(ZqUtil::IsDateFormatError("2024-02-30"));
  ZqUtil::UpdateServerTime("2024-05-06 07:08:09");
  EXPECT_EQ(ZqUtil::strServerDateTime(), "2024/05/06");
  // UpdateServerTime feeds only the date text read above and leaves this clock alone.
  EXPECT_EQ(ToolTime::SerTimeNewest, date);
}

TEST(SharedDates, TheServersClockComesFromTheServer) {
  const Ref<ScriptedPeer> server = ScriptedPeer::New();
  const DateTime before = ToolTime::SerTimeNewest = DateTime(2024, 3, 7);
  NetLogin::ConnState = NetLogin::ConnOk;
  ZqUtil::GetServerTime();
  // An answer that is no date leaves the clock as it was; a readable one sets it.
  for (const auto& [answer, time] :
       {std::pair("soon", before), {"2024-03-08 09:10:11", DateTime(2024, 3, 8, 9, 10, 11)}}) {
    server->AnswerText<proto::ResGetServerTime>(answer);
    drive::Frames(2);
    EXPECT_EQ(ToolTime::SerTimeNewest, time);
  }
}

// Else it runs backwards with each.
TEST(SharedDates, TheServersClockStaysWhereASlowAnswerMayHaveLeftIt) {
  const Ref<ScriptedPeer> server = ScriptedPeer::New();
  const DateTime told(2024, 3, 7);
  NetLogin::ConnState = NetLogin::ConnOk;
  // The answer takes 5 seconds, so the true time lies between the told one and 5 seconds later. A
  // clock within that range stays (2), one behind is raised to its start (-2 to 0), and one ahead
  // is lowered to its end (60 to 5).
  for (const auto& [before, after] : {std::pair(2, 2), {-2, 0}, {60, 5}}) {
    ZqUtil::GetServerTime();
    drive::Run(5);
    ToolTime::SerTimeNewest = told.AddSeconds(before);
    server->AnswerText<proto::ResGetServerTime>(told.Text());
    drive::Frames(2);
    EXPECT_NEAR(after, (ToolTime::SerTimeNewest - told).totalSeconds(), 0.5);
  }
}

TEST(SharedDates, CountFrom1970) {
  Clock::Hold(DateTime::FromUnix(1'000'000) + TimeSpan::FromSeconds(0.5), TimeSpan::FromSeconds(8 * 3600));
  EXPECT_EQ(ZqUtil::GetTimeStamp(), "1000000");  // halves go to the even neighbour
  Clock::Advance(1);
  // The clock now stands at 1000001.5 s, and the half goes up to the even 1000002. The
  // milliseconds below are not rounded.
  EXPECT_EQ(ZqUtil::GetTimeStampL(), 1'000'002);
  EXPECT_EQ(ZqUtil::GetTimestampMS(), 1'000'001'500);
  const DateTime epoch(1970, 1, 1, 8);
  // Takes milliseconds and drops the part below a second: 1999 counts as 1 s. The opposite
  // direction cuts 1.5 s to 1000 in the same way.
  EXPECT_EQ(ZqUtil::ConvertUtcTime(1999), epoch.AddSeconds(1));
  EXPECT_EQ(ZqUtil::CovertToUtcTime(epoch.AddSeconds(1.5)), 1000);
  EXPECT_EQ(ZqUtil::ConvertIntToDateTimeAsString(60), "1970-01-01  08:01");
}

TEST(SharedDates, LengthsOfTimeInWords) {
  Node::New("languages")->Add<LangS>();
  LocalizationFishS::LoadFont(R"({"StringData":[{"t1":"Permanent","t2":"for ever"},{"t1":"Mail_Day","t2":"{0}d "},
      {"t1":"Mail_Hour","t2":"{0}h "},{"t1":"_Minutes","t2":"{0}m "},{"t1":"_Shop_Second_Amount","t2":"{0}s "}]})");
  // Minutes are split into days, hours and minutes, and units that are zero are left out: 2945
  // gives 2d 1h 5m. A length of -1 means permanent.
  for (const auto& [minutes, text] : std::vector<std::pair<int, const char*>>{
           {-1, "for ever"}, {0, ""}, {61, "1h 1m "}, {1440, "1d "}, {2 * 1440 + 65, "2d 1h 5m "}}) {
    EXPECT_EQ(ZqUtil::TimeToString(minutes), text);
  }
  // Shows the largest unit only and cuts the rest, so 7199 seconds are 1h and not 2h.
  for (const auto& [seconds, text] : std::vector<std::pair<int, const char*>>{
           {59, "59s "}, {60, "1m "}, {7199, "1h "}, {86399, "23h "}, {86400, "1d "}}) {
    EXPECT_EQ(ZqUtil::TimeToString2(seconds), text);
  }
  // The rest of 7384 seconds is 2:3:4, without leading zeros. A negative length gives no text.
  EXPECT_EQ(ZqUtil::TimeToString(TimeSpan::FromSeconds(86400 + 7384)), "1d 2:3:4");
  EXPECT_EQ(ZqUtil::TimeToString(TimeSpan::FromSeconds(-5)), "");
  int minutes = 0, seconds = 0;
  ZqUtil::getFishingTime(125.9F, minutes, seconds);
  // 125.9 seconds are 2 minutes and 5 whole seconds, joined here as 2 * 100 + 5.
  EXPECT_EQ(minutes * 100 + seconds, 205);
}

}  // namespace
}  // namespace game
