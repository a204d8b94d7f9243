// Events with a timetable: what the server announces begins and ends by its clock.
#include "core/ToolTime.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "player/windows.h"

namespace game {
namespace {

// Hands the game a list of world boss times as the server's answer and follows the state of the
// bosses while the clock jumps. Announce asks for the list, answers it and lets two frames pass
// before and after; States reads the states in the manager's order; At moves the clock, lets the
// timers look, then reads. The dates in the test belong to the day set here, 7 March 2024, which
// starts at noon.
struct Timetable : PlayerWindows {
  using State = ActivityState;
  Timetable() { ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 12); }
  void Announce(const std::string& times) {
    ActivityBase::InitActInfo();
    drive::Frames(2);
    server->Answer<proto::ResLargeActInfo>(
        +StateUnit::OK, R"({"LargeActInfo":[{"ActID":1},{"ActID":2,"ActInfo":{"TimesInfo":[)" + times + "]}}]}");
    drive::Frames(2);
  }
  static std::vector<State> States() {
    std::vector<State> states;
    const auto type = LimitActivity::ActivityType::WorldBoss;
    for (const auto& boss : ActivityManage::instance()->GetActivitys<WorldBossActivity>(type)) {
      states.push_back(boss->MActiveState);
    }
    return states;
  }
  // The clock jumps there; the timers look at it within a second.
  static std::vector<State> At(int hour, int minute) {
    ToolTime::SerTimeNewest = DateTime(2024, 3, 7, hour, minute);
    drive::Run(1.1F);
    return States();
  }
};

TEST_F(Timetable, FollowsTheServersClock) {
  using enum ActivityState;
  const auto times = [](const char* start, const char* end) {
    return std::string(R"({"BossID":1,"StartTime":"2024-03-07 )") + start + R"(","EndTime":"2024-03-07 )" + end +
           R"(","NotifyT1":"2024-03-07 10:00:00"})";
  };
  // Four entries go in and three states come out, since "some day" isn't a time. At noon the first
  // is over, the second runs and the third waits.
  Announce(times("10:30:00", "11:00:00") + "," + times("12:00:00", "13:00:00") + "," + times("20:00:00", "21:00:00") +
           "," + times("some day", "21:00:00"));
  EXPECT_EQ((std::vector{CloseActivity, Activiting, WaitActivityOpen}), States());
  EXPECT_EQ(Activiting, WorldBossActivity::GetCurrWoldBoss()->MActiveState);
  EXPECT_EQ((std::vector{CloseActivity, CloseActivity, WaitActivityOpen}), At(19, 50));
  drive::Focus(false);
  // Out of focus the third boss still waits at 20:10, though it was due at 20:00; the focus brings
  // it up to date.
  EXPECT_EQ((std::vector{CloseActivity, CloseActivity, WaitActivityOpen}), At(20, 10));
  drive::Focus();
  EXPECT_EQ((std::vector{CloseActivity, CloseActivity, Activiting}), States());
  EXPECT_EQ((std::vector{CloseActivity, CloseActivity, CloseActivity}), At(21, 0));
  EXPECT_FALSE(WorldBossActivity::GetCurrWoldBoss());
}

}  // namespace
}  // namespace game
