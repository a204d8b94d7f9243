/*
 * Defines the one settings function that isn't written in its header.
 */
#include "hub/zq_SettingData.h"

#include "engine/log.h"

namespace game {

void zq_SettingData::SetBullet(bool) { NOT_BUILT(); }

}  // namespace game
