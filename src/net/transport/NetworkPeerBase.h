// The message end of a connection. What its threads report waits in a queue, of which the main thread takes one entry a
// frame.
#pragma once

#include <deque>
#include <memory>
#include <mutex>
#include <optional>
#include <set>

#include "engine/object.h"
#include "net/transport/messages/MessageDispatcher.h"
#include "net/transport/messages/MessageMetaSet.h"

namespace game {

class ClientSocket;

class NetworkPeerBase : public Component {
 public:
  using Body = std::shared_ptr<const Bytes>;  // none for an event of the connection

  std::string Name;
  bool DebugMessage = false;         // traces every message
  std::uint32_t EmulateDelayMS = 0;  // holds back what arrives

  // --- Connection
  void Connect();
  void Stop();      // the socket can be used again by SocketReConnect
  void StopStop();  // and here by Connect only
  void StopRecv();
  virtual void SocketReConnect(bool bForce);
  void ResetSocketTime();
  virtual void ErrDeal();
  virtual bool Valid() const;
  bool IsSocketReconnect() const;
  int Connection() const;  // the number of the present one; each new one has to be greeted anew
  // The number of the next message on it, by which the server tells what it answers; 0 when there is none.
  virtual int NextTag() const;
  // How many bytes have come on it. While a long message is on its way only this tells that the line is alive.
  virtual std::size_t Received() const;

  // --- Messages
  // The callback replaces the one before.
  template <class T>
  void RegisterMessage(const MessageCallback& callback) {
    RegisterMessage(typeid(T), callback);
  }
  void RegisterMessage(const std::type_info& type, const MessageCallback& callback);
  // Without a callback: all of them.
  template <class T>
  void UnRegisterMessage(const MessageCallback& callback = nullptr) {
    UnRegisterMessage(typeid(T), callback);
  }
  void UnRegisterMessage(const std::type_info& type, const MessageCallback& callback = nullptr);
  // Sends it by its real type. Throws when that is no message of the protocol.
  template <class T>
  void SendMessage(const Ptr<T>& msg) {
    Send(msg, typeid(T));
  }

  template <class T>
  static std::uint32_t GetTypeID(const Ptr<T>&) {
    return PeerManager::Instance().MsgMeta.GetByType<T>().id;
  }

  // Any thread may post.
  void PostStream(std::uint32_t msgID, Body body) { _msgQueue->Post({msgID, std::move(body)}); }
  void Polling();

  bool RegisterGroup(const std::string& name) { return _group.insert(name).second; }

 protected:
  struct Events {
    const std::type_info &connected, &disconnected, &connectError, &sendError, &recvError;
  };
  explicit NetworkPeerBase(const Events& events);

  void Tick() override { Polling(); }
  void OnQuit() override;
  void OnDestroyed() override { StopStop(); }

  virtual void Send(const Ptr<SprotoTypeBase>& msg, const std::type_info& type);
  // Logs why a message could not be encoded or sent, and tells whether to try once more.
  virtual bool SendFailed(std::string_view why) = 0;
  virtual void ProcessStream(std::uint32_t msgid, const Body& body);

 private:
  struct MsgData {
    std::uint32_t MsgID = 0;
    Body Data;
  };
  struct DelayMsgData {
    MsgData message;
    DateTime tick;
  };
  // The socket's threads share it, so that they need no peer.
  class Queue {
   public:
    void Post(MsgData message);
    std::optional<MsgData> Take();

   private:
    std::mutex m_lock;
    std::deque<MsgData> m_messages;
  };

  void ReflectMessage(std::uint32_t msgid, const SprotoTypeBase* msg);

  const std::shared_ptr<Queue> _msgQueue = std::make_shared<Queue>();
  std::deque<DelayMsgData> _delayQueue;
  std::shared_ptr<ClientSocket> _socket;
  MessageDispatcher _dispatcher;
  std::set<std::string> _group;
  std::uint32_t MsgID_Connected, MsgID_Disconnected, MsgID_ConnectError, MsgID_SendError, MsgID_RecvError;
  FIELDS(NetworkPeerBase, Name, DebugMessage)
};

}  // namespace game
