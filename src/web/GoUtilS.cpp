/*
 * Gathers data about the player and posts records to an address chosen by channel, then reports
 * each outcome through the caller's callback. All sends share _bNetOK: a transport error clears
 * it, and from then on everything but time requests fails at once. The loop in _NetNetNet asks for
 * the time until an answer comes, which sets the flag again. TryServerTime uses the same request
 * for the clock but leaves the flag as it is when an answer arrives.
 */
#include "web/GoUtilS.h"

#include "boot/BuildManagerS.h"
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "core/util/WithoutSecrets.h"
#include "core/util/dates.h"
#include "data/zq_GameData.h"
#include "engine/device.h"
#include "engine/time.h"
#include "engine/web.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/AccountX.h"
#include "net/session/RegistOl.h"
#include "net/session/URL.h"
#include "net/transport/records/AccountRecords.h"
#include "player/zq_UserInfo.h"
#include "web/service/GlobalConstant.h"

namespace game {

Ref<GoUtilS> GoUtilS::Instance;
REGISTER(GoUtilS, Component)

namespace {

constexpr const char *kTime = "gettime", *kTimeOut = "timeout";

std::string cacheServerTime;  // the last answer to the question whether the service is there
// 0 means that TryServerTime has not been called yet.
double lastRequestTime = 0;

void LogTopic(std::string_view text) {
  if (zq_Log::GO) Debugger::Log(text);
}

}  // namespace

// --- The player

int GoUtilS::UID() { return zq_GoDoor::V2 ? AccountX::UID() : 0; }

bool GoUtilS::IsSkipTut() {
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  // Both 0 and -1 count as not skipped.
  return player && player->m_nIsSkipTut != 0 && player->m_nIsSkipTut != -1;
}

// Built anew until the player, the channel and the version are known; from then on it is one object for the whole run.
Ptr<PlayerBaseInfo> GoUtilS::Get_PlayerBaseInfo() {
  // Callers share this object, and each call changes its Exp and Level; whoever needs the present
  // values must copy or write them out.
  static Ptr<PlayerBaseInfo> base;
  const bool isKnown = base && base->UID > 0 && base->ChannelID > 0 && base->ApkVer > 0;
  if (!isKnown) {
    base = Ptr<PlayerBaseInfo>::New(
        PlayerBaseInfo{UID(), PAYID(), 0, 0, BuildManagerS::GetChannelId(), BuildManagerS::GetInnerVersion()});
  }
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  base->Exp = player ? player->m_iExp() : 0;
  // Worked out from the experience, not read from the player's own level, so the two fields agree.
  base->Level = player ? zq_GameData::GetLevelByExp(base->Exp) : 0;
  return base;
}

Ptr<Player> GoUtilS::Get_PlayerInfo() {
  const auto info = Ptr<Player>::New();
  info->UID = UID();
  if (const Ptr<zq_SettingData>& settings = zq_UserInfo::SetData) {
    info->Name = settings->m_strName();
    info->Avatar = settings->m_strAvatar();
  }
  if (const Ptr<SaveData_User>& player = zq_UserInfo::UserData()) {
    info->Level = player->m_nLevel();
    info->BookC = static_cast<int>(player->m_listRecord.size());
  }
  return info;
}

Ptr<RegInfo> GoUtilS::Get_RegInfo() {
  const auto info = Ptr<RegInfo>::New();
  info->UID = UID();
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  // The level keeps its default without a player, or while the "newplayer" preference is 1.
  if (player && Preferences::Int("newplayer") != 1) info->Level = player->m_nLevel();
  info->ChannelID = BuildManagerS::GetChannelId();
  info->ApkVer = BuildManagerS::GetInnerVersion();
  info->IMEI = RegistOl::UNIQUE_ID();
  info->RealIMEI = zq_UserInfo::REALIMEI();
  info->ClientTime = ZqUtil::GetDate8Now();
  return info;
}

// --- Sending

void GoUtilS::TrySend(GoSendArg s) {
  // The callback then runs before TrySend returns, so callers must have set their state
  // beforehand.
  if (!Instance) return s.actEndJudge(false, {});
  Instance->start(Instance->_waitReceive(std::move(s)));
}

const std::string& GoUtilS::_getURL(GoProtocol p) const {
  const bool isSecond = p == GoProtocol::dcsub;
  // Only dc, dcsub and gettime go to the data-collection addresses, and in test mode all three
  // share one.
  if (!isSecond && p != GoProtocol::dc && p != GoProtocol::gettime) return Url_Other;
  if (URL::Instance && URL::IsTest()) return Url_DataCollect_Test;
  return isSecond ? Url_DataCollectSub : Url_DataCollect;
}

Routine GoUtilS::_waitReceive(GoSendArg s) {
  // A channel without an address says nothing about the service.
  const std::string address = _getURL(s.p);
  // Time requests pass even while the net counts as lost, since their answer is what ends that
  // state.
  if (address.empty() || (!_bNetOK && s.code != kTime)) {
    LogTopic("net lost:" + s.code);
    s.actEndJudge(false, {});
    co_return;
  }
  const std::string record = s.o ? s.o.text : "null";
  // A record normally follows its code, as in "gold={...}"; handBook sends the bare record.
  const std::string body = s.p == GoProtocol::handBook ? record : s.code + "=" + record;
  LogTopic("Go:" + EnumName(s.p) + "-" + s.code + " req:" + WithoutSecrets(body));

  const Ptr<WebRequest> request = WebRequest::Post(address, body, {.headers = GlobalConstant::HTTPPostHeader});
  co_await request;

  if (!request->error().empty()) {
    if (zq_Log::GO) Debugger::LogError("send error:" + request->error() + " url:" + address);
    // A failure on one channel stops the others too, until AskForLife gets an answer.
    _bNetOK = false;
    s.actEndJudge(false, kTimeOut);
    co_return;
  }
  LogTopic("wwwOK." + EnumName(s.p));
  switch (s.p) {
    case GoProtocol::dc:
      // Here arrival is not enough: unless the answer is exactly "ok", DataColl keeps its batch.
      s.actEndJudge(request->text() == "ok", {});
      break;
    case GoProtocol::nil:
    case GoProtocol::dcsub:
    case GoProtocol::giftInfo:
      // These channels report false even after a successful request, so their callers can't tell
      // arrival from failure.
      s.actEndJudge(false, {});
      break;
    default:
      s.actEndJudge(true, request->text());
  }
}

// --- Whether the service is there

void GoUtilS::OnStarted() {
  if (zq_GoDoor::V2) start(_NetNetNet());
}

Routine GoUtilS::_NetNetNet() {
  constexpr float afterSuccess = 10, forAnswer = 5, offline = 9;
  while (true) {
    while (_bNetOK) co_await NextFrame();
    // After a recent success the loop waits before asking: with the last one at 100 s, a loss at
    // 104 s is followed by a request at about 114 s, a loss at 111 s by one at once.
    if (Time::real() - _fNetOkTime < afterSuccess) co_await RealSeconds(afterSuccess);
    _bLocalNet = Device::network() != Network::None;
    if (_bLocalNet) AskForLife();
    // Gives the answer 5 seconds to set _bNetOK before the next round; without a network nothing
    // was asked, and the wait is 9.
    co_await RealSeconds(_bLocalNet ? forAnswer : offline);
    co_await NextFrame();
  }
}

void GoUtilS::AskForLife() {
  TrySend({GoProtocol::gettime, kTime, {}, {this, [this](bool isDone, const GoSendArg::Result& answer) {
                                              if (!isDone || !answer) return;
                                              cacheServerTime = *answer;
                                              // An empty answer replaces the cached time but
                                              // doesn't count as a sign of life.
                                              if (answer->empty()) return;
                                              _bNetOK = true;
                                              _fNetOkTime = Time::real();
                                              if (zq_Log::NetLog) Debugger::Log("---NetOK---");
                                            }}});
}

void GoUtilS::TryServerTime(ActionGeneric<std::string> actSetValue) {
  constexpr double shortTime = 3;
  const double now = Time::real();
  // Within 3 seconds of the last request the cached text is used, provided there is one. It comes
  // from AskForLife, not from earlier calls of this method.
  if (lastRequestTime != 0 && now - lastRequestTime < shortTime && !cacheServerTime.empty()) {
    LogTopic("忽略一次短时间的服务端时间请求");
    return actSetValue(cacheServerTime);
  }
  lastRequestTime = now;
  if (!zq_GoDoor::V2) return actSetValue(cacheServerTime);
  TrySend({GoProtocol::gettime, kTime, {}, [actSetValue](bool isDone, const GoSendArg::Result& answer) {
             // Stays empty on failure, so actSetValue is called either way and must accept an
             // empty time.
             std::string time;
             if (isDone && answer && *answer != kTimeOut) {
               // Cuts off fractions of a second: "12:30:05.250" becomes "12:30:05". Without a dot,
               // find gives npos and the text stays whole.
               time = answer->substr(0, answer->find('.'));
               zq_UserInfo::Instance().m_strNowTime = time;
               ZqUtil::UpdateServerTime(time);
             }
             actSetValue(time);
           }});
}

}  // namespace game
