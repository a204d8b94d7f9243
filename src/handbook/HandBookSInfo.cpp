#include "handbook/HandBookSInfo.h"

#include "engine/log.h"

namespace game {

HandBookSInfo& HandBookSInfo::Instance() {
  static HandBookSInfo* const instance = new HandBookSInfo;
  return *instance;
}
void HandBookSInfo::Init() { NOT_BUILT(); }
void HandBookSInfo::UpdateAchvHandbook(std::string_view) { NOT_BUILT(); }
int HandBookSInfo::GetCurGrade(std::string_view) { return NOT_BUILT(); }
int HandBookSInfo::GetNewCompleteCount() { return NOT_BUILT(); }

}  // namespace game
