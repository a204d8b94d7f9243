#include "web/GoUtilS.h"

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "engine/log.h"
#include "net/session/AccountX.h"
#include "player/zq_UserInfo.h"

namespace game {

int GoUtilS::UID() { return zq_GoDoor::V2 ? AccountX::UID() : 0; }

void GoUtilS::Login() { NOT_BUILT(); }
void GoUtilS::Gold(int, std::string_view) { NOT_BUILT(); }
void GoUtilS::Cash(int, std::string_view) { NOT_BUILT(); }
void GoUtilS::Exp(int, std::string_view) { NOT_BUILT(); }
void GoUtilS::Energy(int, std::string_view) { NOT_BUILT(); }
void GoUtilS::DebrisEvent(const DBEvent&) { NOT_BUILT(); }
std::string GoUtilS::Str_Joint_Why(std::string_view reason, std::string_view commonuse) {
  return std::string(reason) + "_" + std::string(commonuse);
}
void GoUtilS::Evt(std::string_view, std::string_view) { NOT_BUILT(); }
void GoUtilS::RewardEvt(std::string_view, std::string_view, std::string_view) { NOT_BUILT(); }
void GoUtilS::TryServerTime(ActionGeneric<std::string>) { NOT_BUILT(); }
bool GoUtilS::IsSkipTut() {
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  return player && player->m_nIsSkipTut != 0 && player->m_nIsSkipTut != -1;
}
void GoUtilS::ExEvent(std::string_view) { NOT_BUILT(); }
void GoUtilS::ExData(std::string_view text) { Debugger::LogError(text); }
void GoUtilS::CheckSaveExData() {}

}  // namespace game
