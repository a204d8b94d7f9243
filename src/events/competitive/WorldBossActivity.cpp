/*
 * Finds the appearance of the boss that matters now, and works out the damage bonus of the one
 * being fought.
 */
#include "events/competitive/WorldBossActivity.h"

#include <algorithm>

#include "engine/log.h"
#include "events/competitive/zq_ActHeroFishing.h"

namespace game {

Ptr<WorldBossActivity> WorldBossActivity::GetCurrWoldBoss() {
  const auto all = ActivityManage::instance()->GetActivitys<WorldBossActivity>(LimitActivity::ActivityType::WorldBoss);
  const auto current = std::ranges::find_if(all, [](const Ptr<WorldBossActivity>& activity) {
    return activity->MActiveState == ActivityState::WaitActivityOpen ||
           activity->MActiveState == ActivityState::Activiting;
  });
  return current == all.end() ? nullptr : *current;
}

void WorldBossActivity::UpdateLoadingDamage() { NOT_BUILT(); }

// Each level adds a fifth: at DamageUpLv 3 the factor is 1 + 0.2 * 3 = 1.6.
float WorldBossActivity::DamageFactor() {
  return zq_ActHeroFishing::isWorldBoss && CurrActivity ? 1 + 0.2F * static_cast<float>(CurrActivity->DamageUpLv) : 1;
}

}  // namespace game
