#pragma once

namespace game {

// Runs the game as the command line asks, and gives the program's status.
int Play(int count, char** words);

}  // namespace game
