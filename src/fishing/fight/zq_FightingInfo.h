// State of one fight: dizziness, combos and the anger that has been gathered.
#pragma once

#include <array>

namespace game {

struct zq_FightingInfo {
  static inline bool m_bDizzy = false;
  static inline int m_nDizzyNum = 0;
  static inline std::array<bool, 9> m_bReelCombo{};
  static inline std::array<float, 9> m_fReelCombo{5, 9, 12, 14, 16, 18, 20, 22, 25};  // turns for each message
  static inline bool m_bShowAnimaPZ = false, m_bAnimaOverTens = false, m_bAvoidBreakLine = false;
  static inline int m_nTensionOverNum = 0;
  static inline std::array<float, 4> m_arrHookPassTime{30, 70, 150, 250};  // seconds for each message
  static inline std::array<bool, 4> m_arrHookPassTimeNum{};
  static inline float m_fTensionFrameAdd = 0;
  static inline float m_fPreStunDMG = 0;  // the anger that shows, on its way to m_fCurStunValue
  static inline float m_fStunMaxDMG = 100, m_fStunMaxDMG_Two = 200;
  static inline float m_fCurAngle = 0;
  static inline float m_fCurStunValue = 0;

  static void Reset();
  static void DizzyCtrl(bool dizzy) { m_bDizzy = dizzy; }
  static void RestorefCurAngle() { m_fCurAngle = 0; }
};

}  // namespace game
