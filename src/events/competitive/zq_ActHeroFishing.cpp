/*
 * Ends such a round; the flags are cleared even when no scene manager exists.
 */
#include "events/competitive/zq_ActHeroFishing.h"

#include "ui/window/UISceneManager.h"

namespace game {

void zq_ActHeroFishing::ActHeroRestore() {
  isActHero = isWorldBoss = false;
  if (UISceneManager::Instance) UISceneManager::Instance->sceneType = InGameSceneType::Ordinary;
}

}  // namespace game
