// The equipment challenge that is being fished.
#pragma once

#include "engine/fields.h"

namespace game {

ENUM(EquipChallengeDif, None, Novice, Amateur, Expert, Master)

struct zq_EquipChallenge {
  static inline int m_ChallengeType = 0;
  static inline EquipChallengeDif m_ChallengeDif = EquipChallengeDif::None;
};

}  // namespace game
