// The session with the servers: it finds the game server, registers the player, keeps the connection and carries every
// request.
//
//   const auto res = Ptr<proto::ResSign>::New();
//   res->Act = {this, &ViewTiny_Sign::OnSigned};       after success, with the two texts of the first result
//   res->ActFail = {this, &ViewTiny_Sign::EnableSign}; in its place, once, when the request ends in any other way
//   NetLogin::Req(Ptr<proto::ReqSign>::New(), res);
//
// What the player has to know of a failure is shown here. Only one request for each kind of reply should be on its way.
#pragma once

#include <atomic>
#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"
#include "net/session/Shared.h"
#include "net/session/StateUnit.h"
#include "net/transport/records/AccountRecords.h"

namespace game {

class NetworkPeer;
class NetworkRoute;
enum class ConfigDown : int;
namespace proto {
class SPBase;
struct ReqGetServerTime;
struct ResGetServerTime;
}  // namespace proto

// How far the way to the game has come. From Game on a lost connection is made anew by itself.
ENUM(NetConnStage, SDKLogin, ConnectRoute, RouteServer, ConnectOL, RegistOL, Config, Game, Bind)
ENUM(RegistStage, Well, LoginPre, Logining, AccountRegisted, Logined)

class NetLogin : public Component {
 public:
  static Ref<NetLogin> Instance;
  static constexpr const char *ConnOk = "Connected", *ConnErr = "ConnectError", *ConnDis = "Disconnected";
  static constexpr bool IsTcp = true;  // requests travel over the connection, not by HTTP
  static inline bool ANALYSE = false;  // shows each step of the login for 5 seconds first

  // Set right after the component has been added.
  Ref<NetworkPeer> peer;     // to the game server
  Ref<NetworkRoute> router;  // to the server that knows its address

  // --- The way to the game. With a route server it begins when the stage is set to ConnectRoute.
  static inline std::atomic<NetConnStage> EConnStage{NetConnStage::SDKLogin};
  static inline Shared<std::string>& NetDoing = Shared<std::string>::Lasting();  // "Reconnect" while that is tried
  static inline std::string ConnState;  // the last event of the game connection
  static bool ConnSUC() { return ConnState == ConnOk; }
  // The present connection is greeted: the server knows who sends on it.
  bool IsKnown() const;
  static std::string IsNetJudge();              // "Valid" or "InValid", as the connection is; empty without one
  static bool IsRouted() { return _isRouted; }  // the game server's address is known
  void SetNetStage_Game() { EConnStage = NetConnStage::Game; }
  void ReLogin();  // from the start
  void StopAll();
  // Goes on to the game server without the offered update.
  static void NoForceUpdate(Ptr<ResAddr> res);

  // How the present step is tried again after a connection was lost; none when it needs nothing but the connection.
  // The step that sets it clears it.
  static inline ActionDefault NetErrAct;
  // What the player's "try again" does: the step's own way, else a new connection.
  static void Retry();

  // --- Registration, as zq_UserInfo::REGIST_TYPE and ACCOUNT say
  // `act` runs when the server has accepted it, also by ChannelAccount: then the player has to log in by the channel.
  // It is sent again with each new connection until an answer comes.
  void Regist(ActionDefault act);
  StateUnit RegistState() const { return m_eRegistState; }  // the last answer
  static void SetRegistState(RegistStage stage) { _eRegistStage = stage; }
  static bool IsLogin() { return _eRegistStage == RegistStage::Logined; }
  static bool CheckLogin() { return IsLogin(); }
  static inline bool IsBackPlayer = false;  // has come back after a long time, and not been greeted for it yet

  // --- Requests
  static void Req(const Ptr<proto::SPBase>& request, const Ptr<proto::SPBase>& reply);
  static inline bool IsReqFishing = false;  // a fishing request has no reply yet
  // A request has been given up and the player is not told yet. Until then no other one is sent.
  static inline bool IsTimeOut = false;
  // After an answer that was lost or came too late, game and server may differ in what the player has. As soon as
  // nothing is under way the server tells his whole save again (player/state/again.cpp).
  static void Doubt();
  // No request is on its way, and no popup brings what an answer has told.
  bool IsCalm() const;
  // For a reply that was awaited without the pipeline: without a text after so many seconds it is given up.
  static void WaitAndUnRegist(float seconds, const Ptr<proto::SPBase>& reply);

  // --- Past the pipeline: without waits, locks or prompts
  static void GetServerTime(const Ptr<proto::ReqGetServerTime>& req, const Ptr<proto::ResGetServerTime>& res);
  void ReqConfig(ConfigDown parts);
  void RegistHeartBeat(const ActionDefault& action);  // it runs at each answer
  void SendHeatBeat();

 protected:
  void OnCreated() override { Instance = this; }
  void OnStarted() override;
  void Tick() override;
  void OnDestroyed() override;

 private:
  struct Exchange;

  Routine Connect();
  void ConnectRoute();
  Routine AskRoute();
  void SendRouteRequest();
  void AskRouteAgain();
  void OnRouteClosed();
  void OnRouted(const std::string& data);
  void ConnectGame();
  void OnConnected();
  Routine StartHeartBeat();
  Routine SendRegist();
  Routine AskAgain();
  void OnRegistered(const std::string& data, const std::string& region);
  void OnConfig(const std::string& data);
  Routine Carry(Ptr<Exchange> exchange);
  Routine Attempt(Ptr<Exchange> exchange);
  void OnReplyTo(const std::string& kind, const std::string& data, int tag);
  void OnReply(const Ptr<Exchange>& exchange, const std::string& data);
  void SettleDoubt();
  Routine GiveUp(float seconds, Ptr<proto::SPBase> reply);

  static inline bool _isRouted = false;
  static inline RegistStage _eRegistStage = RegistStage::Well;
  ActionDefault m_actRegist;
  StateUnit m_eRegistState = StateUnit::NONE;
  RoutineHandle m_patience;       // while a registration has no answer
  float m_longestAnswer = 10;     // what takes longer may have got lost
  int m_greeted = 0;              // which of the peer's connections
  std::int64_t m_greetedIn = -1;  // which frame
  // What has been sent on this connection and not been answered, repetitions too, by the kind of reply. A server that
  // doesn't tell what it answers does so in this order.
  struct Sending {
    int tag;
    Ptr<Exchange> exchange;
  };
  Map<std::string, std::vector<Sending>> m_sent;
  Map<std::string, Ptr<Exchange>> m_lasting;  // silent ones take further answers too
  std::vector<Ptr<Exchange>> m_open;          // the features don't know yet how these have ended
  std::vector<Ptr<Exchange>> m_lost;          // the player has read so, and his save has not come since
  bool m_isInDoubt = false;
};

}  // namespace game
