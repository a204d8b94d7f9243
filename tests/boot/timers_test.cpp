/*
 * Tests the timers that PreStart runs beside the game: the server's clock, the request for energy
 * when a point is due, and the countdown of waiting daily quests. The fixture sets that clock to
 * noon on 7 March 2024 and hooks the energy request, so that it only counts calls. Each test then
 * sets a due time or a quest, lets time run and looks at the counter, the player or the remaining
 * seconds.
 */
#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "data/zq_GameData.h"
#include "engine/script/script.h"
#include "engine/time.h"
#include "net/session/Netres.h"
#include "net/session/ScriptedPeer.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "quests/FishQuestParam.h"
#include "ui/stage.h"

namespace game {
using ::testing::Contains;
using ::testing::Not;
using ::testing::StartsWith;

namespace {

class GameTimers : public UiScene {
 protected:
  GameTimers() {
    SaveData save;
    zq_UserInfo::Instance().LoadWithNet(save);
    player = zq_UserInfo::UserData();
    zq_UserInfo::m_MainTen = Ptr<MainTain>::New();
    zq_UserInfo::m_MainTen->EnergyMax = 12;
    ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 12);
    script.Offer("asked", [this](const std::vector<Any>&) {
      ++asked;
      return Any();
    });
    script.Run("hook('PreStart', 'TimeEnery_Ctrl', function() asked() end)", "count");
    PreStart::FirstInGame = true;
  }
  // The next point of energy is due in so many seconds.
  void Due(double seconds) {
    player->m_strEnergyTime("2024-03-07 11:00:00");
    // The time is relative to the server's clock, so a negative number means that the point is
    // overdue.
    PreStart::time_EnergyRefreshTime = ToolTime::SerTimeNewest + TimeSpan::FromSeconds(seconds);
  }
  Ptr<SaveData_User> player;
  Script script;
  int asked = 0;
};

TEST_F(GameTimers, KeepTheServersTimeWhileTheGameStandsStill) {
  Time::scale(0);
  drive::Run(3);
  EXPECT_NEAR(3, (ToolTime::SerTimeNewest - DateTime(2024, 3, 7, 12)).totalSeconds(), 0.1);
  // The scale is shared by everything that runs, so it is put back.
  Time::scale(1);
}

TEST_F(GameTimers, AskForEnergyWhenItIsDue) {
  Due(2 * 3600);  // whole hours count too
  drive::Run(1.5F);
  EXPECT_EQ(0, asked);
  // After 1.5 seconds about 1:59:58 is left, and TimeMinute holds only the minutes of it, 59.
  EXPECT_EQ(59, PreStart::Instance->TimeMinute);
  Due(-90);
  drive::Run(1.5F);
  EXPECT_EQ(1, asked);
  drive::Run(50);
  EXPECT_EQ(1, asked);
  // The three runs since the first request add up to at most 66.5 seconds, just past the minute.
  drive::Run(15);  // no answer within a minute: once more
  EXPECT_EQ(2, asked);
}

TEST_F(GameTimers, TakeTheEnergyThatTheServerGives) {
  const Ref<ScriptedPeer> server = ScriptedPeer::New();
  // Setting the hook to nil takes the counter away, so the real request goes to the scripted
  // server.
  script.Run("hook('PreStart', 'TimeEnery_Ctrl', nil)", "free");
  zq_UserInfo::m_MainTen->ReplyEnergyTime = 6;
  player->m_nEnergy(5);
  Due(-1);
  drive::Run(1.5F);
  EXPECT_THAT(server->Taken(), Contains(StartsWith("TimeEnergy")));
  server->Answer<proto::ResTimeEnergy>(1, R"({"NowEnergy":8,"EnergyTime":"2024-03-07 12:00:00"})");
  drive::Run(2);
  EXPECT_EQ(8, player->m_nEnergy());
  // The next point is due 6 minutes after the EnergyTime in the answer, at 12:06:00. The clock is
  // a few seconds past noon, so five whole minutes are left.
  EXPECT_EQ(5, PreStart::Instance->TimeMinute);
  EXPECT_THAT(server->Taken(), Not(Contains(StartsWith("TimeEnergy"))));
}

TEST_F(GameTimers, LeaveEnergyAloneWhenThereIsEnough) {
  Due(-1);
  // This equals EnergyMax, so nothing is asked for although a point is overdue.
  player->m_nEnergy(12);
  drive::Run(2);
  EXPECT_EQ(0, asked);
}

TEST_F(GameTimers, CountDownTheDailyQuestsThatWait) {
  // The quests open at the player's own level. Raising the limit by one further down closes them
  // and must stop the countdown.
  zq_GameData::DailyOpenLv = player->m_nLevel();
  const auto quest = [this](float progress) {
    const auto made = Ptr<FishQuestParam>::New();
    made->m_iParam = progress;
    made->m_fSec = 100;
    player->m_listQuestDailyParam.push_back(made);
    return made;
  };
  const Ptr<FishQuestParam> waiting = quest(-2), running = quest(1);
  drive::Run(10.5F);
  EXPECT_NEAR(90, waiting->m_fSec, 1);
  EXPECT_EQ(100, running->m_fSec);
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest + TimeSpan::FromSeconds(60);  // the device has slept
  drive::Run(1.5F);
  // 100 less 10.5, 60 and 1.5 seconds leaves about 28. The countdown follows the server's clock,
  // so a jump of that clock counts in full.
  EXPECT_NEAR(29, waiting->m_fSec, 1.5F);
  const float left = waiting->m_fSec;
  ++zq_GameData::DailyOpenLv;
  drive::Run(3);
  EXPECT_EQ(left, waiting->m_fSec);
}

}  // namespace
}  // namespace game
