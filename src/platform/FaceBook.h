// The accounts of the international store's players.
#pragma once

#include <string>

#include "core/Callbacks.h"

namespace game {

struct FaceBook {
  // The action hears on a later frame whether the player is logged in. A new wish takes the place of one that still
  // waits.
  static void Login(ActionGeneric<bool> act);
  static inline std::string faceBookUserId;  // of the last successful login

  // Its SDK. It answers with the account, or with nothing. Here a stand-in knows the device's.
  using Answer = ActionGeneric<std::string>;
  static ActionGeneric<Answer> host;
};

}  // namespace game
