#include "events/competitive/zq_EquipChallenge.h"

#include "ui/window/UISceneManager.h"

namespace game {

void zq_EquipChallenge::ChallengeRestore() {
  m_ChallengeType = EquipChallengeType::Null;
  m_ChallengeDif = EquipChallengeDif::None;
  if (UISceneManager::Instance) UISceneManager::Instance->sceneType = InGameSceneType::Ordinary;
}

}  // namespace game
