// What players write to the makers, and what those answer.
#pragma once

#include "server/Request.h"

namespace game::server {

// Writes a letter with the answer to what the player has written last. False when he hasn't written anything.
bool AnswerFeedback(Request request, std::string_view text);

}  // namespace game::server
