/*
 * Fills the fish's fight values from the table row of the fish on the hook. Each value goes
 * through three steps in order: the test values may overwrite the row, the row is read and
 * adjusted for nature, and the result is copied to its _Original twin. TargetFishing must
 * therefore already have its current fish, and NewNatureBuff its natureParent, when Init runs.
 */
#include "fishing/fight/NewFishData.h"

#include "data/tables/FishTables.h"
#include "fishing/buffs/NewNatureBuff.h"
#include "fishing/round/TargetFishing.h"

namespace game {

REGISTER(NewFishData, Component)

namespace {

// Writes into the row itself, so readers of that row get the test values too. Hit points take
// another way, through TargetFishing.
void TryOut(const NewFishData& test, zq_FishData& row) {
#define TAKE(from, value) row.value = from.value;
  ENGINE_EACH(TAKE, test, m_fMinJumpTime, m_fMaxJumpTime, m_fJumpPercent, m_fStamina, m_iZoomInJumpChance,
              m_iZoomInJumpChanceUp, m_iFightingPattern1, m_iFightingPattern2, m_fCenterOffsetMin, m_fCenterOffsetMax,
              m_fCenterSpeedMin, m_fCenterSpeedMax, m_fMoveOffsetMin, m_fMoveOffsetMax, m_fMoveSpeedMin,
              m_fMoveSpeedMax, m_fMoveStayTimeMin, m_fMoveStayTimeMax, m_fVSAngerSpeed, m_fDefend, m_fRofi, m_fVSCrl,
              m_fVSCrlMultiple, m_fEscape, m_fEscapeRatio, m_fVSLoosenTension, m_fVSDragTension, m_fVSAngerDamage,
              m_fVSAngerPostion, m_fVSDragDamage)
#undef TAKE
  TargetFishing::m_fFishLenRelateHP = test.m_fFishHP;
}

}  // namespace

void NewFishData::Init() {
  newCtrlFishState = NewCtrlFishState::Null;
  const Ptr<zq_FishData> row = TargetFishing::CurFishData();
  if (OpenFishTest) TryOut(*this, *row);
  const NatureParent& nature = *NewNatureBuff::Instance->natureParent;
#define TAKE(value, column)                         \
  value = row->column;                              \
  NewNatureBuff::AssignNature(value, nature.value); \
  value##_Original = value;
  // The twin is copied after the nature adjustment, so a value reset from it keeps that
  // adjustment.
  TAKE(ROfI_Fish, m_fRofi)
  TAKE(Defense_Fish, m_fDefend)
  TAKE(ByCRL_Fish, m_fVSCrl)
  TAKE(ByCRLMultiple_Fish, m_fVSCrlMultiple)
  TAKE(EscapeSpeed_Fish, m_fEscape)
  TAKE(EscapeSpeed_FishRatio, m_fEscapeRatio)
  TAKE(PullTensionSpeed_Fish, m_fVSDragTension)
  TAKE(LoosenTensionSpeed_Fish, m_fVSLoosenTension)
  TAKE(VSAngerSpeed_Fish, m_fVSAngerSpeed)
  TAKE(VSAngerDamage_Fish, m_fVSAngerDamage)
  TAKE(VSAngerPostion_Fish, m_fVSAngerPostion)
#undef TAKE
  VSDragDamage_Fish = VSDragDamage_Fish_Original = row->m_fVSDragDamage;
}

}  // namespace game
