// The gauge of anger: it fills in the power zone, and a full one can be fired at the fish.
#include <algorithm>

#include "core/ToolTime.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/buffs/BuffProcessor.h"
#include "fishing/buffs/SkillManager.h"
#include "fishing/fight/FightUtil.h"
#include "fishing/fight/NewPersonData.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "fishing/fight/tension/TensionBar.h"
#include "fishing/fish/GameActHeroFishCtrl.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/fish/GameFishStateCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "fishing/round/scene/ParticleEffManagerS.h"
#include "platform/VibratorCtrl.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"

namespace game {

using Fight = zq_FightingInfo;
using Sound = INGAME_EFFECT_SOUND;
using enum POWER_STATE;

namespace {

// Anger a second: as it fills, falls, and is used up.
constexpr float kUp = 75, kDown = 25, kDrain = 50;

bool IsLost() { return GameMainCtrl::Instance->GetCtrl_R() == FSMRule::GameDefeat_R; }
// Starting and stopping the sound of a full gauge both ask this, so a round that never starts it
// doesn't try to stop it either.
bool HasPowerSound() { return !zq_ActHeroFishing::isWorldBoss && !zq_UserInfo::BoolAorBDragAnger(); }
void Prompt(bool show) { GameReelUICtrl::Instance->Show(MAIN_PANEL_CTRL::StunDir, show); }

// On and off have to reach the same view, so the choice between the fight view and the effects
// layer is made here for both.
void SpeedFlash(bool on) {
  if (!zq_UserInfo::BoolAorBDragAnger()) {
    if (const auto fight = InGameUICtrlS::InGameFighting()) fight->Action_SkillSpeedUp(on);
  } else if (const auto effects = InGameUICtrlS::GetCtrl_SomeEffect()) {
    effects->Action_SkillSpeedUp(on);
  }
}

// Null while there is no core controller, so callers test the result before they use it.
Ref<ParticleEffManagerS> Effects() {
  const auto core = FSMManager::GetGameCoreCtrl();
  return core ? core->m_ParticleCtrl : nullptr;
}

}  // namespace

// Changes only the true amount, m_fCurStunValue; the steps of the gauge then move the shown one,
// m_fPreStunDMG, towards it. Nothing is taken in while a second full gauge waits, the skill starts
// or it drains, so the drain can't be topped up. Without DoubleAnger the amount stops at one
// gauge: with a limit of 100, a gain of 10 at 95 gives 100.
void TensionBar::DizzyDamage(float fDamage) {
  if (m_ePowerState >= Idle && m_ePowerState != FullTwo && m_ePowerState != FireOn && m_ePowerState != Enable) {
    Fight::m_fCurStunValue += fDamage;
    if (!BuffProcessor::DoubleAnger) Fight::m_fCurStunValue = std::min(Fight::m_fCurStunValue, Fight::m_fStunMaxDMG);
  }
  // A negative fDamage lowers the anger, but the floor of zero holds in every state.
  Fight::m_fCurStunValue = std::max(Fight::m_fCurStunValue, 0.0F);
}

void TensionBar::StepPower() {
  using Step = void (TensionBar::*)();
  // The state's number is the index, so the order here must follow the values of POWER_STATE. A
  // value past the end makes at() throw.
  constexpr std::array<Step, 9> steps{
      &TensionBar::DoStun_Nil,    &TensionBar::DoStun_Increase,      &TensionBar::DoStun_Decrease,
      &TensionBar::DoStun_Full,   &TensionBar::DoStun_WaitForUnLock, &TensionBar::DoStun_FullTwo,
      &TensionBar::DoStun_FireOn, &TensionBar::DoStun_Enable,        &TensionBar::DoStun_End};
  (this->*steps.at(static_cast<std::size_t>(+m_ePowerState)))();
}

void TensionBar::DoStun_Nil() {
  // At rest both amounts are equal. A gain is left for DoStun_Increase to show bit by bit, while a
  // loss goes on the bar at once and only m_fPreStunDMG lags behind.
  if (Fight::m_fPreStunDMG < Fight::m_fCurStunValue) m_ePowerState = Increase;
  if (Fight::m_fPreStunDMG > Fight::m_fCurStunValue) {
    ShowAnger(Fight::m_fCurStunValue);
    m_ePowerState = Decrease;
  }
}

void TensionBar::DoStun_Increase() {
  ShowGauges();
  float& shown = Fight::m_fPreStunDMG;
  shown = Fight::m_bDizzy ? Fight::m_fStunMaxDMG : shown + kUp * Time::delta();
  // The limit is tested before the overshoot, so a step past both counts as full and lifts the
  // true amount too. With 99 shown, 99.5 true and a limit of 100, a frame of 0.02 s gives 100.5,
  // and both become 100.
  if (shown >= Fight::m_fStunMaxDMG) {
    shown = Fight::m_fCurStunValue = Fight::m_fStunMaxDMG;
    m_ePowerState = Full;
    if (Tut_Switch::sm_bTutTension && !zq_ActHeroFishing::isWorldBoss) {
      TargetFishing::Time_AngerTip = ToolTime::SerTimeNewest;
      TargetFishing::isFreeAngerSkill = true;
    }
    AngerTensionLightCtrl(true);
  } else if (shown > Fight::m_fCurStunValue) {
    // With 39 shown and 40 true, the same frame gives 40.5; this puts it back to 40 and the gauge
    // rests.
    DropAnger();
    m_ePowerState = Idle;
  }
  ShowAnger(shown);
}

// The bar already shows the lower amount, so this works as a delay before new anger is seen to
// grow: from 60 down to 50 takes 0.4 s. Gains in the meantime end it sooner. It finishes on exact
// equality, which Idle needs to stay at rest.
void TensionBar::DoStun_Decrease() {
  ShowGauges();
  Fight::m_fPreStunDMG -= kDown * Time::delta();
  if (Fight::m_fCurStunValue <= Fight::m_fPreStunDMG) return;
  Fight::m_fPreStunDMG = Fight::m_fCurStunValue;
  ShowAnger(Fight::m_fPreStunDMG);
  m_ePowerState = Idle;
}

// Runs for a single frame, so that the sound and the reel's rule are started once; WaitForUnlock
// is the state that repeats.
void TensionBar::DoStun_Full() {
  if (IsLost()) {
    m_ePowerState = Idle;
    return;
  }
  PowerValueOne = 1;
  ShowGauges();
  Prompt(true);
  GameReelUICtrl::Instance->ChangeRule(FSMRule::ReelUIActive_R);
  if (HasPowerSound()) PlaySound(Sound::PowerMax, 0.75F);
  m_ePowerState = WaitForUnlock;
}

void TensionBar::DoStun_WaitForUnLock() {
  const bool isLesson = Tut_Switch::sm_bTutDistance || Tut_Switch::sm_bTutHP;
  if (IsLost() || (isLesson && !zq_ActHeroFishing::isWorldBoss)) {
    m_ePowerState = Idle;
    return;
  }
  // A fired skill has already moved the state to FireOn, so nothing below may touch it.
  if (UseSkill() || !BuffProcessor::DoubleAnger) return;
  float& shown = Fight::m_fPreStunDMG;
  // Equal means the second gauge has caught up; DropAnger copies the amount, so the comparison is
  // exact. Otherwise the gauge climbs on towards the second limit, and an overshoot is put back
  // without leaving this state.
  if (!Fight::m_bDizzy && shown == Fight::m_fCurStunValue) return;
  shown = Fight::m_bDizzy ? Fight::m_fStunMaxDMG_Two : shown + kUp * Time::delta();
  if (shown >= Fight::m_fStunMaxDMG_Two) {
    shown = Fight::m_fCurStunValue = Fight::m_fStunMaxDMG_Two;
    m_ePowerState = FullTwo;
    AngerTensionLightCtrl(true);
  } else if (shown > Fight::m_fCurStunValue) {
    DropAnger();
  }
  ShowAnger(shown);
}

void TensionBar::DoStun_FullTwo() {
  // UseSkill isn't reached during this jump, so the skill can't be fired until the fish leaves it.
  if (TargetFishing::FishState == FSMRule::DirectionalJumpCycle_R) return;
  if (IsLost()) {
    m_ePowerState = Idle;
    return;
  }
  PowerValueTwo = 1;
  UseSkill();
}

void TensionBar::DoStun_FireOn() {
  ShowGauges();
  // DoStun_End takes this raised damage rate back under the same buff; change the two together.
  if (const auto hp = InGameUICtrlS::GetCtrl_HP(); hp && BuffProcessor::HighDropBlood) {
    hp->RateDmg = NewPersonData::Instance->HighBloodMultiply;
    hp->m_iRateDmgTime = static_cast<float>(NewPersonData::Instance->HighBloodTime);
  }
  GameFishStateCtrl::Instance->ChangeRule(FSMRule::StunCycle_R);
  m_ePowerState = Enable;
  VibratorCtrl::Vibe(800);
}

void TensionBar::DoStun_Enable() {
  // Locked input halts the drain as well, so the player loses no time: 100 anger lasts 2 s of
  // unlocked play.
  if (zq_InGameData::bInputLock) return;
  float& anger = Fight::m_fCurStunValue;
  anger -= kDrain * Time::delta();
  if (anger < 0) {
    // Both amounts go to zero together. With m_fPreStunDMG left at its old height, Idle would see
    // a loss and start DoStun_Decrease.
    anger = Fight::m_fPreStunDMG = 0;
    GameFishStateCtrl::Instance->SetRandomFightingCycle();
    m_ePowerState = End;
    AngerTensionLightCtrl(false);
  }
  ShowAnger(anger);
  PowerCtrl(false);
}

// Takes back what firing switched on: the flash, m_bUseStunOk, the reel's rule, the skill and the
// raised damage rate. A lasting effect added to IsStunUnlock, EndDrag or DoStun_FireOn needs its
// counterpart here.
void TensionBar::DoStun_End() {
  PowerValueOne = PowerValueTwo = 0;
  if (const auto effects = InGameUICtrlS::GetCtrl_SomeEffect()) effects->AngerReelLightCtrl(false);
  SpeedFlash(false);
  PowerCtrl(false);
  InGameInfoS::m_bUseStunOk = false;
  if (const auto fight = InGameUICtrlS::InGameFighting()) fight->LineStyle(LINE_STYLE::End);
  GameReelUICtrl::Instance->ChangeRule(FSMRule::ReelUIPowerEnd_R);
  SkillManager::UnSkill();
  if (const auto hp = InGameUICtrlS::GetCtrl_HP(); hp && BuffProcessor::HighDropBlood) hp->RestoreRateDmgAndTime();
  if (const auto effects = Effects(); effects && !zq_ActHeroFishing::isActHero) {
    effects->StopEffectNew(ParticleEffType::Skill, false);
  }
  m_ePowerState = Idle;
}

// --- The skill

bool TensionBar::UseSkill() {
  const bool isAlive = TargetFishing::m_fCurHP > 0;
  if (!zq_ActHeroFishing::isWorldBoss) {
    if (!isAlive && HasPowerSound()) StopSound(Sound::PowerMax);
    Prompt(isAlive);
  }
  // Asking this also starts the skill, so it is asked once a step. The damage is refreshed before
  // ReduceFishHp reads it.
  if (IsStunUnlock()) {
    FightUtil::RefeshStunDGM();
    Prompt(false);
    if (const auto hp = InGameUICtrlS::GetCtrl_HP()) hp->HpProgressAnimCtrl();
    FightUtil::ReduceFishHp(zq_EquipInfo::GetCurEquip()->userStunDGM);
    GameReelUICtrl::Instance->ResetTotalAngle();
    if (HasPowerSound()) StopSound(Sound::PowerMax);
    PlaySound(static_cast<Sound>(Random::Range(+Sound::Excellent01, +Sound::Excellent06 + 1)), 1);
    PlaySound(Sound::Slash, 1);
    m_ePowerState = FireOn;
    return true;
  }
  // With DoubleAnger the light waits for the second gauge, although the first can already be
  // fired.
  if ((BuffProcessor::DoubleAnger ? PowerValueTwo : PowerValueOne) >= 1) PowerCtrl(true);
  return false;
}

// More than a question: once the upward drag of the reel is finished, it starts and counts the
// skill and ends the drag. Call it only where the skill is to be fired.
bool TensionBar::IsStunUnlock() {
  if (!GameReelUICtrl::Instance->bReelDragUpFinish) return false;
  SkillManager::Skill();
  SkillManager::SkillCount();
  const bool isHeroRound = zq_ActHeroFishing::isActHero && !zq_ActHeroFishing::isWorldBoss;
  if (isHeroRound) GameActHeroFishCtrl::Instance->ChangeRule(FSMRule::ActFishBeat_R);
  SpeedFlash(true);
  EndDrag();
  if (const auto effects = Effects(); effects && !zq_ActHeroFishing::isActHero) {
    effects->TryShowEffect(ParticleEffType::Skill, GameFishCtrl::Instance->vFishPos);
  }
  return true;
}

void TensionBar::EndDrag() {
  InGameInfoS::m_bUseStunOk = true;
  GameReelUICtrl::Instance->ChangeRule(FSMRule::ReelUIPowerGo_R);
  VibratorCtrl::Vibe(500);
}

// --- How it shows

void TensionBar::ShowAnger(float anger) {
  // With a limit of 100, anger of 150 gives 1 and 0.5, and anger of 60 gives 0.6 and -0.4: the
  // second value is below zero until the first gauge is full.
  PowerValueOne = std::min(anger / Fight::m_fStunMaxDMG, 1.0F);
  PowerValueTwo = anger / Fight::m_fStunMaxDMG - 1;
}

void TensionBar::ShowGauges() {
  m_PowerOne->node()->active(true);
  m_PowerTwo->node()->active(true);
}

void TensionBar::PowerCtrl(bool show) {
  m_PowerLight_TA->duration = 0.1F;
  m_PowerLight_W->node()->active(show);
}

void TensionBar::AngerTensionLightCtrl(bool show) {
  m_wAngerTension->node()->active(show);
  if (!show) return;
  // The last fade left the light at zero, so it has to be lit again before the next one.
  m_wAngerTension->alpha(1);
  Tween::Alpha(m_wAngerTension, 0, 1);
}

// Less anger than what shows: the gauge flashes.
void TensionBar::DropAnger() {
  Fight::m_fPreStunDMG = Fight::m_fCurStunValue;
  // A flash still running would switch the light off in the middle of the new one.
  Stop("GetStunShow");
  start(GetStunShow(), "GetStunShow");
}

Routine TensionBar::GetStunShow() {
  PowerCtrl(true);
  m_PowerLight_W->alpha(1);
  m_TensionAngerPos->sprite = zq_CommonValue::ANGERPOS;
  co_await NextFrame();
  co_await Seconds(0.2F);
  PowerCtrl(false);
}

}  // namespace game
