// The player's mailbox.
#pragma once

#include <string>

namespace game {

namespace ZqUtil {

// Adds the mails of an answer to those that are known. Whether one of them is new.
bool TakeMails(const std::string& answer, bool areAll = false);
// Asks for what has come since, and for how far the player has read.
void UpdateMailInfo();

}  // namespace ZqUtil

}  // namespace game
