// The local game server: one process that plays the route server and the game server for the clients of this machine.
#pragma once

#include "server/SmallTalk.h"
#include "server/ports/ControlPort.h"
#include "server/ports/NoticePort.h"
#include "server/ports/PayPort.h"
#include "server/ports/RoutePort.h"

namespace game::server {

struct Options {
  std::string players;  // the folder of their files
  std::string tables;   // the file with the data tables
  std::string address = "127.0.0.1";
  int gamePort = 0, routePort = 0;  // 0: a free one
  int controlPort = -1;             // -1: none
  bool oneOfEach = false;           // players get everything that there is to try
  std::string board{};              // the folder with notices.json and activities.json
  bool smallTalk = false;           // others speak in the chat
  Chance chance{};
};

class GameServer {
 public:
  explicit GameServer(const Options& options);

  int gamePort() const { return m_gamePort; }
  int routePort() const { return m_routePort; }
  int controlPort() const { return m_controlPort; }
  int noticePort() const { return m_noticePort; }
  // For stores: the secret that they sign with stands before the address.
  std::string payAddress() const;

  // Until Stop, which any thread may call. Saves the players at the end.
  void Run();
  void Stop();

 private:
  SocketServer m_sockets;
  Timers m_timers;
  Troubles m_troubles;
  Chance m_chance;
  Tables m_tables;
  Players m_players;
  GamePort m_game;
  RoutePort m_route;
  ControlPort m_control;
  NoticePort m_notices;
  SmallTalk m_talk;
  PayPort m_payments;
  int m_gamePort = 0, m_routePort = 0, m_controlPort = -1, m_noticePort = 0, m_payPort = 0;
  std::atomic<bool> m_stopped{false};
};

}  // namespace game::server
