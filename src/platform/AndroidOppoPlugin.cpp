/*
 * Sends the store's SDK the player's id, name, level and current place as one JSON array, in which
 * only the position tells the values apart.
 */
#include "platform/AndroidOppoPlugin.h"

#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/json.h"
#include "hub/settings/zq_SettingData.h"
#include "platform/Activity.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"
#include "web/GoUtilS.h"

namespace game {

void AndroidOppoPlugin::SendRoleInfo() {
  const std::vector<Any> info{std::to_string(GoUtilS::UID()),
                              zq_UserInfo::SetData->m_strName(),
                              zq_UserInfo::UserData()->m_nLevel(),
                              "default",
                              "default",
                              GetCurrentMap()};
  Activity::Invoke("com.pelagor.cast.invoke.Invoke.sendRoleInfo", ToJson(info));
}

std::string AndroidOppoPlugin::GetCurrentMap() {
  std::string name;
  for (const Ptr<zq_MapData>& place : zq_GameData::m_listPlace) {
    // Stops at the first place above the player's level, so the list must run by rising level:
    // with requirements 1, 5 and 10, level 7 keeps the second place.
    if (place->m_iRequireLv > zq_UserInfo::UserData()->m_nLevel()) break;
    name = place->m_strFileName;
  }
  return name.empty() ? "" : LocalizationFishS::Get(name);
}

}  // namespace game
