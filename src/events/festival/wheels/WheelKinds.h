// What the wheels differ in. A new one is a row here, its layout (<wheel>) and its tab.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Callbacks.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct Equip;
struct ResForfunteWheel;

struct WheelKind {
  int code;  // of its event
  const char* reason;
  // Asks the server for so many turns. Exactly one of the two runs, however long it takes.
  void (*ask)(int code, int turns, const ActionGeneric<const ResForfunteWheel&>& answered,
              const ActionGeneric<int>& failed);
  const char* poor = "";      // what the player reads when it is refused; nothing: he is led to the store
  bool knowsPoor = false;     // the game sees by itself whether his coins are enough
  bool restsLate = false;     // after a refusal nothing can be touched until he has read that
  const char* balance = "x";  // before the number of his coins
  float blink = 0.3F;         // seconds from one ring of lights to the other, while the wheel rests
  const char* look = "";      // of its page, where an event has several
  bool isTold = false;        // everybody reads who has won its best prizes
  void (*update)(const ActionDefault& told) = nullptr;  // learns from the server how many coins there are

  static const WheelKind* Of(int code, std::string_view look = "");
  std::string Coin() const;  // what a turn costs
  int Held() const;          // how many of them the player has
  // The coins that are left, as the answer tells them.
  void TakeCoins(const ResForfunteWheel& reply) const;
  bool IsDone(const ResForfunteWheel& reply) const;
  void Announce(const std::vector<Ptr<Equip>>& won) const;
};

}  // namespace game
