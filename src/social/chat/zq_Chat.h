// Says something to all players, without the chat's window.
#pragma once

#include <string>

namespace game {

struct zq_Chat {
  static void ChatLobby(const std::string& message);
};

}  // namespace game
