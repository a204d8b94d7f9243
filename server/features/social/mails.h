// What lies in a player's mailbox.
#pragma once

#include <string>
#include <vector>

#include "data/zq_MailData.h"
#include "server/Request.h"

namespace game::server {

std::vector<zq_MailData> LettersOf(const Request& request);
// Puts something into a letter, unless that has no place left for it.
bool Enclose(zq_MailData& letter, const std::string& id, int count);
// Sends it with all this, as often as it takes. Without anything none is sent.
void MailAll(Request& request, const zq_MailData& letter, const Map<std::string, int>& gifts);

}  // namespace game::server
