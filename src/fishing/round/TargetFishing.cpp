/*
 * Keeps the fish on the line and the fight's values as static state, shared by the round's
 * controllers. SetFishData picks the fish and derives how eagerly it flees; FishInfoRestore clears
 * what belongs to one hook.
 */
#include "fishing/round/TargetFishing.h"

#include "core/Debugger.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/place/ScenePlace.h"

namespace game {

namespace {

constexpr const char* kFirstFish = "Fish_01_01_01";

// The sixth and seventh fish of a player fight in the mildest way.
bool FightsMildly() {
  const int caught = zq_UserInfo::UserData()->m_nCatchCnt;
  return caught == 5 || caught == 6;
}

}  // namespace

Ptr<zq_FishData> TargetFishing::CurFishData() {
  // The default is stored, so later calls return the same fish. It stays null if the table has no
  // such row.
  if (!m_fishData) m_fishData = zq_GameData::GetFish(kFirstFish);
  return m_fishData;
}

void TargetFishing::SetFishData(std::string_view fishId) {
  const Ptr<zq_FishData> fish = zq_GameData::GetFish(fishId);
  if (fish) {
    m_fishData = fish;
  } else {
    // An unknown id keeps the former fish, and the flight factor is still worked out from that
    // one.
    Debugger::LogError("No fish " + std::string(fishId));
  }
  const Ptr<zq_FishData> current = CurFishData();
  if (!current) return;
  const bool isFirstOfSecondPlace =
      ScenePlace::LastEnterStageIdx == 2 && zq_UserInfo::UserData()->CatchCntSTwo_EqualCtrl(1);
  // A row value of 10 becomes 7 in the eased case.
  m_fTaoPaoFishArg = current->m_fFleeDistFactor * (isFirstOfSecondPlace ? 0.7F : 1);
}

Ptr<zq_MapFishData> TargetFishing::CurrMapFishData() {
  // The empty row is new on each call and isn't kept, so anything written to it is lost.
  return _currMapFishData ? _currMapFishData : Ptr<zq_MapFishData>::New();
}

Color TargetFishing::FishNameColor(int) { return White; }

// As cumulative shares, 90 and 100 mean 90 percent for the first pattern and 10 for the second.
int TargetFishing::FightingPattern1() { return FightsMildly() ? 90 : CurFishData()->m_iFightingPattern1; }
int TargetFishing::FightingPattern2() { return FightsMildly() ? 100 : CurFishData()->m_iFightingPattern2; }

void TargetFishing::FishInfoRestore() {
  m_iFightTime = m_iPressTime = m_iJumpTime = m_iDragTime = 0;
  m_iAngerPosTime = m_iComboTime = m_iAngerUseTime = m_iCRLTime = 0;
  // Several of these flags start out true in the header, so the first hook differs from the
  // program's start. Health, streaks and m_iRetrynum are left alone.
  m_bIsAqua = m_bJump = m_bJumpShowTime = m_bPump = m_bSkilShakeEnd = m_iVirDist = false;
  m_bCameraShootTime = m_bCameraRetake = m_bCameraShootOnce = m_bFightPlaySound = false;
  m_fVirDist = m_fMaxVirDist = m_fMaxDist = m_fFishingDamage = 0;
  m_lastLineBreakWhy = LineBreak::None;
}

}  // namespace game
