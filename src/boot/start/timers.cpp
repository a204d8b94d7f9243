// What runs by the clock for the whole game, and what the player and the platform do to the application.
#include "aquarium/sim/RefreshFishReward.h"
#include "boot/PreStart.h"
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "core/U.h"
#include "core/timers/NewDate.h"
#include "core/timers/countdowns.h"
#include "data/Equip.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/script/hook.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "events/calendar/zq_DailyVitReward.h"
#include "net/session/Ask.h"
#include "net/session/NetLogin.h"
#include "net/session/Netres.h"
#include "net/session/RegistOl.h"
#include "net/session/serverTime.h"
#include "net/transport/messages/Messages.h"
#include "net/transport/records/ShopRecords.h"
#include "platform/AndroidPSdk.h"
#include "platform/AndroidPayment.h"
#include "platform/SinglPay.h"
#include "platform/stores/arguments.h"
#include "player/zq_UserInfo.h"
#include "quests/FishQuestParam.h"
#include "web/EVT.h"

namespace game {

namespace {

constexpr float kClockCheck = 60, kDailyStep = 1;
constexpr int kEnergyGuard = 60;
constexpr float kWaits = -2;  // a daily quest's progress: its place is free until the next one comes
constexpr std::size_t kLongestConsole = 1000, kConsolePart = 200;

}  // namespace

// The server's time goes on while the game stands still.
void PreStart::Tick() {
  SCRIPT_HOOK(PreStart, Tick, this);
  const float passed = Time::unscaledDelta();
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest + TimeSpan::FromSeconds(passed);
  NewDate::Watch();
  // Gathers unscaled seconds up to 60, then starts from 0 and calls GetServerTime, since a clock
  // that is only added to frame by frame drifts.
  _time += passed;
  if (_time >= kClockCheck) {
    _time = 0;
    ZqUtil::GetServerTime();
  }
  // CountDaily and CheckEnergy use the player's data without a check of their own, so they must
  // not be reached before it is there.
  if (!FirstInGame || !zq_UserInfo::UserData()) return;
  CountDaily();
  CheckEnergy();
}

// By the server's clock: a device that slept has missed seconds, and so has a scene in slow motion.
void PreStart::CountDaily() {
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  if (player->m_listQuestDailyParam.empty() || player->m_nLevel() < zq_GameData::DailyOpenLv) return;
  ZqUtil::TimerUtil(timeDaily, kDailyStep, {}, [] {
    for (const Ptr<FishQuestParam>& quest : zq_UserInfo::UserData()->m_listQuestDailyParam) {
      if (quest->m_iParam != kWaits) continue;
      // The end is fixed once, and the remaining time is then measured against it instead of being
      // counted down. With m_fSec at 100, the first pass sets the end 99 seconds ahead, as one
      // step is already over, and m_fSec becomes 99. If the server's clock then jumps by 30
      // seconds, m_fSec drops by 30 too.
      if (!quest->m_end) quest->m_end = ToolTime::SerTimeNewest + TimeSpan::FromSeconds(quest->m_fSec - kDailyStep);
      quest->m_fSec = static_cast<float>((*quest->m_end - ToolTime::SerTimeNewest).totalSeconds());
    }
  });
}

// --- Energy comes back point by point; the server says when.

void PreStart::CheckEnergy() {
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  const Ptr<MainTain>& limits = zq_UserInfo::m_MainTen;
  // Nothing is asked while a request is under way, while the time or the limits are unknown, or
  // when the energy is full.
  if (IsEnergyRefreshTime || player->m_strEnergyTime().empty() || !limits || player->m_nEnergy() >= limits->EnergyMax) {
    return;
  }
  const TimeSpan left = time_EnergyRefreshTime - ToolTime::SerTimeNewest;
  TimeMinute = static_cast<float>(left.minutes());
  TimeSecond = static_cast<float>(left.seconds());
  // Less than a second left, or a time already past, starts the request. With 0.4 seconds left,
  // _TimeEnergy(1) asks about 0.6 seconds after the point is due, not before it. The flag is set
  // first, or the next frame would ask again.
  if (left.totalSeconds() >= 1) return;
  IsEnergyRefreshTime = true;
  start(_TimeEnergy(1));
  start(_EnergyRefreshTime());
}

Routine PreStart::_TimeEnergy(int seconds) {
  SCRIPT_HOOK_ROUTINE(PreStart, _TimeEnergy, this, seconds);
  co_await Seconds(static_cast<float>(seconds));
  TimeEnery_Ctrl();
}

void PreStart::_timerEnergy() {
  SCRIPT_HOOK(PreStart, _timerEnergy, this);
  // Asks without looking at the remaining time; UserInfoLoad uses it to get the energy right after
  // the save is loaded.
  start(_TimeEnergy(0));
}

// Lets the next request go when this one has got no answer.
Routine PreStart::_EnergyRefreshTime() {
  SCRIPT_HOOK_ROUTINE(PreStart, _EnergyRefreshTime, this);
  co_await Seconds(kEnergyGuard);
  IsEnergyRefreshTime = false;
}

void PreStart::TimeEnery_Ctrl() {
  SCRIPT_HOOK(PreStart, TimeEnery_Ctrl, this);
  if (zq_Log::NetLog) Debugger::LogError("ReqTimeEnergy");
  // The server's answer brings both the present energy and the time of the next point. The flag is
  // lowered last, when both are stored, and CheckEnergy may then ask again.
  Ask<proto::ReqTimeEnergy, ResBuyEnergy>({}, {this, [this](const ResBuyEnergy& answer) {
                                                 const Ptr<Equip> energy = Ptr<Equip>::New();
                                                 energy->ID = "Ie_vit_01";
                                                 energy->Count = answer.NowEnergy;
                                                 zq_UserInfo::Instance().AddItem_Enhance(energy, true, "TimeEnergy",
                                                                                         "");
                                                 zq_UserInfo::UserData()->m_strEnergyTime(answer.EnergyTime);
                                                 IsEnergyRefreshTime = false;
                                               }});
}

// --- Rewards of psionic fish

void PreStart::RefreshPsFishInfo() {
  SCRIPT_HOOK(PreStart, RefreshPsFishInfo, this);
  // The old loop is stopped first, so that repeated calls do not leave several running. If
  // FindFishTime gives nothing, no new one is started.
  Stop("_RefreshPsFishInfo");
  if (const std::optional<float> seconds = RefreshFishReward::FindFishTime()) {
    start(_RefreshPsFishInfo(*seconds), "_RefreshPsFishInfo");
  }
}

Routine PreStart::_RefreshPsFishInfo(float seconds) {
  SCRIPT_HOOK_ROUTINE(PreStart, _RefreshPsFishInfo, this, seconds);
  // Refreshes at once and then after each wait. The interval stays the same for the life of the
  // loop; a new one takes effect only through RefreshPsFishInfo.
  for (;;) {
    RefreshFishReward::RefreshReward();
    co_await RealSeconds(seconds);
  }
}

// --- The application

void PreStart::OnPaused(bool paused) {
  SCRIPT_HOOK(PreStart, OnPaused, this, paused);
  // Before _Load1_AddCommonScripts has set the flag, no pause is reported.
  if (!_bSDKLogin) return;
  paused ? EVT::TutEvent_GoPause() : EVT::TutEvent_GoRegain();
}

void PreStart::OnFocusChanged(bool focused) {
  SCRIPT_HOOK(PreStart, OnFocusChanged, this, focused);
  if (_bSDKLogin) Debugger::Log(focused ? "返回到游戏" : "离开游戏");
  // CanDailyVitStart is set by UserInfoLoad once the save is taken in; until then a return to the
  // game refreshes nothing.
  if (focused && CanDailyVitStart) zq_DailyVitReward::RefreshDailyVitReward();
}

void PreStart::doRestart(int delay) {
  SCRIPT_HOOK(PreStart, doRestart, this, delay);
  if (SinglPay::OnlinePayType != PayType_Online::huawei) return;
  if (const Ptr<AndroidPayment> store = AndroidPSdk::Store()) store->Call("reStart", Arguments(delay));
}

void PreStart::GiveUUID(std::string text) {
  SCRIPT_HOOK(PreStart, GiveUUID, this, text);
  // An empty text is only logged, so it cannot overwrite the id that RegistOl holds.
  if (text.empty()) return Debugger::LogError("获取的UUID为空");
  RegistOl::UNIQUE_ID(text);
}

void PreStart::DebugConsole(std::string text) {
  SCRIPT_HOOK(PreStart, DebugConsole, this, text);
  // The length is checked before the new text is added, and one call cuts 200 at most. From 1050,
  // a message of 30 leaves 850 + 1 + 30 = 881.
  if (strDebug.size() > kLongestConsole) strDebug.erase(0, kConsolePart);
  strDebug += "\n" + text;
  if (lbl_Debug) lbl_Debug->text(strDebug);
}

}  // namespace game
