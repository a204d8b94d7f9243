// The game server: lets players in and answers what they ask.
#pragma once

#include "server/Replies.h"
#include "server/players/Players.h"
#include "server/ports/MessagePort.h"

namespace game::server {

class GamePort : public MessagePort, private Lines {
 public:
  GamePort(SocketServer& sockets, Timers& timers, Troubles& troubles, Players& players, const Tables& tables,
           Chance& chance);

  Realm realm;
  Replies replies{realm};

  void Left(int client) override;
  // From now on it is that time for the server and for all who are there.
  void SetClock(DateTime now);
  DateTime Now() const;

 private:
  std::optional<TextMessage> Take(int client, const RequestRow& request, const std::string& text,
                                  const Trouble& trouble) override;
  TextMessage LogIn(int client, const std::string& text, const Trouble& trouble);
  Player* Binding(const std::string& text);
  void Answered() override { realm.Deliver(); }
  // From now on this client plays for the player; one that did before is told.
  void Attach(int client, int uid);
  // Once a second: does what is due, and writes the files of players who have changed.
  void Pass();

  std::vector<int> Here() const override;
  void Tell(int uid, const std::string& handler, const std::string& content) override;

  Timers& m_timers;
  Players& m_players;
  Map<int, int> m_playing;  // the player of each client
  TimeSpan m_ahead;         // of the true time
};

}  // namespace game::server
