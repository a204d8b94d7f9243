#include "net/session/NetLogin.h"

#include <algorithm>

#include "boot/BetaModes.h"
#include "boot/PreStart.h"
#include "boot/files/LoadConfig.h"
#include "core/Debugger.h"
#include "core/MessageCenter.h"
#include "core/ToolTime.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/time.h"
#include "net/session/AccountX.h"
#include "net/session/CommonRes.h"
#include "net/session/ManageNetUI.h"
#include "net/session/NetQAS.h"
#include "net/session/ProtocolCtrl.h"
#include "net/session/URL.h"
#include "net/transport/HeartBeat.h"
#include "net/transport/NetworkPeer.h"
#include "net/transport/messages/Messages.h"
#include "player/F2_SaveDataS.h"
#include "player/zq_UserInfo.h"
#include "ui/mask/View_Masks.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "web/GoUtilS.h"

namespace game {

Ref<NetLogin> NetLogin::Instance;

REGISTER(NetLogin, Component)

namespace {

using Message = Ptr<SprotoTypeBase>;

const std::string& DataOf(const Message& msg) { return msg.As<TextMessage>()->Data(); }

// They are about the player: what comes before his save waits for it.
std::vector<std::string> pushes;

void TakePushes() {
  if (!zq_UserInfo::LoadEnd) return;
  for (const std::string& push : std::exchange(pushes, {})) CommonRes::Receive(push);
}

Routine Explain(std::string step) {
  PreStart::Instance->SetNetLbl("5s后" + step);
  co_await Seconds(5);
}

void Report(const char* what, const char* type) {
  const std::string text = "uid:" + std::to_string(GoUtilS::UID()) + " " + what +
                           " err:" + EnumName(NetLogin::EConnStage.load()) + ",type:" + type;
  Debugger::LogError(text);
  GoUtilS::ExEvent(text);
}

// While the channel logs the player in nobody is told of a failed connection. It counts once the server is needed.
Routine TellWhenNeeded(Ref<NetworkPeer> peer) {
  if (NetLogin::EConnStage != NetConnStage::SDKLogin) co_return;
  while (NetLogin::EConnStage == NetConnStage::SDKLogin) co_await NextFrame();
  if (!peer->Valid()) ManageNetUI::ErrorPos = +NetLogin::EConnStage.load();
}

constexpr const char* kRoutePatience = "route";

void TakeAccount(const ResAccount& answer, const std::string& region) {
  const auto state = static_cast<StateUnit>(answer.Msg->State);
  if (state == StateUnit::OK) zq_UserInfo::IS_NEW_PLAYER = true;
  NetLogin::IsBackPlayer = state == StateUnit::BackPlayer;
  zq_UserInfo& player = zq_UserInfo::Instance();
  player.LoginCount(player.LoginCount() + 1);
  F2_SaveDataS::ParseAccount(answer);
  if (!region.empty()) F2_SaveDataS::ParseRegion(region);
  // A save that is fetched again in the game leads nowhere back.
  if (NetLogin::EConnStage != NetConnStage::Game) NetLogin::EConnStage = NetConnStage::Config;
}

}  // namespace

void NetLogin::OnStarted() {
  _isRouted = false;
  pushes.clear();
  peer->RegisterMessage<proto::PeerConnected>({this, &NetLogin::OnConnected});
  const auto disconnected = [this] {
    ConnState = ConnDis;
    Debugger::Log(ConnState);
    // A server that hangs up in good order is no error to the socket, and the heartbeat takes seconds to miss it.
    const bool isAwaited = EConnStage >= NetConnStage::Game && !m_open.empty();
    if (isAwaited && !peer->Valid()) peer->ErrDeal();
  };
  peer->RegisterMessage<proto::PeerDisconnected>({this, disconnected});
  peer->RegisterMessage<proto::PeerConnectError>({this, [this] {
                                                    ConnState = ConnErr;
                                                    ProtocolCtrl::State = ProtoState::Error;
                                                    start(TellWhenNeeded(peer));
                                                  }});
  peer->RegisterMessage<proto::PeerSendError>([] { Report("send", "PeerSendError"); });
  peer->RegisterMessage<proto::PeerRecvError>([] { Report("recv", "PeerRecvError"); });
  peer->RegisterMessage<proto::ResRegist>(
      {this, [this](const Message& msg) { OnRegistered(DataOf(msg), msg.As<TextMessage>()->DA()); }});
  peer->RegisterMessage<proto::ResConfigB>({this, [this](const Message& msg) { OnConfig(DataOf(msg)); }});
  // It also comes unasked, when the server's clock has been set.
  peer->RegisterMessage<proto::ResGetServerTime>([](const Message& msg) { ToolTime::SetSerTime(DataOf(msg)); });
  peer->RegisterMessage<proto::ResCommon>([](const Message& msg) {
    pushes.push_back(DataOf(msg));
    TakePushes();
  });
  MessageCenter::AddMsgListener(MsgType::SaveAgain, {this, [this] { m_lost.clear(); }});
  start(Connect(), "Connect");
}

void NetLogin::Tick() {
  // A login by the channel begins at these stages anew, though the game server may have been reached meanwhile.
  const NetConnStage stage = EConnStage;
  const bool waits = stage == NetConnStage::ConnectRoute || stage == NetConnStage::ConnectOL;
  if (waits && IsKnown()) EConnStage = NetConnStage::RegistOL;

  if (ManageNetUI::CanShowErrUI()) ManageNetUI::ShowErrUI();
  TakePushes();
  SettleDoubt();
}

void NetLogin::OnDestroyed() {
  if (peer) peer->Stop();
}

// --- The way to the game server

Routine NetLogin::Connect() {
  while (URL::IsOL() && EConnStage != NetConnStage::ConnectRoute) co_await NextFrame();
  if (ANALYSE) co_await Explain("连接路由服务...");
  if (URL::IsOL()) {
    ConnectRoute();
  } else {
    ConnectGame();
  }
}

void NetLogin::ConnectRoute() {
  router->RegisterMessage<proto::RouteConnected>({this, &NetLogin::AskRoute});
  router->RegisterMessage<proto::RouteDisconnected>({this, &NetLogin::OnRouteClosed});
  router->RegisterMessage<proto::ResServerAddr>({this, [this](const Message& msg) { OnRouted(DataOf(msg)); }});
  NetErrAct = {this, [this] {
                 router->Stop();  // the line may be dead
                 AskRouteAgain();
               }};
  router->Connect();
}

Routine NetLogin::AskRoute() {
  if (EConnStage > NetConnStage::ConnectRoute) co_return;
  EConnStage = NetConnStage::RouteServer;
  if (ANALYSE) co_await Explain("请求路由...");
  SendRouteRequest();
}

void NetLogin::SendRouteRequest() {
  router->SendMessage(Ptr<proto::ReqServerAddr>::New());
  CancelCalls(kRoutePatience);
  // The player learns of it as of a lost line. Until he tries again the answer may still come.
  After(m_longestAnswer, {this, &NetLogin::OnRouteClosed}, kRoutePatience);
}

void NetLogin::AskRouteAgain() {
  if (router->Valid()) return SendRouteRequest();
  CancelCalls(kRoutePatience);
  EConnStage = NetConnStage::ConnectRoute;
  ManageNetUI::ErrorPos = 0;
  router->SocketReConnect(false);
}

void NetLogin::OnRouteClosed() {
  if (_isRouted) {
    router->StopRecv();
    return router->StopStop();
  }
  // A server that goes in good order is no error to the connection, but leaves us without an answer.
  if (EConnStage == NetConnStage::RouteServer) ManageNetUI::ErrorPos = +NetConnStage::RouteServer;
}

void NetLogin::OnRouted(const std::string& data) {
  CancelCalls(kRoutePatience);
  if (_isRouted) return;
  constexpr int found = 1, maintenance = 2, mustUpdate = 3;
  Ptr<ResAddr> answer = FromJson<ResAddr>(data);
  if (!answer) answer = Ptr<ResAddr>::New();
  if (answer->State != found) {
    if (answer->State == maintenance || answer->State == mustUpdate) Debugger::Log("服务器正在维护");
    return ManageNetUI::RouteErr({this, &NetLogin::AskRouteAgain}, answer);
  }
  URL::ReInitAddr(*answer);
  _isRouted = true;
  router->ResetSocketTime();
  EConnStage = NetConnStage::ConnectOL;
  ConnectGame();
}

void NetLogin::NoForceUpdate(Ptr<ResAddr> res) {
  Instance->router->StopRecv();
  Instance->router->StopStop();
  URL::ReInitAddr(*res);
  _isRouted = true;
  ManageNetUI::ErrorPos = 0;  // the route server may have gone while the player was choosing
  ManageNetUI::CanShowConnErrUI = true;
  Instance->ConnectGame();
}

void NetLogin::ConnectGame() {
  NetErrAct = nullptr;
  peer->Connect();
}

void NetLogin::Retry() {
  if (NetErrAct) return NetErrAct();
  Debugger::Log("SocketReConnect true");
  Instance->peer->SocketReConnect(true);
}

void NetLogin::ReLogin() {
  SetRegistState(RegistStage::AccountRegisted);
  StopAll();
  m_patience.Stop();
  CancelCalls(kRoutePatience);
  URL::Init();
  Stop("Connect");
  start(Connect(), "Connect");
  EConnStage = NetConnStage::ConnectRoute;
}

void NetLogin::StopAll() {
  if (router) {
    router->StopRecv();
    router->StopStop();
    _isRouted = false;
  }
  if (peer) {
    peer->StopRecv();
    peer->StopStop();
  }
}

// --- The connection to the game server

void NetLogin::OnConnected() {
  ManageNetUI::ResetErrFlag();
  ConnState = ConnOk;
  NetDoing = "";
  const NetConnStage stage = EConnStage;
  // First, so that the server knows whose requests follow.
  if (stage >= NetConnStage::Config) peer->SendMessage(Ptr<proto::ReqConnection>::New());
  m_greeted = peer->Connection();
  m_greetedIn = Time::frame();
  m_sent.clear();  // their answers are lost with the old connection
  if (stage < NetConnStage::Config) {
    EConnStage = NetConnStage::RegistOL;
    if (!BetaModes::IsLogin) {
      zq_UserInfo::REGIST_TYPE = 1;
      SetRegistState(RegistStage::AccountRegisted);
    }
  } else if (stage == NetConnStage::Config) {
    NetErrAct();
  } else if (!View_Masks::IsFishingErr) {
    ProtocolCtrl::FreeIt();
  }
  if (_eRegistStage == RegistStage::AccountRegisted) start(SendRegist());
  start(StartHeartBeat());
}

std::string NetLogin::IsNetJudge() {
  if (!Instance || !Instance->peer) return "";
  return Instance->peer->Valid() ? "Valid" : "InValid";
}

bool NetLogin::IsKnown() const { return peer && peer->Valid() && m_greeted == peer->Connection(); }

Routine NetLogin::StartHeartBeat() {
  const int connection = m_greeted;
  co_await Seconds(1);
  // The next connection begins its own. With each that breaks there would be more.
  if (connection != m_greeted) co_return;
  if (!HeartBeat::Instance) {
    Debugger::LogError("Nobody watches over the connection: there is no HeartBeat");
    co_return;
  }
  HeartBeat::Instance->Beat();
}

void NetLogin::RegistHeartBeat(const ActionDefault& action) {
  peer->RegisterMessage<proto::ResHeartBeat>([action] { action(); });
}

void NetLogin::SendHeatBeat() { peer->SendMessage(Ptr<proto::ReqHeartBeat>::New()); }

void NetLogin::GetServerTime(const Ptr<proto::ReqGetServerTime>& req, const Ptr<proto::ResGetServerTime>& res) {
  const Ref<NetworkPeer> peer = Instance->peer;
  peer->RegisterMessage<proto::ResGetServerTime>([res](const Message& msg) { res->ActS(DataOf(msg)); });
  peer->SendMessage(req);
}

// --- Registration

void NetLogin::Regist(ActionDefault act) {
  m_actRegist = std::move(act);
  _eRegistStage = RegistStage::AccountRegisted;
  if (IsKnown()) start(SendRegist());  // else the new connection does it
}

Routine NetLogin::SendRegist() {
  Debugger::Log("net connect  regist ...");
  if (ANALYSE) co_await Explain("请求存档 ...");
  peer->SendMessage(Ptr<proto::ReqRegist>::New());
  m_patience.Stop();
  m_patience = start(AskAgain());
}

// A server that is there is asked again, and the first answer that lets the player in counts. A long one on a slow line
// is waited for. On a line that brings nothing a new connection asks, and is given more time: it may only be slow.
Routine NetLogin::AskAgain() {
  const int connection = peer->Connection();
  std::size_t received = 0;
  do {
    received = peer->Received();
    co_await Seconds(m_longestAnswer);
    if (connection != peer->Connection()) co_return;
    if (received == peer->Received()) {
      m_longestAnswer = std::min(2 * m_longestAnswer, 40.0F);
      co_return peer->SocketReConnect(true);
    }
  } while (NetQAS::ENetState == NetState::SLOW);
  start(SendRegist());
}

void NetLogin::OnRegistered(const std::string& data, const std::string& region) {
  m_patience.Stop();
  if (_eRegistStage != RegistStage::AccountRegisted) return;  // it had been asked twice
  Ptr<ResAccount> answer;
  Log::Guard("registration", [&] { answer = FromJson<ResAccount>(ReplyText::Unwrap(data)); });
  m_eRegistState = answer && answer->Msg ? static_cast<StateUnit>(answer->Msg->State) : StateUnit::NONE;
  switch (m_eRegistState) {
    case StateUnit::OK:
    case StateUnit::OldPlayer:
    case StateUnit::BackPlayer:
      if (!Log::Guard("registration", [&] { TakeAccount(*answer, region); })) break;
      [[fallthrough]];
    case StateUnit::ChannelAccount:
      _eRegistStage = m_eRegistState == StateUnit::ChannelAccount ? RegistStage::Logining : RegistStage::Logined;
      ManageNetUI::ResetErrFlag();  // it may have refused the second one first
      return m_actRegist();
    case StateUnit::BLACK_PLAYER:
      View_Masks::WaitExit();
      return ViewTiny_CommonPrompt::ShowForbidGame(answer->Msg->Texts());
    default:
      break;
  }
  Debugger::LogError("regist err  state : " + std::to_string(+m_eRegistState));
  if (EConnStage == NetConnStage::Game) {
    return ViewTiny_CommonPrompt::ShowRegistError({this, [this] { start(SendRegist()); }});
  }
  ManageNetUI::ErrorPos = +NetConnStage::RegistOL;
}

// --- Download of the configuration

void NetLogin::ReqConfig(ConfigDown parts) { peer->SendMessage(Ptr<proto::ReqConfigB>::New(+parts)); }

void NetLogin::OnConfig(const std::string& data) {
  const Ref<LoadConfig> config = LoadConfig::Instance;
  const ConfigDown parts = LoadConfig::MConfigDown;
  Debugger::Log("ResConfigB LoadConfig.MConfigDown : " + EnumName(parts) +
                " Size : " + std::to_string(data.size() / 1024) + " KB");
  const bool good = parts == ConfigDown::All    ? config->BC(data)
                    : parts == ConfigDown::Font ? config->BC_Font_Single(data, true)
                    : parts == ConfigDown::Data ? config->BC_Data_Single(data, true)
                                                : false;
  if (good) return RunOnce(config->ActOk);
  ManageNetUI::ConfigDataErr(-3, {this, [this] {
                                    LoadConfig::MConfigDown = ConfigDown::All;
                                    ReqConfig(ConfigDown::All);
                                  }});
}

}  // namespace game
