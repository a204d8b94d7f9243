// The way from a notice to the season.
#pragma once

namespace game::ZqUtil {

// Closes the notice, and opens the season's window; on the first look with a preview of its rewards.
void LeaveForSeason(const char* notice, bool isFirstLook);

}  // namespace game::ZqUtil
