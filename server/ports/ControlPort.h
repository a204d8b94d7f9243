// Takes orders, one a line, and answers each with "ok" or "what?": the troubles of Troubles.h, and
//
//   push Handler content   all players get this
//   clock 2026-12-24 23:59:50  it is that time now, and goes on from there; the clients follow at once
//   pay late 5             the server hears of payments so many seconds late; 0: at once
//   player FILE            new players begin with what stands in this file: part of a save, as JSON
//   answer 10101 Thank you!  a letter to this player, who has written to the makers
//   save                     all that has changed is written at once, not within a second
//   login {"AOrBTeach":1}  logins tell this too: any part of Netres, its switches above all
#pragma once

#include "server/ports/GamePort.h"

namespace game::server {

class ControlPort : public Service {
 public:
  ControlPort(SocketServer& sockets, Troubles& troubles, GamePort& game, Players& players)
      : m_sockets(sockets), m_troubles(troubles), m_game(game), m_players(players) {}

  void Received(int client, std::span<const std::uint8_t> bytes) override;
  void Left(int client) override { m_lines.erase(client); }

 private:
  bool Order(std::string_view line);
  bool Answer(std::string_view line);

  SocketServer& m_sockets;
  Troubles& m_troubles;
  GamePort& m_game;
  Players& m_players;
  Map<int, std::string> m_lines;  // what has come of the next one
};

}  // namespace game::server
