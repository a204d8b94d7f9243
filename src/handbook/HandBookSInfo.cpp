#include "handbook/HandBookSInfo.h"

#include <algorithm>

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "engine/log.h"
#include "player/save/records.h"
#include "player/zq_UserInfo.h"

namespace game {

HandBookSInfo& HandBookSInfo::Instance() {
  static HandBookSInfo* const instance = new HandBookSInfo;
  return *instance;
}
void HandBookSInfo::Init() { NOT_BUILT(); }
void HandBookSInfo::UpdateAchvHandbook(std::string_view) { NOT_BUILT(); }
int HandBookSInfo::GetCurGrade(std::string_view) { return NOT_BUILT(); }
bool HandBookSInfo::GetLevelFishGrade(int) { return NOT_BUILT(); }
int HandBookSInfo::GetNewCompleteCount() { return NOT_BUILT(); }

int ZqUtil::PopBookNew() {
  const auto isFish = [](const Ptr<FishingRec>& record) { return record->ID.starts_with("Fish"); };
  const auto count = std::ranges::count_if(zq_UserInfo::UserData()->m_listRecord, isFish);
  if (zq_DebugSwitch::HandBookLog) Debugger::Log("iPopNew : " + std::to_string(count));
  return static_cast<int>(count);
}

}  // namespace game
