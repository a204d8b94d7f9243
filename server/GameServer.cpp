/*
 * Puts the server together from its parts, opens their ports and then drives them all from one
 * loop. What Timers::Wait gives goes to the socket step, and the timers run after each step. The
 * loop ends once Stop has been called, and the players are saved after that.
 */
#include "server/GameServer.h"

namespace game::server {

namespace {

// What the players read lies beside the tables.
std::string TextsBeside(const std::string& tables) { return tables.substr(0, tables.rfind('/') + 1) + "fontIn.json"; }

}  // namespace

GameServer::GameServer(const Options& options)
    : m_chance(options.chance),
      m_tables(options.tables.empty() ? Tables() : Tables::Load(options.tables)),
      m_players(options.players),
      m_game(m_sockets, m_timers, m_troubles, m_players, m_tables, m_chance),
      m_route(m_sockets, m_timers, m_troubles),
      m_control(m_sockets, m_troubles, m_game, m_players),
      m_notices(m_sockets, m_tables, TextsBeside(options.tables), options.chance),
      m_talk(m_game.realm),
      m_payments(m_sockets, m_game),
      m_gamePort(m_sockets.Listen(m_game, options.gamePort, options.address)),
      m_routePort(m_sockets.Listen(m_route, options.routePort, options.address)),
      m_noticePort(m_sockets.Listen(m_notices, 0, options.address)),
      m_payPort(m_sockets.Listen(m_payments, 0, options.address)) {
  // Without a control port m_controlPort keeps its -1; 0 does open one.
  if (options.controlPort >= 0) m_controlPort = m_sockets.Listen(m_control, options.controlPort);
  m_game.realm.hasTesters = options.controlPort >= 0;
  m_players.givesOneOfEach = options.oneOfEach;
  m_game.replies.board = options.board;
  m_game.realm.activities.Read(options.board);  // who was here before it started only takes up his line again
  m_route.address = options.address;
  // The port that Listen gave, since options.gamePort may be 0 for a free one.
  m_route.port = m_gamePort;
  if (options.smallTalk) m_talk.Begin(m_timers);
}

std::string GameServer::payAddress() const {
  return m_payments.secret + "@" + m_route.address + ":" + std::to_string(m_payPort);
}

void GameServer::Run() {
  while (!m_stopped) {
    m_sockets.Step(m_timers.Wait());
    m_timers.Run();
  }
  m_players.Save();
}

void GameServer::Stop() {
  // The flag comes first, so that a Step ended by the next line finds the loop's condition already
  // false.
  m_stopped = true;
  m_sockets.Stop();
}

}  // namespace game::server
