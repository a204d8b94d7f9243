// The clock of the game server.
#pragma once

namespace game {

namespace ZqUtil {

// Asks the game server and sets the server's clock.
void GetServerTime();

}  // namespace ZqUtil

}  // namespace game
