// Marks of the round that several controllers share, and what the last cast brought.
#pragma once

#include "engine/fields.h"

namespace game {
using namespace engine;

ENUM(GAME_MODE, Normal, Other)

struct InGameInfoS {
  static inline GAME_MODE m_eGameMode = GAME_MODE::Normal;
  static inline bool m_bUseDargOk = false;   // the fish's jerk was answered
  static inline bool m_bInDragTime = false;  // it can be answered now
  static inline bool m_bUseStunOk = false;   // the anger skill was used

  static void SetGameModeNew(int nGameMode) {
    if (nGameMode == 1) m_eGameMode = GAME_MODE::Other;
    if (nGameMode == 0 || nGameMode == 2) m_eGameMode = GAME_MODE::Normal;
  }
  static bool IsNormalModeNew() { return m_eGameMode == GAME_MODE::Normal; }
};

struct zq_CastingResultData {
  static inline bool bSuccess = false;            // the camera may follow the lure
  static inline float fAdjustWeightAddition = 0;  // by the power meter
};

}  // namespace game
