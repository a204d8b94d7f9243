// The aquarium's fish, time and lessons.
#pragma once

#include <string_view>
#include <vector>

#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

enum class GuidanceType;
struct PsionicFishInfo;

namespace ZqUtil {

// The login's time and what the game has run since: now, for the aquarium.
DateTime CalculationLandTime();

// Whether at least one of them is in the sum.
bool AquaGuidanceTypeIncludeOr(int t, const std::vector<GuidanceType>& tagetTypes);
Ptr<PsionicFishInfo> GetNewFishInfo(std::string_view aquaID, std::string_view fishID);

}  // namespace ZqUtil

}  // namespace game
