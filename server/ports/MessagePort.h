// A port at which messages are exchanged.
#pragma once

#include <deque>

#include "engine/system/socket_server.h"
#include "net/transport/wire/Catalogue.h"
#include "net/transport/wire/Packet.h"
#include "net/transport/wire/TextMessage.h"
#include "server/Timers.h"
#include "server/Troubles.h"

namespace game::server {

class MessagePort : public Service {
 public:
  MessagePort(SocketServer& sockets, Timers& timers, Troubles& troubles)
      : m_sockets(sockets), m_timers(timers), m_troubles(troubles) {}

  void Joined(int client) override { m_clients.Add(client, {}); }
  void Received(int client, std::span<const std::uint8_t> bytes) final;
  void Left(int client) override { m_clients.erase(client); }

 protected:
  // What to send back, if anything. Troubles that change the answer itself are told.
  virtual std::optional<TextMessage> Take(int client, const RequestRow& request, const std::string& text,
                                          const Trouble& trouble) = 0;
  // The reply to a message is on its way.
  virtual void Answered() {}
  void Send(int client, std::string_view messageClass, const TextMessage& message) {
    Send(client, messageClass, message, false);
  }
  void Drop(int client);
  static bool Is(const RequestRow& request, const RequestRow& other) {
    return std::string_view(request.name) == other.name;
  }

 private:
  struct Client {
    PacketReader reader;
    std::uint16_t tag = 0;
    std::deque<Bytes> pieces;  // what goes out with pauses, and all that has to wait for it
  };
  void Read(int client, std::span<const std::uint8_t> bytes);
  void Reply(int client, const RequestRow& request, const TextMessage& message, const Trouble& trouble);
  void Send(int client, std::string_view messageClass, const TextMessage& message, bool inPieces);
  void SendPieces(int client);

  SocketServer& m_sockets;
  Timers& m_timers;
  Troubles& m_troubles;
  Map<int, Client> m_clients;
};

}  // namespace game::server
