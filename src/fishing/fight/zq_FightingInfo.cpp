/*
 * Puts the shared state of a fight back to its start; m_fCurStunValue and the thresholds stay as
 * they are.
 */
#include "fishing/fight/zq_FightingInfo.h"

namespace game {

void zq_FightingInfo::Reset() {
  m_nTensionOverNum = m_nDizzyNum = 0;
  m_fTensionFrameAdd = m_fCurAngle = m_fPreStunDMG = 0;
  m_bShowAnimaPZ = m_bAvoidBreakLine = false;
  m_bAnimaOverTens = true;
  m_bDizzy = false;
  m_arrHookPassTimeNum.fill(false);
  m_bReelCombo.fill(false);
}

}  // namespace game
