/*
 * Answers whether a skill's condition holds right now, from the flags kept in SkillManager, the
 * age of the fight and the state of the fish. Holds does the work, and GetAction reaches it by
 * name. The flags stay as they are until the matching Un call takes them back.
 */
#include "fishing/buffs/SkillManager.h"

#include "engine/time.h"
#include "fishing/fight/FightingProcData.h"
#include "fishing/fish/GameFishStateCtrl.h"
#include "fishing/round/TargetFishing.h"

namespace game {

namespace {

using Fish = TargetFishing;

// Without a state controller the fish is in no cycle, and the answer is false.
bool IsInCycle(FSMRule cycle) {
  return GameFishStateCtrl::Instance && GameFishStateCtrl::Instance->GetCtrl_R() == cycle;
}

double HpAt(float share) { return Fish::m_fHP * double{share}; }

}  // namespace

bool SkillManager::IsCRLNumComplete() {
  if (CRLTimer > 0) {
    CRLTimer -= Time::delta();
    // Counts the calls that see the flag, so one hit whose flag stays up for four calls is enough
    // for CRLLimitNum.
    if (isCRL) ++CRLNum;
  } else {
    if (CRLNum >= CRLLimitNum) CRLNumComplete();
    CRLNum = 0;
    CRLTimer = CRLTimerOriginal;
  }
  return isCRLNumComplete;
}

void SkillManager::UnCRLNumComplete() {
  // Counts 10 down to 0 over ten calls. The eleventh reaches -1, clears the result and refills the
  // counter.
  if (--RestoreTimer >= 0) return;
  RestoreTimer = RestoreTimer_Original;
  isCRLNumComplete = false;
}

bool SkillManager::Holds(ESkillManager condition) {
  const int age = Fish::m_iFightTime;
  switch (condition) {
    case ESkillManager::DontHave:
      return false;
    case ESkillManager::Combo:
      return IsCombo();
    case ESkillManager::UseDrag:
      return IsDrag();
    case ESkillManager::FishAnger:
      return IsInCycle(FSMRule::Fighting3StepCycle_R);
    case ESkillManager::FishNormal:
      return IsInCycle(FSMRule::Fighting1StepCycle_R);
    case ESkillManager::UseSkill:
      return IsSkill();
    case ESkillManager::UseCount_1:
      return IsSkillCount() < 1;
    case ESkillManager::CRL:
      return IsCRL();
    case ESkillManager::FishHpMoreTop:
      return Fish::m_fCurHP >= HpAt(0.85F);
    case ESkillManager::FishHpDottom:
      return Fish::m_fCurHP <= HpAt(0.5F);
    case ESkillManager::FishHpMoreDottom:
      return Fish::m_fCurHP <= HpAt(0.05F);
    case ESkillManager::Counter:
      return IsCounter();
    case ESkillManager::CRLByFixedTime:
      // This question moves a timer and a counter on: asked twice in a frame, it would halve the
      // window and count hits double.
      return IsCRLNumComplete();
    case ESkillManager::FightBegin:
      return age < 3;
    case ESkillManager::FightBegin3Second:
      return age < 181;
    case ESkillManager::FightBegin1Second:
      // The limits decide, not the names: this one holds up to 300, FightBegin3Second only up to
      // 180.
      return age <= 300;
    case ESkillManager::TimeBeginToEnd:
      return age >= 900 && age < 1801;
    case ESkillManager::TimeFrame:
      return age == 900;
    case ESkillManager::OnceHPPercent:
      return FightingProcData::fDamage_TOSKILL >= HpAt(0.01F) || FightingProcData::fSkillOrDragDamage >= HpAt(0.01F);
    case ESkillManager::LineWarning:
      // With a greatest distance of 100 it holds beyond 80.
      return (Fish::m_fMaxDist - Fish::m_fVirDist) / Fish::m_fMaxDist < 0.2F;
    case ESkillManager::DistBottom:
      return Fish::m_fVirDist > 80.5F && Fish::m_fVirDist < 80.6;
  }
  return false;
}

bool SkillManager::GetAction(std::string_view condition) {
  // An unknown name counts as DontHave, which doesn't hold.
  return Holds(EnumFrom<ESkillManager>(condition).value_or(ESkillManager::DontHave));
}

void SkillManager::RestoreOnceHPPercent() { FightingProcData::fSkillOrDragDamage = 0; }
void SkillManager::RestoreDamage() { FightingProcData::fDamage_TOSKILL = 0; }

}  // namespace game
