// The equipment challenge that is being fished.
#pragma once

#include "engine/fields.h"

namespace game {

ENUM(EquipChallengeType, Null, Ocean, Lake, River)
ENUM(EquipChallengeDif, None, Novice, Amateur, Expert, Master)

struct zq_EquipChallenge {
  static inline EquipChallengeType m_ChallengeType = EquipChallengeType::Null;
  static inline EquipChallengeDif m_ChallengeDif = EquipChallengeDif::None;
  static void ChallengeRestore();  // back to ordinary rounds
};

}  // namespace game
