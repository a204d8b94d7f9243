// The fish on the line and the fight with it.
#pragma once

#include "engine/values.h"

namespace game {
using namespace engine;

struct zq_FishData;

struct TargetFishing {
  static inline Ptr<zq_FishData> CurFishData;  // none while no fish is on the line
  static inline DateTime StarTTime;            // of the hook, by the server's clock
  // Frames fought and with the reel held, and how often what happened; from the hook on.
  static inline int m_iFightTime = 0, m_iPressTime = 0, m_iJumpTime = 0, m_iDragTime = 0, m_iAngerPosTime = 0,
                    m_iComboTime = 0, m_iAngerUseTime = 0, m_iCRLTime = 0;
  static inline int Index_AnimUpgrade = 0;  // how often the hint at an upgrade has played; it stops at some time
  static inline int m_iRetrynum = 0, m_iProtectnum = 0;  // revives and protections of this fish
};

}  // namespace game
