// The fish on the line, the fight with it and the run's streaks. All of it outlives the scene.
#pragma once

#include <string_view>

#include "core/fsm/FSMRule.h"
#include "engine/math.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct zq_FishData;
struct zq_MapFishData;

struct TargetFishing {
  // Why the last fish was lost.
  NESTED_ENUM(LineBreak, None = -1, PullLow, PullHigh, BeyondLineLen, ActHeroHPZero, GiveUp)

  // --- Which fish: from the server's answer to the cast
  static Ptr<zq_FishData> CurFishData();  // the first place's first fish until one has bitten
  static void CurFishData(Ptr<zq_FishData> fish) { m_fishData = std::move(fish); }
  static void SetFishData(std::string_view fishId);
  static Ptr<zq_MapFishData> CurrMapFishData();  // its row of the place; an empty one when there is none
  static void SetMapFishData(Ptr<zq_MapFishData> data) { _currMapFishData = std::move(data); }
  static Color FishNameColor(int grade);
  static inline float m_fFishLen = 1, m_fFishWeight = 0, m_fFishLenRelateHP = 1;
  static inline int m_nFishExp = 0, m_nFishGold = 0, m_nFishScore = 0, m_nFishGrade = 0;
  static inline bool m_bIsDropItem = false;
  static inline bool m_bBig = false, m_bNew = false, m_bBoss = false, m_bSpecial = false, m_bSpecialCamera = false;
  // The first fights of a player follow patterns of their own, in place of the row's. Cumulative percentages.
  static int FightingPattern1();
  static int FightingPattern2();

  // --- The fight. FishInfoRestore puts back what belongs to one hook.
  static void FishInfoRestore();
  static inline DateTime StarTTime;  // of the hook, by the server's clock
  static inline double m_fHP = 0, m_fCurHP = 0;
  static inline float m_fPower = 0, m_fEnergy = 0;
  static inline float m_fVirDist = 0, m_fMaxDist = 0;  // how far away it is, and where the line ends
  static inline float m_fMaxVirDist = 0, m_fVirDist_OnceMax = 0;
  static inline bool m_iVirDist = false;
  static inline float m_fTaoPaoFishArg = 0;  // how eagerly it flees
  static inline float m_fRunAwayDist = 0, m_fCurRunAwayDist = 0, m_fLeftRunAwayDist = 0, m_fRunAwaySpeed = 0;
  static inline float m_fMinJumpTime = 0, m_fMaxJumpTime = 0, m_fJumpPercent = 0, m_nJumpOdds = 0;
  static inline int m_nJumpOddsUp = 0;
  static inline float m_fAfterJumpScale = 1, m_fFishRad = 0;
  static inline float m_fHookBeginTime = 0, m_fHookTotalTime = 0;
  static inline float m_fCurrPersionHP = 100, m_fPersionHP = 100;  // the player's own, against a boss
  static inline float m_fFishingDamage = 0;
  static inline FSMRule FishState = FSMRule::NullRule;  // the present cycle of the fight
  static inline bool IsCriticalStrike = false, isFreeAngerSkill = false;
  static inline DateTime Time_AngerTip;  // when the lesson asked for the anger skill, by the server's clock

  // Frames fought and with the reel held, and how often what happened; from the hook on.
  static inline int m_iFightTime = 0, m_iPressTime = 0, m_iJumpTime = 0, m_iDragTime = 0, m_iAngerPosTime = 0,
                    m_iComboTime = 0, m_iAngerUseTime = 0, m_iCRLTime = 0;
  static inline bool m_bFightPlaySound = false;
  static inline bool m_bFightTime = true, m_bSkilShakeEnd = true, m_bJump = true, m_bJumpShowTime = true,
                     m_bPump = true, m_bMoveRight = true;
  static inline bool m_bBeginJump = false, m_bBossBeginJump = false, m_bBossJumpFailCtrl = false;
  static bool OpensWithJump() { return m_bBossBeginJump || m_bBeginJump; }  // and the round waits for its end
  static inline bool m_bAllowFishJump = true, m_bIsAqua = true;
  static inline bool m_bCameraShootTime = true, m_bCameraRetake = true, m_bCameraShootOnce = true;

  // --- How it ended, and the run so far
  static inline LineBreak m_lastLineBreakWhy = LineBreak::None;
  static inline int m_iRetrynum = 0, m_iProtectnum = 0;  // revives and protections of this fish
  static inline int Index_Fail = 0;
  static inline int Index_LowPower = 0, Index_HighPower = 0, Index_LineBreak = 0;  // in a row, 2 at most
  static inline int Index_winCount = 0;                                            // in a row; below 0 they were lost
  static inline int Index_FishGradeSFail = 0;
  static inline int Index_QuestCatchFish = 0;  // casts that the quest's fish has let pass
  static inline int Index_AnimUpgrade = 0;     // how often the hint at an upgrade has played; it stops at some time
  static inline bool Bool_RaceLineBreak = false;

 private:
  static inline Ptr<zq_FishData> m_fishData;
  static inline Ptr<zq_MapFishData> _currMapFishData;
};

}  // namespace game
