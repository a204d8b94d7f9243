/*
 * Carries messages between the game and a ClientSocket. The socket's callbacks only post entries
 * to a locked queue; Polling takes them out on the tick, ProcessStream decodes a body and hands
 * the message to the dispatcher, and Send goes the other way, straight to the socket. Connection
 * events use the same queue as entries without a body, so they keep their order among the
 * messages. Until Connect has made a socket, the other connection calls do nothing, log an error,
 * or give false or zero.
 */
#include "net/transport/NetworkPeerBase.h"

#include <stdexcept>

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "engine/log.h"
#include "net/transport/ClientSocket.h"
#include "net/transport/Printer.h"

namespace game {

namespace {

// Lookups in this set give a null entry on a miss and no null pointer, so callers compare what
// they got with what they asked for.
const MessageMetaSet& Metas() { return PeerManager::Instance().MsgMeta; }

// Logged when the class is no message of the protocol.
const MessageMeta* Registered(const std::type_info& type) {
  const MessageMeta& meta = Metas().GetByType(type);
  if (meta.type == type) return &meta;
  Debugger::LogError("未注册的消息:" + FullTypeName(type));
  return nullptr;
}

}  // namespace

void NetworkPeerBase::Queue::Post(MsgData message) {
  const std::scoped_lock lock(m_lock);
  m_messages.push_back(std::move(message));
}

// Does not wait: an empty queue gives an empty optional at once. The lock is held for the move
// only, so a posting thread is not kept waiting while a message is processed.
std::optional<NetworkPeerBase::MsgData> NetworkPeerBase::Queue::Take() {
  const std::scoped_lock lock(m_lock);
  if (m_messages.empty()) return {};
  MsgData message = std::move(m_messages.front());
  m_messages.pop_front();
  return message;
}

// The subclass names its event classes. Their ids are looked up once and kept, because Connect
// copies them into the socket's callbacks.
NetworkPeerBase::NetworkPeerBase(const Events& events)
    : MsgID_Connected(Metas().GetByType(events.connected).id),
      MsgID_Disconnected(Metas().GetByType(events.disconnected).id),
      MsgID_ConnectError(Metas().GetByType(events.connectError).id),
      MsgID_SendError(Metas().GetByType(events.sendError).id),
      MsgID_RecvError(Metas().GetByType(events.recvError).id) {}

// --- Connection

void NetworkPeerBase::Connect() {
  // A stopped socket still counts, so after Stop this refuses too; StopStop has to drop the socket
  // first.
  if (_socket) return Debugger::LogError("_socket != null");
  _socket = std::make_shared<ClientSocket>();
  // The callbacks capture the shared queue and plain ids, not this. A socket thread that reports
  // after the peer is gone still posts into a live queue.
  const auto post = [queue = _msgQueue](std::uint32_t event) { queue->Post({event, nullptr}); };
  _socket->OnRecv = [queue = _msgQueue](std::uint32_t msgID, Body body) { queue->Post({msgID, std::move(body)}); };
  _socket->OnConnected = [post, event = MsgID_Connected] { post(event); };
  _socket->OnDisconnected = [post, event = MsgID_Disconnected] { post(event); };
  _socket->OnError = [post, connect = MsgID_ConnectError, send = MsgID_SendError,
                      recv = MsgID_RecvError](NetworkReason reason) {
    switch (reason) {
      case NetworkReason::ConnectError:
        return post(connect);
      case NetworkReason::SendError:
        return post(send);
      case NetworkReason::RecvError:
        return post(recv);
      case NetworkReason::None:
        return;
    }
  };
  // Comes last, so that the callbacks are in place before the first report can arrive.
  _socket->Connect();
}

void NetworkPeerBase::Stop() {
  if (_socket) _socket->Stop();
}

// The queue is not emptied: entries posted before this are still delivered by later polls, even
// after a new Connect.
void NetworkPeerBase::StopStop() {
  Stop();
  _socket = nullptr;
}

void NetworkPeerBase::StopRecv() {
  if (_socket) _socket->StopRecvThread();
}

void NetworkPeerBase::SocketReConnect(bool bForce) {
  if (!_socket) return Debugger::LogError("_socket == null...");
  _socket->Reconnect(bForce);
}

void NetworkPeerBase::ResetSocketTime() {
  if (!_socket) return Debugger::LogError("peer ResetTimeOut socket == null");
  _socket->ResetTimeOut();
}

void NetworkPeerBase::ErrDeal() {
  if (!_socket) return Debugger::LogError("_socket == null");
  _socket->ErrDeal();
}

bool NetworkPeerBase::Valid() const { return _socket && _socket->IsConnected(); }
int NetworkPeerBase::Connection() const { return _socket ? _socket->Number() : 0; }
int NetworkPeerBase::NextTag() const { return _socket ? _socket->NextTag() : 0; }
std::size_t NetworkPeerBase::Received() const { return _socket ? _socket->Received() : 0; }
// IsReconnect is asked of the class and not of this socket, so two peers that hold sockets get the
// same answer.
bool NetworkPeerBase::IsSocketReconnect() const { return _socket && ClientSocket::IsReconnect(); }

void NetworkPeerBase::OnQuit() {
  // The flag is shared by all sockets and is raised before the stops, so it already stands while
  // this one winds down.
  ClientSocket::IsQuit = true;
  StopRecv();
  Stop();
  Debugger::Log("socket application quit in peer base");
}

// --- Messages

void NetworkPeerBase::RegisterMessage(const std::type_info& type, const MessageCallback& callback) {
  if (const MessageMeta* meta = Registered(type)) _dispatcher.Add(meta->id, callback);
}

void NetworkPeerBase::UnRegisterMessage(const std::type_info& type, const MessageCallback& callback) {
  const MessageMeta* meta = Registered(type);
  if (!meta) return;
  if (callback) {
    _dispatcher.Remove(meta->id, callback);
  } else {
    _dispatcher.RemoveByID(meta->id);
  }
}

// One call releases at most one delayed entry and takes at most one new one. With EmulateDelayMS
// at 200, an entry is released on the first poll at least 201 ms after it was taken from the
// queue; with 0 it is processed at once.
void NetworkPeerBase::Polling() {
  if (EmulateDelayMS > 0 && !_delayQueue.empty()) {
    // A copy, since pop_front destroys the entry before it is processed.
    const DelayMsgData oldest = _delayQueue.front();
    if ((DateTime::UtcNow() - oldest.tick).totalMilliseconds() >= EmulateDelayMS + 1.0) {
      _delayQueue.pop_front();
      ProcessStream(oldest.message.MsgID, oldest.message.Data);
    }
  }
  const auto message = _msgQueue->Take();
  if (!message) return;
  if (EmulateDelayMS > 0) {
    _delayQueue.push_back({*message, DateTime::UtcNow()});
  } else {
    ProcessStream(message->MsgID, message->Data);
  }
}

void NetworkPeerBase::ProcessStream(std::uint32_t msgid, const Body& body) {
  const MessageMeta& meta = Metas().GetByID(msgid);
  // An unknown id finds the null entry, whose id differs, and the message is dropped without a log
  // line.
  if (meta.id != msgid) return;
  Log::Guard("message " + meta.name, [&] {
    Ptr<SprotoTypeBase> msg;
    // Without a body this is a connection event: msg stays null and the callback gets null. A body
    // of zero bytes is still decoded.
    if (body) {
      if (!meta.make) throw std::runtime_error("is only sent, never received");
      msg = meta.make(SprotoPack::unpack(*body));
    }
    if (DebugMessage) ReflectMessage(msgid, msg.get());
    _dispatcher.Invoke(msgid, msg);
  });
}

// The given type serves only the log line for a null message; the id comes from the object's real
// class, so a pointer to a base class works. Without a socket the message is dropped silently.
void NetworkPeerBase::Send(const Ptr<SprotoTypeBase>& msg, const std::type_info& type) {
  if (!_socket) return;
  if (!msg) return Debugger::LogError("type " + FullTypeName(type) + " send msg == null");
  const SprotoTypeBase& message = *msg;
  const MessageMeta& meta = Metas().GetByType(typeid(message));
  if (meta.type != typeid(message)) {
    throw std::runtime_error("Error when getting msgID:" + FullTypeName(typeid(message)));
  }
  if (DebugMessage) ReflectMessage(meta.id, &message);
  // Encoding is part of the lambda, so a second try packs the message anew.
  const auto send = [&] { _socket->SendPacket(meta.id, SprotoPack::pack(message.encode())); };
  try {
    return send();
  } catch (...) {
    if (!SendFailed(Log::Failure())) return;
  }
  // This try is not caught here: if it fails as well, the exception reaches the caller.
  send();
}

// Events are told apart by id and return early, as they have no object to print. Ordinary messages
// also need the zq_Log::Sproto switch.
void NetworkPeerBase::ReflectMessage(std::uint32_t msgid, const SprotoTypeBase* msg) {
  const std::string address = _socket ? _socket->Address() : "";
  const std::string name = "[" + Name + "] ";
  if (msgid == MsgID_Connected) return Debugger::Log(name + "Connected " + address);
  if (msgid == MsgID_Disconnected) return Debugger::Log(name + "Disconnected " + address);
  if (msgid == MsgID_ConnectError) return Debugger::LogError(name + "ConnectError " + address);
  if (msgid == MsgID_RecvError) return Debugger::LogError(name + "RecvError");
  if (msgid == MsgID_SendError) return Debugger::LogError(name + "SendError");
  if (zq_Log::Sproto) Debugger::Log(name + Metas().GetByID(msgid).name + "|" + Printer().Print(msg));
}

}  // namespace game
