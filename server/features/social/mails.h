// What lies in a player's mailbox.
#pragma once

#include <vector>

#include "data/zq_MailData.h"
#include "server/Request.h"

namespace game::server {

std::vector<zq_MailData> LettersOf(const Request& request);

}  // namespace game::server
