/*
 * Joins data folder, player ID and fish ID, so players keep separate photos; SetData must be set.
 */
#include "handbook/photos/photoPath.h"

#include "engine/resources.h"
#include "hub/settings/zq_SettingData.h"
#include "player/zq_UserInfo.h"

namespace game {

std::string ZqUtil::FishPhotoPathCtrl(std::string_view fishid) {
  return Resources::dataFolder() + "/" + std::to_string(zq_UserInfo::SetData->IPlayerID()) + "/" + std::string(fishid);
}

}  // namespace game
