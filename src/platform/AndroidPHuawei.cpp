/*
 * Sends the player's level, then the name, as a JSON array. The level goes as text too.
 */
#include "platform/AndroidPHuawei.h"

#include "engine/json.h"
#include "hub/settings/zq_SettingData.h"
#include "platform/Activity.h"
#include "player/zq_UserInfo.h"

namespace game {

void AndroidPHuawei::UploadInfo() {
  const std::vector<Any> info{std::to_string(zq_UserInfo::UserData()->m_nLevel()), zq_UserInfo::SetData->m_strName()};
  Activity::Invoke("com.pelagor.cast.invoke.Invoke.uploadInfo", ToJson(info));
}

}  // namespace game
