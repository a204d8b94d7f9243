// Who the player is to the server: the game's own number and the account of the channel.
#pragma once

#include <string>

#include "core/Callbacks.h"

namespace game {

struct AccountX {
  static int UID();  // 0 before the first registration
  static void UID(int value);
  static std::string CUID();
  static void CUID(const std::string& value);

  // Runs the action once the player has a number or can get one by registering.
  static void CheckCID(const ActionDefault& act) { act(); }
  // Binds the present player to an account. `act` gets the server's answer: 1 for done.
  static void Bind(const std::string& account, ActionGeneric<int> act);
};

}  // namespace game
