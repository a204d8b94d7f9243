// What all players share, and how the server speaks to those who are there. Whoever answers requests, over a network or
// in a test, has one.
#pragma once

#include <deque>

#include "server/Activities.h"
#include "server/Chance.h"
#include "server/Tables.h"
#include "server/players/Players.h"

namespace game::server {

// The connections to the players.
class Lines {
 public:
  virtual ~Lines() = default;
  virtual std::vector<int> Here() const = 0;  // the numbers of those who are there
  // What nobody has asked for; `handler` is the client's class for it.
  virtual void Tell(int uid, const std::string& handler, const std::string& content) = 0;
};

class Realm {
 public:
  Realm(Players& players, const Tables& tables, Chance& chance) : players(players), tables(tables), chance(chance) {}

  Players& players;
  const Tables& tables;
  Chance& chance;
  Activities activities;
  Lines* lines = nullptr;   // none: nobody is there
  bool hasTesters = false;  // who may ask for a fish by its name
  int paymentsLate = 0;     // by so many seconds we hear of them too late

  // What a feature has to remember that belongs to no player: a record of its own, as player.Note. It outlives the
  // server.
  template <class T>
  T Note() const {
    return ReadNote<T>(players.common());
  }
  template <class T>
  void Note(const T& note) {
    KeepNote(players.ChangeCommon(), note);
  }

  // Leaves with the next Deliver. What is for one player waits for his reconnection; what is for all isn't kept.
  void Push(int uid, const std::string& handler, const std::string& content);
  void PushToAll(const std::string& handler, const std::string& content);
  // To be called after each reply, and when somebody has come back.
  void Deliver();
  // A login tells the whole save, so that nothing has to be told again.
  void Forget(int uid);
  // Does what is due for the players who are there.
  void Pass(DateTime now);

 private:
  struct Message {
    int uid;  // 0: all who are there
    std::string handler, content;
  };
  std::deque<Message> m_waiting;
};

}  // namespace game::server
