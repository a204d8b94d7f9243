// A game server in this process, and plain clients that speak to it without the game's session.
#pragma once

#include <array>
#include <thread>

#include "engine/json.h"
#include "engine/system/files.h"
#include "net/session/ResAccount.h"
#include "net/transport/records/AccountRecords.h"
#include "net/transport/wire/Catalogue.h"
#include "net/transport/wire/Packet.h"
#include "net/transport/wire/TextMessage.h"
#include "server/GameServer.h"
#include "tests/seed.h"

namespace game::server {

enum class Newcomers { HaveFished, AreNew };

// One that runs on a thread of its own as long as it lives. Who comes for the first time has mostly cast before: the
// game then begins in the house.
class RunningServer {
 public:
  explicit RunningServer(std::string folder, std::string tables = "", Newcomers newcomers = Newcomers::HaveFished);
  ~RunningServer() {
    m_server.Stop();
    m_thread.join();
  }
  int port() const { return m_server.gamePort(); }
  int route() const { return m_server.routePort(); }
  int control() const { return m_server.controlPort(); }
  int notices() const { return m_server.noticePort(); }
  std::string payments() const { return m_server.payAddress(); }
  const std::string board;  // a folder for notices.json and activities.json, read at each login

 private:
  GameServer m_server;
  std::thread m_thread;
};

class PlainClient {
 public:
  explicit PlainClient(int port) {
    m_socket.timeLimit(60'000);
    m_socket.Connect(*Address::Parse("127.0.0.1"), port);
  }

  void Send(const RequestRow& request, const std::string& text) {
    Bytes frame;
    WritePacket(frame, ++m_tag, Catalogue::MessageId(request.name), SprotoPack::pack(TextMessage(text).encode()));
    m_socket.Send(frame);
  }
  void SendBytes(std::span<const std::uint8_t> bytes) { m_socket.Send(bytes); }

  // The next message, which has to be of this class; nothing when the server ends the connection.
  std::optional<std::string> Receive(std::string_view messageClass) {
    while (true) {
      if (const auto packet = m_reader.Next()) {
        if (packet->MsgID != Catalogue::MessageId(messageClass)) throw std::runtime_error("another message came");
        return TextMessage(SprotoPack::unpack(packet->Body)).Data();
      }
      std::array<std::uint8_t, 8192> piece;
      const std::size_t count = m_socket.Receive(piece);
      if (count == 0) return {};
      m_reader.Add(std::span(piece).first(count));
    }
  }
  std::string Ask(const RequestRow& request, const std::string& text) {
    Send(request, text);
    return Receive(request.reply).value();
  }

  // Registers and gives the answer.
  ResAccount LogIn(ReqAccount account = {}) {
    return *FromJson<ResAccount>(ReplyText::Unwrap(Ask(requests::ReqRegist, ToJson(account))));
  }
  // A request of the game with named arguments.
  ResponseM Call(const RequestRow& request, Map<std::string, Any> arguments = {}, std::int64_t time = 1) {
    RequestM asked;
    asked.Code = +request.code;
    asked.TS = time;
    asked.SubArg = std::move(arguments);
    return *FromJson<ResponseM>(ReplyText::Unwrap(Ask(request, ToJson(asked))));
  }

 private:
  Socket m_socket;
  PacketReader m_reader;
  std::uint16_t m_tag = 0;
};

// Orders troubles and pushes.
inline void Order(int controlPort, const std::string& line) {
  Socket socket;
  socket.timeLimit(60'000);
  socket.Connect(*Address::Parse("127.0.0.1"), controlPort);
  const std::string text = line + "\n";
  socket.Send({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
  std::array<std::uint8_t, 16> answer;
  const std::size_t count = socket.Receive(answer);
  if (count == 0 || answer[0] != 'o') throw std::runtime_error("the server doesn't take the order " + line);
}
inline void Order(const RunningServer& server, const std::string& line) { Order(server.control(), line); }

inline RunningServer::RunningServer(std::string folder, std::string tables, Newcomers newcomers)
    : board(folder + "/board"),
      m_server({.players = folder, .tables = tables, .controlPort = 0, .board = board, .chance = Chance(Seed())}),
      m_thread([this] { m_server.Run(); }) {
  if (newcomers == Newcomers::HaveFished) Order(*this, "player " SOURCE_DIR "/tests/server/angler.json");
}

}  // namespace game::server
