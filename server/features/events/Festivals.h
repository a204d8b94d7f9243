// The events of the weeks: which of them run, what their coins are, and what bites only because of them.
#pragma once

#include <string>

#include "events/framework/WelfareRewardUIType.h"
#include "server/Request.h"

namespace game::server {

// Codes that the game's list has no names for. The special fish bring 132 and 134 to 137 too.
inline constexpr auto GreenFish = static_cast<CallBoardCSProtocal>(150);
inline constexpr auto MoreLitter = CallBoardCSProtocal::Null;

// What runs now, for players of his level, of the three that have a tab but no code of their own: more litter, the
// special fish and the green one.
std::optional<ActivityRun> RunningFestival(const Request& request, WelfareRewardUIType tab);

// An event as long as its players may use what they have of it: for an hour after its end too, because some requests
// are on their way then. None for players below its level.
std::optional<ActivityRun> Usable(const Request& request, CallBoardCSProtocal kind);

// What it is paid with: jewels for the lucky wheel, else a coin of its own. Some have several kinds.
std::string CoinOf(CallBoardCSProtocal kind, int number = 1);

// How many of a group of species the player has caught today, if that is limited; else null.
int* CaughtToday(SaveData& save, DateTime now, int group);
// How much more often than its row says such a species bites now; 0: not at all.
float BitesNow(const Request& request, int group, bool isPlainCast);

// What the gold for a fish is multiplied by just now.
int GoldTimes(const Request& request);

}  // namespace game::server
