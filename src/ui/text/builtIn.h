// Texts that stand in the program, for moments at which the string table isn't there yet.
#pragma once

#include <string>
#include <string_view>

namespace game {

// The one in the player's language.
std::string BuiltIn(const char* chinese, const char* english, const char* indonesian);
std::string Spelled(std::string_view chinese);  // in the letters that the player reads
bool IsChinese();                               // also while no language has been chosen

}  // namespace game
