// The reply to each request of a player: what its feature answers, in the form in which it travels.
#pragma once

#include "net/transport/wire/Catalogue.h"
#include "server/Request.h"

namespace game::server {

class Replies {
 public:
  Replies(Players& players, const Tables& tables, Chance& chance)
      : m_players(players), m_tables(tables), m_chance(chance) {}

  std::string For(Player& player, const RequestRow& request, const std::string& text, DateTime now);
  // Without a result.
  static std::string StateOnly(int state);
  // Of what is only taken notice of, whoever sends it.
  static std::string Noted(const RequestRow& request);

 private:
  Players& m_players;
  const Tables& m_tables;
  Chance& m_chance;

  // A request that is sent again gets the answer that was given the first time.
  struct Given {
    std::int64_t TS = 0, time = 0;  // when it was asked by the client's clock and answered by ours, in Unix seconds
    std::string answer;
  };
  Map<std::string, Given> m_given;  // by player and request
};

}  // namespace game::server
