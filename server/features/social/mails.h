// What lies in a player's mailbox.
#pragma once

#include <vector>

#include "data/zq_MailData.h"
#include "server/Request.h"

namespace game::server {

std::vector<zq_MailData> LettersOf(const Request& request);

// Lays something into the next free place of a letter; false: there is none left for it.
bool Enclose(zq_MailData& letter, const std::string& id, int count);

}  // namespace game::server
