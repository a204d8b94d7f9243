/*
 * Keeps one connection at a time, each attempt with its own Connection object and a thread that
 * opens the socket and then reads packets until it ends. That thread compares its object with
 * m_connection under m_lock, so one that has been replaced leaves the state alone. An error is
 * reported and then either ends with the stage handed to the session or starts the shared timer,
 * whose runs lead back into ConnectLocked. Functions ending in Locked expect m_lock to be held; it
 * is not recursive, so they must not call those that take it.
 */
#include "net/transport/ClientSocket.h"

#include <algorithm>
#include <array>
#include <stdexcept>

#include "core/Debugger.h"
#include "engine/clock.h"
#include "engine/system/socket.h"
#include "engine/system/threads.h"
#include "net/session/ManageNetUI.h"
#include "net/session/NetLogin.h"
#include "net/session/NetQAS.h"
#include "net/session/URL.h"
#include "net/transport/wire/Packet.h"

namespace game {

namespace {

constexpr double ReconnectEvery = 2;
// Added to the first wait for each connection in vain after the first: m_inVain 1 gives 0, 2 gives
// 0.5, 4 gives 1.5, and from 5 on the clamp holds it at ReconnectEvery. With 0 the sum is -0.5,
// which the clamp lifts to 0.
constexpr double LongerEachTime = 0.5;
constexpr int KeepAliveFirst = 5000, KeepAliveEvery = 2000;

// One for the whole program. Never freed: its thread may outlive the program's end.
PeriodicTimer& ReconnectTimer() {
  static PeriodicTimer& timer = *new PeriodicTimer;
  return timer;
}

// A failed lookup is only logged, and ConnAddr is tried next; an empty result counts as failed
// too, since at(0) throws. The throw at the end is caught in Open and becomes a ConnectError.
Address Find(const Endpoint& to) {
  if (!to.Domian.empty()) {
    try {
      return Address::LookUp(to.Domian).at(0);
    } catch (const std::exception& failure) {
      Debugger::Log("获取本机IP出错: " + std::string(failure.what()));
    }
  }
  if (auto address = Address::Parse(to.ConnAddr)) return *address;
  Debugger::LogError("serverIp : " + to.ConnAddr + "  parse to address err...");
  throw std::runtime_error("no address");
}

}  // namespace

struct ClientSocket::Connection {
  static inline std::atomic<int> s_made{0};
  // Starts at 1, which leaves 0 to mean no connection in Number().
  const int number = ++s_made;
  Socket socket;
  std::atomic<std::uint16_t> sendTag{1};
  std::atomic<std::size_t> received{0};
  std::atomic<bool> running{true};
};

bool ClientSocket::Connect() {
  const std::scoped_lock lock(m_lock);
  return ConnectLocked();
}

bool ClientSocket::Reconnect(bool force) {
  const std::scoped_lock lock(m_lock);
  // After a gap the old greeting would come last, and the server take it for another device's; what had been asked
  // would come after its repetition, and be paid twice.
  if (force && m_connection) m_connection->socket.DropUnsent();
  // This also puts _stage back to None, without which ConnectLocked would refuse.
  if (force) CloseLocked();
  return ConnectLocked();
}

bool ClientSocket::ConnectLocked() {
  if (m_connection && m_connection->socket.connected()) {
    Debugger::Log("IsConnected true");
    ReconnectTimer().Stop();
    return false;
  }
  // A socket that has dropped but was not closed keeps its stage, so no new attempt starts before
  // CloseLocked has run.
  if (_stage != Stage::None) {
    Debugger::Log("Connect GetStage() " + EnumName(_stage));
    return false;
  }
  _stage = Stage::BeginConnect;
  m_connection = std::make_shared<Connection>();
  // The thread owns the client, its connection and a copy of the endpoint, so a target changed
  // later counts only from the next attempt.
  RunBeside(
      [self = shared_from_this(), connection = m_connection, to = URL::Target.Get()] { self->Run(connection, to); });
  return true;
}

void ClientSocket::Run(const ConnectionPtr& connection, const Endpoint& to) {
  if (Open(connection, to)) Receive(connection);
}

// Lookup and connecting run without m_lock, so a Close can come in between; both ways out
// therefore check that the connection is still the present one.
bool ClientSocket::Open(const ConnectionPtr& connection, const Endpoint& to) {
  try {
    const engine::Address address = Find(to);
    Debugger::Log("begin connnect ... host " + address.text + " port : " + std::to_string(to.Port));
    {
      const std::scoped_lock lock(m_lock);
      _host = address.text;
    }
    connection->socket.Connect(address, to.Port);
  } catch (const std::exception& failure) {
    if (Current() != connection) return false;  // closed meanwhile
    Debugger::Log("socket Connect err : " + std::string(failure.what()));
    Error(NetworkReason::ConnectError, true, connection);
    return false;
  }
  const std::scoped_lock lock(m_lock);
  if (m_connection != connection) return false;
  ReconnectTimer().Stop();
  _stage = Stage::Ready;
  // Taken back to 0 in Receive, once a packet comes late enough.
  ++m_inVain;
  OnConnected();
  return true;
}

void ClientSocket::Receive(const ConnectionPtr& connection) {
  // What it says within a second only answers the greeting: it may still hang up at each request.
  const double greeted = Clock::Elapsed() + 1;
  std::array<std::uint8_t, 8192> piece;
  PacketReader reader;
  while (connection->running) {
    try {
      const std::size_t count = connection->socket.Receive(piece);
      // The other side has ended in good order: no OnError and no reconnect from here.
      if (count == 0) {
        Debugger::Log("ReadPacket recvLen : 0");
        const std::scoped_lock lock(m_lock);
        if (m_connection == connection) CloseLocked();
        return;
      }
      // Counted before a packet is complete, so a long message shows progress while it is still
      // arriving.
      connection->received += count;
      reader.Add(std::span(piece).first(count));
      while (auto packet = reader.Next()) {
        if (Clock::Elapsed() > greeted) m_inVain = 0;
        OnRecv(packet->MsgID, std::make_shared<const Bytes>(std::move(packet->Body)));
        // The handler or another thread may have ended the connection; packets still in the reader
        // are then dropped.
        if (!connection->running) return;
      }
    } catch (const std::exception& failure) {
      // CloseLocked has already taken the connection away, so this failure comes from our own
      // closing. Anything else thrown in the loop, by the reader or the handler too, is reported
      // as RecvError.
      if (Current() != connection) return Debugger::Log("自己主动关闭socket");
      Debugger::Log("receive  err : " + std::string(failure.what()));
      return Error(NetworkReason::RecvError, true, connection);
    }
  }
}

void ClientSocket::SendPacket(std::uint32_t msgID, const Bytes& data) {
  const ConnectionPtr connection = Current();
  if (!connection) return Debugger::Log("SendPacket _socket = null");
  if (!connection->socket.connected()) return Debugger::Log("SendPacket _socket not connect");
  WritePacket(m_frame, connection->sendTag++, msgID, data);
  Debugger::Log("tcp send msgid : " + std::to_string(msgID));
  try {
    connection->socket.Send(m_frame);
  } catch (const std::exception& failure) {
    Debugger::LogError("exception : " + std::string(failure.what()) + "  msgID : " + std::to_string(msgID) +
                       " buffer len :" + std::to_string(m_frame.capacity()) +
                       "   data.Length: " + std::to_string(data.size()));
    // The connection stays in place here; only the reconnect handling follows.
    Error(NetworkReason::SendError, false, connection);
  }
}

void ClientSocket::Close() {
  const std::scoped_lock lock(m_lock);
  CloseLocked();
}

void ClientSocket::CloseLocked() {
  if (!m_connection) return Debugger::Log("_socket  have closed...");
  const ConnectionPtr connection = std::exchange(m_connection, nullptr);
  // The exchange stands left of the && so that the stage is reset in every case. connected() has
  // to be asked before Close, and OnDisconnected goes out only for a connection that was Ready and
  // still stood, not for a failed attempt.
  const bool connected = std::exchange(_stage, Stage::None) == Stage::Ready && connection->socket.connected();
  connection->running = false;
  connection->socket.Close();
  if (!connected) return Debugger::Log("_socket  is closed ");
  Debugger::Log("close  _socket ");
  ReconnectTimer().Stop();
  OnDisconnected();
}

// Under one lock: an error on the connection's thread either comes before and its reconnect is taken back, or finds
// the connection gone.
void ClientSocket::Stop() {
  const std::scoped_lock lock(m_lock);
  CloseLocked();
  ReconnectTimer().Stop();
}

void ClientSocket::StopRecvThread() {
  const ConnectionPtr connection = Current();
  if (connection) connection->running = false;
}

void ClientSocket::Error(NetworkReason reason, bool close, const ConnectionPtr& connection) {
  const std::scoped_lock lock(m_lock);
  if (m_connection != connection) return;
  OnError(reason);
  // Closing has to come before ErrDealLocked: it can stop the timer that the latter starts, and it
  // frees the stage for the next attempt.
  if (close) CloseLocked();
  Debugger::Log("_easyErr... : " + std::to_string(static_cast<int>(reason)) +
                " _errPos:" + std::to_string(static_cast<int>(ErrPos.load())) +
                " connstage : " + EnumName(NetLogin::EConnStage.load()));
  ErrDealLocked();
}

void ClientSocket::ErrDeal() {
  const std::scoped_lock lock(m_lock);
  ErrDealLocked();
}

void ClientSocket::ErrDealLocked() {
  const NetConnStage stage = NetLogin::EConnStage;
  if (stage < NetConnStage::Game) {
    Debugger::Log("refuse reconnect . becase you need do it yourself ... errpos : " + EnumName(stage));
    ReconnectTimer().Stop();
    ManageNetUI::ErrorPos = +stage;
    return;
  }
  if (NetQAS::ENetState == NetState::Error) return Debugger::Log("网线断了 or 欠费了？");
  if (IsQuit) return;
  Debugger::Log("Reconnect...");
  // The timer outlives every client, so it holds only a weak pointer and stops itself when the
  // client is gone.
  const auto tryAgain = [weak = weak_from_this()] {
    if (const auto self = weak.lock()) {
      self->TryAgain();
    } else {
      ReconnectTimer().Stop();
    }
  };
  // At once, unless the server keeps hanging up.
  ReconnectTimer().Start(ReconnectEvery, tryAgain, std::clamp(LongerEachTime * (m_inVain - 1), 0.0, ReconnectEvery));
}

void ClientSocket::TryAgain() {
  const std::scoped_lock lock(m_lock);
  if (!ReconnectTimer().running()) return;  // stopped while this run was on its way
  Debugger::Log("timerConn Reconnect");
  NetLogin::NetDoing = "Reconnect";
  // The result can be ignored: a standing connection stops the timer, and an attempt still under
  // way is not doubled, however long it takes.
  ConnectLocked();
}

// Hands out a share of the connection, so callers can go on using it without the lock even if it
// is closed meanwhile.
ClientSocket::ConnectionPtr ClientSocket::Current() const {
  const std::scoped_lock lock(m_lock);
  return m_connection;
}

bool ClientSocket::IsConnected() const {
  const ConnectionPtr connection = Current();
  return connection && connection->socket.connected();
}

bool ClientSocket::IsReconnect() { return ReconnectTimer().running(); }

int ClientSocket::Number() const {
  const ConnectionPtr connection = Current();
  return connection ? connection->number : 0;
}

int ClientSocket::NextTag() const {
  const ConnectionPtr connection = Current();
  return connection ? connection->sendTag.load() : 0;
}

// Starts again from 0 with each connection, so compare for a difference, not for growth.
std::size_t ClientSocket::Received() const {
  const ConnectionPtr connection = Current();
  return connection ? connection->received.load() : 0;
}

ClientSocket::Stage ClientSocket::GetStage() const {
  const std::scoped_lock lock(m_lock);
  return _stage;
}

std::string ClientSocket::Address() const {
  const std::scoped_lock lock(m_lock);
  return _host;
}

void ClientSocket::ResetTimeOut() {
  const ConnectionPtr connection = Current();
  if (!connection) return Debugger::LogError("_socket == null ResetTimeOut ");
  connection->socket.timeLimit(0);
}

void ClientSocket::SetHeartBeat() {
  Debugger::Log("SetHeartBeat start ...");
  try {
    if (const ConnectionPtr connection = Current()) connection->socket.KeepAlive(KeepAliveFirst, KeepAliveEvery);
  } catch (const std::exception& failure) {
    Debugger::Log("socket keep-alive excption : " + std::string(failure.what()));
  }
}

// Probe reports a broken line by throwing, which becomes false here.
bool ClientSocket::IsConnDeeply() const {
  const ConnectionPtr connection = Current();
  if (!connection) return false;
  try {
    connection->socket.Probe();
    Debugger::Log("deep Connected !");
    return true;
  } catch (const std::exception& failure) {
    Debugger::LogError("deep Disconnected: error code :" + std::string(failure.what()));
    return false;
  }
}

}  // namespace game
