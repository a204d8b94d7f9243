// What SDKs want to know of the game and of who plays it.
#pragma once

#include <string>

#include "hub/settings/zq_SettingData.h"
#include "player/zq_UserInfo.h"

namespace game {

constexpr const char* kGameTitle = "钓鱼";  // as the stores show it

inline std::string PlayerName() { return zq_UserInfo::SetData->m_strName(); }
inline int PlayerId() { return zq_UserInfo::SetData->IPlayerID(); }
inline int PlayerLevel() { return zq_UserInfo::UserData()->m_nLevel(); }

}  // namespace game
