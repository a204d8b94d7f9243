// The game server: lets players in and answers what they ask.
#pragma once

#include "server/Replies.h"
#include "server/players/Players.h"
#include "server/ports/MessagePort.h"

namespace game::server {

class GamePort : public MessagePort {
 public:
  GamePort(SocketServer& sockets, Timers& timers, Troubles& troubles, Players& players, const Tables& tables,
           Chance& chance)
      : MessagePort(sockets, timers, troubles),
        m_timers(timers),
        m_players(players),
        m_tables(tables),
        m_chance(chance),
        m_replies(players, tables, chance) {}

  std::string board;  // the folder of what the login tells: notices.json, activities.json

  void Left(int client) override;
  // Sends everybody what nobody asked for; `handler` is the client's class for it.
  void Push(const std::string& handler, const std::string& content);
  // Part of Netres, as JSON, for all logins from now on. False when it can't be read.
  bool TellAtLogin(const std::string& json);

 private:
  std::optional<TextMessage> Take(int client, const RequestRow& request, const std::string& text,
                                  const Trouble& trouble) override;
  TextMessage LogIn(int client, const std::string& text, const Trouble& trouble);
  Player* Binding(const std::string& text);
  // From now on this client plays for the player; one that did before is told.
  void Attach(int client, int uid);
  void SaveSoon();

  Timers& m_timers;
  Players& m_players;
  const Tables& m_tables;
  Chance& m_chance;
  Replies m_replies;
  Map<int, int> m_playing;  // the player of each client
  bool m_saving = false;
  std::string m_told = "{}";
};

}  // namespace game::server
