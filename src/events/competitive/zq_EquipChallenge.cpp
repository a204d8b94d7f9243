/*
 * Keeps the current equipment challenge in static fields for the round, and clears them again
 * together with the scene type.
 */
#include "events/competitive/zq_EquipChallenge.h"

#include "data/tables/WorldTables.h"
#include "events/competitive/Contests.h"
#include "ui/window/UISceneManager.h"

namespace game {

void zq_EquipChallenge::Begin(const Ptr<zq_EquipChallengeData>& row) {
  // The state changes only inside the callback, which holds its own reference to the row. Until it
  // runs, the earlier state stays.
  Contests::Begin(row->MapIndex, [row] {
    m_ChallengeType = static_cast<EquipChallengeType>(row->ChallengeType);
    m_ChallengeDif = static_cast<EquipChallengeDif>(row->DifficultyType);
    challengeDate = row;
    UISceneManager::Instance->sceneType = InGameSceneType::EquipChallenge;
  });
}

void zq_EquipChallenge::ChallengeRestore() {
  challengeDate = {};
  m_ChallengeType = EquipChallengeType::Null;
  m_ChallengeDif = EquipChallengeDif::None;
  if (UISceneManager::Instance) UISceneManager::Instance->sceneType = InGameSceneType::Ordinary;
}

}  // namespace game
