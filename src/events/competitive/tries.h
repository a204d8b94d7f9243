// How often the player has won in a challenge today.
#pragma once

#include <string>

#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

bool IsYesterday(const std::string& date);  // of the counters; so they are no longer right
void RenewTries();                          // on a new date
void ShowTries(const Ref<Label>& won, const Ref<Label>& left, int rounds, int free);
void RefreshLivenessSoon();  // after the server has begun the new day

}  // namespace game
