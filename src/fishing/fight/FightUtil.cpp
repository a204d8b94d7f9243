/*
 * Runs the tug between player and fish. SetTargetFishFighting first blends gear, player and fish
 * into a few factors; after that UpdatePull moves the tension, UpdateFishDist the distance and
 * ChangeFishHp the hit points, from the degrees that the reel has turned. What a turn does depends
 * on the fish's current cycle, and lessons and buffs can hold single values still. The state lies
 * in the static fields of zq_EquipInfo, TargetFishing and zq_FightingInfo, so the gear's values
 * have to be set before.
 */
#include "fishing/fight/FightUtil.h"

#include <algorithm>
#include <cmath>

#include "core/util/zq_MathUtil.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "engine/math.h"
#include "engine/time.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/buffs/BuffProcessor.h"
#include "fishing/buffs/SkillManager.h"
#include "fishing/fight/FightingProcData.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fight/NewPersonData.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "fishing/fight/Sub_DamageFloat.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/zq_FishDefData.h"
#include "fishing/round/zq_SpecialData.h"
#include "platform/VibratorCtrl.h"
#include "scene/day/SceneEnvCtrl.h"
#include "tutorial/TutNew_Tension.h"
#include "tutorial/Tut_Switch.h"

namespace game {

using enum FSMRule;

namespace {

using Set = zq_EquipInfo;
using Fish = TargetFishing;

constexpr float kSlack = 0.001F;  // tension falls towards it and counts as none below

float& Distance() { return Fish::m_fVirDist; }
bool HoldsTheFish() { return Tut_Switch::sm_bTutHP || Tut_Switch::sm_bTutDistance; }  // lessons on both bars
// Also while a lesson asks the player to fire his anger: he has to read that first.
bool HoldsTheTension() {
  const bool isAsked = Tut_Switch::sm_bTutTension || Tut_Switch::sm_bTutorialAnger;
  return HoldsTheFish() || (isAsked && GameReelUICtrl::Instance && GameReelUICtrl::Instance->bReelJerkUpOpen);
}
// The exact comparison with 0 works because ChangeFishHp and ReduceFishHp lift a negative rest to
// 0.
bool IsAtItsEnd() { return Fish::m_fCurHP == 0 || Distance() <= zq_FishDefData::fFishDizzyDist; }

// Keeps three decimals: 1.23456 becomes 1.235.
float Rounded(double damage) { return static_cast<float>(std::nearbyint(damage * 1000) / 1000); }

// How much more tension a frame of reeling brings.
float TensionGain(float turns) {
  const float power = Set::m_fPower, pull = zq_FishDefData::fReelTensConst(Fish::FishState);
  // The fish's share grows with time, the player's with the turns, so frame length matters only
  // here.
  const float byFish = Fish::m_fPower * pull * Time::delta();
  switch (Fish::FishState) {
    case Fighting1StepCycle_R: {
      // A calm fish hardly tightens a line that is nearly at its end. Where a lesson warns of that, it has to break.
      if (Tut_Switch::sm_bTutTension && Set::m_fCurTensRate > TutNew_Tension::Tight) return power * turns + byFish;
      // Slides from most on a slack line to least on a full one. Were they 1 and 0.2, half tension
      // would give 0.6.
      constexpr float most = zq_EquipData::F1MaxTensConst, least = zq_EquipData::F1MinTensConst;
      return turns * power * (most + Set::m_fCurTensRate * (least - most)) + byFish;
    }
    case Fighting2StepCycle_R:
    case Fighting3StepCycle_R:
    case RunAwayCycle_R:
    case DirectionalJumpCycle_R:
      return power * turns + byFish;
    case StunCycle_R:
      return power * zq_EquipData::fGroggyMinTensConst * pull * turns;
    case JerkingFail1Cycle_R:
      // A share of the whole tension for each turn, whatever the power of player or fish.
      return Set::m_fTensCount * Fish::CurFishData()->m_fJerkingFail_1_Tension * turns;
    case JerkingFail2Cycle_R:
      return Set::m_fTensCount * Fish::CurFishData()->m_fJerkingFail_2_Tension * turns;
    default:
      return 0;
  }
}

// m_fTensCount must not be 0 here; SetEquipInfo provides it.
void SetRate() { Set::m_fCurTensRate = Set::m_fCurTensCalc / Set::m_fTensCount; }

void TakeUpNear(float turns) {
  const FSMRule cycle = Fish::FishState;
  if (cycle == DizzyCycle_R || cycle == StunCycle_R) {
    // A fixed step for each call, however fast the reel turns.
    Distance() -= 0.1F;
  } else if (cycle != RunAwayCycle_R && cycle >= Fighting1StepCycle_R && cycle <= DirectionalJumpCycle_R) {
    // The range check relies on the order of FSMRule: a cycle inserted between the two ends would
    // be reeled in as well.
    Distance() -=
        Tut_Switch::sm_bTutDistance
            ? 0.1F
            : turns * Set::m_fReelDist * zq_FishDefData::fRealZoneReelingDistConst(cycle) * FightUtil::VSdist_TAKEUP;
  }
}

void TakeUpFar(float step, float weight) {
  const FSMRule cycle = Fish::FishState;
  const bool isSlow = cycle == Fighting1StepCycle_R || cycle == StunCycle_R;
  if (cycle == DizzyCycle_R) {
    // Takes a part of what is left: from 50, a frame of 0.02 seconds leads to 49. The limit of 1
    // keeps a very long frame from going past zero.
    Distance() -= Distance() * std::min(Time::delta(), 1.0F);
  } else if (isSlow || cycle == Fighting2StepCycle_R || cycle == Fighting3StepCycle_R ||
             cycle == DirectionalJumpCycle_R) {
    if (Tut_Switch::sm_bTutHP) {
      // The lesson on hit points slows the approach to 0.6 of a step. Once the fish is at its end,
      // a full step is added in the same call.
      Distance() -= 0.6F * step * weight;
      if (IsAtItsEnd()) Distance() -= step * weight;
    } else if (Tut_Switch::sm_bTutDistance) {
      Distance() -= 2 * step * weight;
    } else {
      // The weight counts only for a calm or stunned fish.
      Distance() -= isSlow ? step * weight : step;
    }
  }
}

void AddPowerOfTheHour() {
  const Ref<SceneEnvCtrl>& clock = SceneEnvCtrl::Instance;
  const DayState state = clock ? clock->m_eCurrDayState : DayState::dayNull;
  const float bonus = state == DayState::baitian    ? Set::m_fPower_Light
                      : state == DayState::bangwan  ? Set::m_fPower_NightFall
                      : state == DayState::wanshang ? Set::m_fPower_Night
                                                    : 0;
  // Starts from the original power, so that calling it in each frame doesn't pile the bonus up.
  if (bonus > 0) Set::m_fPower = Set::m_fPower_Original + bonus;
}

float Defense(float turns) {
  const float defense = NewFishData::Instance->Defense_Fish * turns;
  if (!HoldsTheFish() || IsAtItsEnd()) return defense;
  // Without any turn this is below zero. UpdateDamage subtracts it, so in the lesson on hit points
  // the fish weakens even when nobody reels.
  return defense - (Tut_Switch::sm_bTutHP ? 0.1F : 0.03F);
}

}  // namespace

float FightUtil::SetRotCricle(float degrees) { return RotCircle = degrees * zq_MathUtil::m_fInv360; }

// A world boss keeps at least 1 hit point, so the callers' step to 0 can't finish it.
void FightUtil::fCurHp(double value) { Fish::m_fCurHP = zq_ActHeroFishing::isWorldBoss ? std::max(value, 1.0) : value; }

void FightUtil::SetTargetFishFighting() {
  const NewPersonData& player = *NewPersonData::Instance;
  const NewFishData& fish = *NewFishData::Instance;
  Set::m_fInvReelDist = Fish::m_fTaoPaoFishArg * Set::m_fTaoPaoArg * Fish::m_fRunAwayDist;
  Set::m_fReelDist = Set::m_fShouXianArg * Fish::m_fLeftRunAwayDist;
  Set::m_fCurTensCalc = Set::m_fTensCount * 0.5F;
  SetRate();
  // ROfI_Fish divides and so must not be 0. With 0.5 from the gear, 1 from the player and 1.5 for
  // the fish, the factor is 1.
  VSROfI = (Set::m_fRofi + player.ROfI_Person) / fish.ROfI_Fish;
  PVECRL = (player.CRL_Person + Set::m_fCrl) * fish.ByCRL_Fish;
  PVECRLMultiple = fish.ByCRLMultiple_Fish + Set::m_fCrlmultiple + player.CRLMultiple_Person + Set::m_fCrlMulAdd;

  // A negative factor would turn a movement round, for instance make a released line tighten, so
  // it becomes 0.
  const auto speed = [](float value) { return value > 0 ? value : 0; };
  // Added to both speeds below: a bonus makes tension rise faster under reeling and also fall
  // faster on release.
  const float own = player.DragTensionSpeed_Person + Set::m_fDragTensionSpeed;
  VSTensionSpeed_loosen =
      speed(fish.LoosenTensionSpeed_Fish * Set::m_fRodPutTensionSpeed * Set::m_fReelPutTensionSpeed + own);
  VSTensionSpeed_Press =
      speed(fish.PullTensionSpeed_Fish * Set::m_fRodDragTensionSpeed * Set::m_fReelDragTensionSpeed + own);
  VSdist_TAKEUP =
      speed((player.TakeUpSpeed_Person + Set::m_fTakeUpspeed + Set::m_fReelTakeUpSpeed) * fish.EscapeSpeed_FishRatio);
  VSdist_ESCAPE = speed(fish.EscapeSpeed_Fish *
                        (player.TakeUpSpeed_PersonRatio + Set::m_fTakeUpSpeedRatio + Set::m_fAddTakeUpSpeedRatio));
}

void FightUtil::UpdatePull(float degrees) {
  using Fight = zq_FightingInfo;
  if (degrees != 0) {
    UpdateReelTen(degrees);
    VibratorCtrl::VibrateWithTension();
  } else {
    UpdateReleTen();
  }
  const Ref<ISubCtrl_Tension> bar = InGameUICtrlS::GetCtrl_Tension();
  tensionnum = Set::m_fCurTensCalc / Set::m_fTensCount;
  if (tensionnum < zq_InGameData::fPowerZoneRatio) {
    if (bar) bar->JudgeEnd_TensionEffect();
    Fight::m_bShowAnimaPZ = false;
    if (Set::m_fCurTensCalc < kSlack) {
      Set::m_fCurTensRate = Set::m_fOverTensTime = Set::m_fCurTensCalc = 0;
      return;
    }
  } else {
    if (!Fight::m_bShowAnimaPZ) {
      constexpr float gently = 0.13F;
      // A gain of 10 on a limit of 100 is gentle and sets the flag that ends this check. After a
      // bigger jump the flag stays down, so the next frame in the zone checks again and starts the
      // effect again.
      if (Fight::m_fTensionFrameAdd / Set::m_fTensCount < gently) {
        Fight::m_bAvoidBreakLine = Fight::m_bShowAnimaPZ = true;
      }
      Fight::m_bAnimaOverTens = true;
    }
    if (Fight::m_bAnimaOverTens) {
      Fight::m_bAnimaOverTens = false;
      if (bar) bar->JudgeBegin_TensionEffect();
    }
    // As the tension is cut back to the limit, only a frame that pushes beyond it again adds time.
    // At 100 of 100, a gain of 2 counts, while a gain of 0 falls through and sets the time back to
    // 0.
    if (Set::m_fCurTensCalc > Set::m_fTensCount) {
      Set::m_fOverTensTime += Time::delta();
      Set::m_fCurTensCalc = Set::m_fTensCount;
      Set::m_fCurTensRate = 1;
      return;
    }
  }
  Set::m_fOverTensTime = 0;
  SetRate();
}

void FightUtil::UpdateReelTen(float degrees) {
  if (Fish::FishState == DizzyCycle_R) return;
  const bool isHeld = BuffProcessor::TensionConstant || BuffProcessor::TensionCantUp;
  const float gain = isHeld ? 0 : TensionGain(SetRotCricle(degrees)) * VSTensionSpeed_Press;
  // A lesson no longer holds the tension once the fish has no hit points left or m_bUseStunOk is
  // set.
  if (!HoldsTheTension() || Fish::m_fCurHP <= 0 || InGameInfoS::m_bUseStunOk) Set::m_fCurTensCalc += gain;
  SetRate();
  zq_FightingInfo::m_fTensionFrameAdd = gain;
}

void FightUtil::UpdateReleTen() {
  if (Fish::FishState == DizzyCycle_R || HoldsTheTension()) return;
  if (BuffProcessor::TensionConstant || BuffProcessor::TensionCantDown) return;
  // Closes a part of the gap: at 100, with a speed of 5 and 0.02 seconds, about a tenth goes. The
  // limit of 1 prevents overshooting.
  Set::m_fCurTensCalc += (kSlack - Set::m_fCurTensCalc) * std::min(Time::delta() * VSTensionSpeed_loosen, 1.0F);
}

void FightUtil::UpdateFishDist(float degrees, float weight) {
  // No turn and a backward turn both let the fish take line.
  if (degrees > 0) {
    UpdateReelDist(degrees, weight);
  } else {
    UpdateReleDist();
  }
  Fish::m_fMaxVirDist = std::max(Fish::m_fMaxVirDist, Distance());
}

void FightUtil::UpdateReelDist(float degrees, float weight) {
  const FSMRule cycle = Fish::FishState;
  const float turns = SetRotCricle(degrees);
  const float step = turns * Set::m_fReelDist * zq_FishDefData::fReelingDistConst(cycle) * VSdist_TAKEUP;
  const bool isNear = Distance() < zq_FishDefData::fFishDizzyDist;
  if (Fish::m_bJump) {
    // A jumping fish can be drawn in only in these three cycles.
    if (cycle != DizzyCycle_R && cycle != StunCycle_R && cycle != DirectionalJumpCycle_R) return;
    Distance() =
        Distance() > zq_FishDefData::fFishDizzyDist ? Distance() - step * weight : zq_FishDefData::fFishDizzyDist;
  } else if (isNear) {
    TakeUpNear(turns);
  } else {
    TakeUpFar(step, weight);
  }
}

void FightUtil::UpdateReleDist() {
  const FSMRule cycle = Fish::FishState;
  if (Distance() < zq_FishDefData::fFishDizzyDist) {
    if (cycle != DizzyCycle_R) {
      // Close in, the fish flees as in its calm cycle, whatever its real one, and VSdist_ESCAPE
      // doesn't count.
      Distance() += Set::m_fInvReelDist * zq_FishDefData::fReleDistConst(Fighting1StepCycle_R) * Time::delta();
    } else if (Fish::m_fCurHP > 0) {
      Distance() += 6 * Time::delta();
    }
  } else if (!HoldsTheFish() && cycle != JerkingFail1Cycle_R && cycle != JerkingFail2Cycle_R) {
    Distance() += Set::m_fInvReelDist * zq_FishDefData::fReleDistConst(cycle) * VSdist_ESCAPE * Time::delta();
  }
}

float FightUtil::UpdateDamage(float degrees) {
  AddPowerOfTheHour();
  const float turns = SetRotCricle(degrees);
  // By the last frame's defence.
  float damage = Set::m_fPower * zq_SpecialData::fDamageConst * turns - fishDefense;
  // A factor of 0 or less leaves the damage unscaled.
  if (VSROfI > 0) damage *= VSROfI;
  fishDefense = Defense(turns);
  if (PVECRL > 0 && PVECRLMultiple > 0) {
    ran = Random::Value();
    // Drawn anew in each call: a chance of 0.08 strikes in about 8 of 100.
    if (ran < PVECRL) {
      FightingProcData::isCRL = true;
      ++Fish::m_iCRLTime;
      // Raises the flag on which the conditions CRL and CRLByFixedTime depend.
      SkillManager::CRL();
      damage *= PVECRLMultiple;
    }
  }
  // Defence above the power would give a negative value and heal the fish, so it ends at 0.
  fequipDamage = Tut_Switch::sm_bTutDistance || !(damage > 0) ? 0 : damage;
  return fequipDamage;
}

void FightUtil::ChangeFishHp(float degrees) {
  fCurHP = fCurHp();
  fCurHp(fCurHP - Rounded(UpdateDamage(degrees) * WorldBossActivity::DamageFactor()));
  // Counted before the rest is lifted to 0, so excess damage is included: 8 against 5 hit points
  // adds 8.
  FightingProcData::fDamage += fCurHP - fCurHp();
  if (fCurHp() < 0) fCurHp(0);
}

void FightUtil::ReduceFishHp(float damage) {
  constexpr float shown = 240;  // points on the screen for each hit point
  damage = damage > 0 ? damage : 0;
  // Kept for the condition OnceHPPercent, before the boss factor and until RestoreOnceHPPercent
  // clears it.
  FightingProcData::fSkillOrDragDamage = damage;
  const float factor = WorldBossActivity::DamageFactor();
  fCurHp(fCurHp() - Rounded(damage * factor));
  if (SubCtrl_HpSDamage::Instance) SubCtrl_HpSDamage::Instance->HPValueTo();
  if (Sub_DamageFloat::Instance) {
    // The number shown varies by 5 per cent either way: a damage of 10 at factor 1 appears as 2280
    // to 2520, while exactly 10 is taken off.
    Sub_DamageFloat::Instance->DamageSkillRunning(Math::Round(damage * shown * Random::Range(0.95F, 1.05F) * factor));
  }
  if (fCurHp() < 0) fCurHp(0);
}

void FightUtil::RefeshStunDGM() { Set::GetCurEquip()->GetStunDGM(); }

}  // namespace game
