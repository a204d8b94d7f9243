// The equipment challenge that is being fished.
#pragma once

#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

ENUM(EquipChallengeType, Null, Ocean, Lake, River)
ENUM(EquipChallengeDif, None, Novice, Amateur, Expert, Master)

struct zq_EquipChallengeData;

struct zq_EquipChallenge {
  static inline EquipChallengeType m_ChallengeType = EquipChallengeType::Null;
  static inline EquipChallengeDif m_ChallengeDif = EquipChallengeDif::None;
  static inline Ptr<zq_EquipChallengeData> challengeDate;    // its row, or none
  static void Begin(const Ptr<zq_EquipChallengeData>& row);  // to the water for it
  static void ChallengeRestore();                            // back to ordinary rounds
};

}  // namespace game
