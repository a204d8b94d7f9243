/*
 * Small helpers that look up a special fish, test lesson flags and carry the login's time forward.
 */
#include "aquarium/sim/tanks.h"

#include <algorithm>

#include "aquarium/screens/GuidanceType.h"
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "core/util/dates.h"
#include "engine/time.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"

namespace game {

bool ZqUtil::AquaGuidanceTypeIncludeOr(int t, const std::vector<GuidanceType>& tagetTypes) {
  // All bits of a target must be set: with t = 5 a target of 4 matches, while 6 does not.
  return std::ranges::any_of(tagetTypes, [t](GuidanceType target) { return (t & +target) == +target; });
}

Ptr<PsionicFishInfo> ZqUtil::GetNewFishInfo(std::string_view aquaID, std::string_view fishID) {
  const Ptr<PsionicFish> tank = zq_UserInfo::m_dicPsionicFish.value(aquaID);
  return tank ? tank->_PsionicFishInfo.value(fishID) : nullptr;
}

DateTime ZqUtil::CalculationLandTime() {
  const std::string& land = zq_UserInfo::UserData()->m_nLandTime;
  const std::int64_t running = static_cast<std::int64_t>(Time::game());
  // The cast drops part seconds, and the factor of 1000 brings them to the milliseconds of the
  // sum.
  const DateTime now = ConvertUtcTime(CovertToUtcTime(ToolTime::StringToDate(land)) + running * 1000);
  if (zq_DebugSwitch::AquaLog) Debugger::Log("UserInfo.UserData.m_nLandTime : " + land + "    now : " + now.Text());
  return now;
}

}  // namespace game
