// Somebody new who does what the main quest asks for, by touches alone: he reads its panel, lets it lead him there, and
// comes back.
#pragma once

#include "debug/Beginner.h"

namespace game {

class Newcomer {
 public:
  explicit Newcomer(int patience) {
    m_player.patience = patience;
    m_player.wish = [] { return Wish(); };
  }
  void Step() { m_player.Step(); }

 private:
  static Ref<Node> Wish();
  Beginner m_player;
};

}  // namespace game
