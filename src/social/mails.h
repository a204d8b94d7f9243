// The player's mailbox.
#pragma once

#include <string>

namespace game {

namespace ZqUtil {

// Adds the mails of an answer to those that are known, or puts them in their place. Whether there are more now.
bool TakeMails(const std::string& answer, bool areAll = false);
// Asks for what has come since, and for how far the player has read.
void UpdateMailInfo();

// Marks the buttons of the mailbox while a letter waits to be read.
void ShowMailTips();

}  // namespace ZqUtil

}  // namespace game
