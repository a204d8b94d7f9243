// Takes orders, one a line: the troubles of Troubles.h, and "push Handler content", which all players get. Answers each
// with "ok" or "what?".
#pragma once

#include "server/ports/GamePort.h"

namespace game::server {

class ControlPort : public Service {
 public:
  ControlPort(SocketServer& sockets, Troubles& troubles, GamePort& game)
      : m_sockets(sockets), m_troubles(troubles), m_game(game) {}

  void Received(int client, std::span<const std::uint8_t> bytes) override;
  void Left(int client) override { m_lines.erase(client); }

 private:
  bool Order(std::string_view line);

  SocketServer& m_sockets;
  Troubles& m_troubles;
  GamePort& m_game;
  Map<int, std::string> m_lines;  // what has come of the next one
};

}  // namespace game::server
