// The connection to one server: connects, cuts what arrives into packets, sends, and comes back by itself once the
// game has begun.
#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <string>

#include "engine/callback.h"
#include "engine/fields.h"

namespace game {
using namespace engine;

struct Endpoint;

enum class NetworkReason { None, RecvError, SendError, ConnectError };
// Where in the login the last network error happened.
enum class NetErrPos { Null, SDKLogin, Route, GameLogin, TimeOut, Config, Other };

class ClientSocket : public std::enable_shared_from_this<ClientSocket> {
 public:
  NESTED_ENUM(Stage, None, GettingHostEntry, BeginConnect, Ready)
  using Body = std::shared_ptr<const Bytes>;

  // Set before the first Connect. The connection's own threads call them while it is locked, so they hold what they
  // need by value and only hand on.
  Callback<void(std::uint32_t msgID, Body body)> OnRecv;
  Callback<void(NetworkReason)> OnError;
  Callback<void()> OnConnected, OnDisconnected;

  static inline std::atomic<NetErrPos> ErrPos{NetErrPos::Null};  // the session's, for the log
  static inline std::atomic<bool> IsQuit{false};                 // no reconnect any more

  // Starts an attempt to the present endpoint. False when one is under way or the connection stands.
  bool Connect();
  bool Reconnect(bool force);
  void Close();
  void Stop();  // that, and no reconnect
  // The connection's thread ends after what it is waiting for.
  void StopRecvThread();
  // Comes back when all is written. Without a connection nothing is sent. Only for the main thread.
  void SendPacket(std::uint32_t msgID, const Bytes& data);

  // What follows an error: before the game the session is told the stage, then reconnects are tried.
  void ErrDeal();

  int Number() const;   // of the present connection, unique in the program
  int NextTag() const;  // of the next packet; 0 without a connection
  std::size_t Received() const;
  bool IsConnected() const;
  static bool IsReconnect();
  Stage GetStage() const;
  std::string Address() const;  // of the last attempt

  void ResetTimeOut();
  void SetHeartBeat();
  // Asks the system, not the last known state.
  bool IsConnDeeply() const;

 private:
  // One attempt and what came of it. Its thread knows no other, so that it can neither read from a later connection
  // nor report errors on it.
  struct Connection;
  using ConnectionPtr = std::shared_ptr<Connection>;

  bool ConnectLocked();
  void CloseLocked();
  void ErrDealLocked();
  void TryAgain();
  void Run(const ConnectionPtr& connection, const Endpoint& to);
  bool Open(const ConnectionPtr& connection, const Endpoint& to);
  void Receive(const ConnectionPtr& connection);
  void Error(NetworkReason reason, bool close, const ConnectionPtr& connection);
  ConnectionPtr Current() const;

  mutable std::mutex m_lock;  // of the next three
  Stage _stage = Stage::None;
  ConnectionPtr m_connection;
  std::string _host;
  Bytes m_frame;
  std::atomic<int> m_inVain = 0;  // connections since one has lasted
};

}  // namespace game
