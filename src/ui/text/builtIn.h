// Texts that stand in the program, for moments at which the string table isn't there yet.
#pragma once

namespace game {

// The one in the player's language.
const char* BuiltIn(const char* chinese, const char* english, const char* indonesian);
bool IsChinese();  // also while no language has been chosen

}  // namespace game
