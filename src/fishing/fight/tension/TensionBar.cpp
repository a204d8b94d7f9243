/*
 * Runs what both kinds of tension bar share. In resets the gauges for a fight, Tick redraws them
 * each frame until the power state drops below Idle, and Out ends the fight, showing the loss
 * before the bar rests. The derived bars supply the places of the marks, the movement and the loss
 * display. Two readings of the tension run side by side: TensionValue, which trembles, feeds the
 * fill and the mark, while the warnings in Caution go by the plain rate in zq_EquipInfo.
 */
#include "fishing/fight/tension/TensionBar.h"

#include <algorithm>
#include <cmath>

#include "boot/PreStart.h"
#include "core/timers/countdowns.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/texture.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fight/NewPersonData.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "platform/VibratorCtrl.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(TensionBar, Component)

namespace {

using Zone = zq_Tension_CautionState;

constexpr float kLow = 0.1F, kHigh = 0.78F;  // between them all is well
constexpr Color kSlack{1, 0.6F, 0.15F, 1}, kTight{1, 0.16F, 0.1F, 1};
constexpr float kMarkEffect = 0.2F;

// A row holds for places from its first number up; its ratio leaves 1 - ratio of the bar to be
// filled as the anger zone.
struct PowerZone {
  float from, ratio;
};
// The rows must run from high to low, since the search stops at the first fit, and must match
// AngerMarks in number and order, since one row index serves both.
constexpr std::array<PowerZone, 7> kPowerZones{
    {{0.93F, 0.94F}, {0.89F, 0.90F}, {0.84F, 0.85F}, {0.79F, 0.80F}, {0.74F, 0.75F}, {0.69F, 0.70F}, {0, 0.65F}}};

Color MarkColor(float tension) {
  constexpr Color yellow{1, 0.92F, 0.016F, 1}, green{0, 1, 0, 1}, red{1, 0, 0, 1};
  // Yellow covers two bands, up to 0.145 and from 0.7 to 0.8, so the mark warns on both sides of
  // the green.
  if (tension > 0.8F) return red;
  return tension > 0.145F && tension <= 0.7F ? green : yellow;
}

// It waits to be taken in: nothing can go wrong any more, however tight the line is.
bool IsBeaten() { return TargetFishing::FishState == FSMRule::DizzyCycle_R; }

std::string FishStateSprite(FSMRule cycle) {
  using enum FSMRule;
  switch (cycle) {
    case Fighting1StepCycle_R:
      return zq_CommonValue::FISHSTATEGREEN;
    case Fighting2StepCycle_R:
      return zq_CommonValue::FISHSTATEYELLOW;
    case Fighting3StepCycle_R:
    case JerkingFail1Cycle_R:
    case JerkingFail2Cycle_R:
    case RunAwayCycle_R:
      return zq_CommonValue::FISHSTATERED;
    case DirectionalJumpCycle_R:
      return zq_CommonValue::FISHSTATEPURPLE;
    default:
      return "Fish_State_Gray";
  }
}

}  // namespace

void TensionBar::OnStarted() {
  fTensionEffectTimer = kMarkEffect;
  InGameInfoS::m_bUseStunOk = false;
  m_ePowerState = POWER_STATE::Idle;
}

void TensionBar::Tick() {
  if (m_ePowerState < POWER_STATE::Idle) return;
  StepPower();
  const GameReelUICtrl& reel = *GameReelUICtrl::Instance;
  Animate(reel.GetReelRotAngle());
  // Under protection the drawn fills stay frozen while the values behind them may go on changing;
  // the world boss is exempt from this.
  if (!IsProtect || zq_ActHeroFishing::isWorldBoss) {
    m_texTension->fill = TensionValue;
    m_PowerOne->fill(PowerValueOne);
    m_PowerTwo->fill(PowerValueTwo);
  }
  UpdateFightingState(TargetFishing::FishState);
  constexpr Color resting{0.4F, 0.45F, 0.5F, 1};  // it warns of nothing any more
  m_texTension->color(IsBeaten() ? resting : White);
  m_sprMarkTwo->color(IsBeaten() ? resting : MarkColor(m_texTension->fill));
  m_wTensionWarn->alpha(TensionValue > 0.8F && !IsBeaten() ? TensionValue : 0);
  TensionMarkCtrl(reel.bReelOnPress);
  PlaceLessonPointer();
  Caution();
  if (bTensionEffect) TensionEffect();
  if (Tut_Switch::sm_bTutCombo && !zq_ActHeroFishing::isWorldBoss) ComboHint();
  if (IsBeaten()) M_tutAngerReleaseBg->node()->active(false);  // it has nothing to do with that any more
}

// --- Tension

void TensionBar::TensionValueTo(float fTension) {
  constexpr float most = 0.007F, speed = 0.15F;
  // Rocks the shown value by at most 0.007 either way, turning round at each limit; at 0.15 a
  // second, one swing across takes about 0.09 seconds. The vibration gets the value without the
  // rocking.
  _fRockFloat += (m_bVibUp ? speed : -speed) * Time::delta();
  if (std::abs(_fRockFloat) > most) {
    m_bVibUp = _fRockFloat < 0;
    _fRockFloat = m_bVibUp ? -most : most;
  }
  TensionValue = fTension + _fRockFloat;
  VibratorCtrl::TesionValueTo(fTension);
}

void TensionBar::JudgeState(Zone eState) {
  if (eState == _eCautionState) return;
  _eCautionState = eState;
  if (eState != Zone::Nil) m_sprScreen->node()->active(eState == Zone::Low || eState == Zone::High);
  const bool isTaught = bool(NewTut_TensionPrefab);  // the lesson says what to do
  m_reelSign->active(eState == Zone::Low && !isTaught);
  m_releaseSign->active(eState == Zone::High && !isTaught);
}

void TensionBar::Caution() {
  // Comes before the rate is looked at, so a beaten fish ends a warning and lets no new one begin.
  if (IsBeaten() && _eCautionState != Zone::Nil && _eCautionState != Zone::Out) return JudgeState(Zone::Safety);
  const float rate = zq_EquipInfo::m_fCurTensRate;
  switch (_eCautionState) {
    case Zone::Nil:
      return;
    case Zone::Safety:
      // A rate of 0.001 or less does not start the warning, so a line without tension is not
      // reported as slack.
      if (rate > 0.001F && rate < kLow) return JudgeState(Zone::Low);
      if (rate > kHigh) JudgeState(Zone::High);
      return;
    case Zone::Low:
      // The border deepens with the distance from the limit: at 0.09 its alpha is 0.7, and from
      // about 0.086 down CautionBorder caps it at 1.
      return rate > kLow ? JudgeState(Zone::Safety) : CautionBorder(kSlack, (kLow - rate) * 70);
    case Zone::High:
      // The slope is a tenth of the one on the slack side: 0.88 gives 0.7, and full strength comes
      // near 0.92.
      return rate < kHigh ? JudgeState(Zone::Safety) : CautionBorder(kTight, (rate - kHigh) * 7);
    case Zone::Out:
      zq_EquipInfo::m_fCurTensRate = 0;
  }
}

void TensionBar::CautionBorder(Color color, float alpha) { m_sprScreen->color(color.withAlpha(std::min(alpha, 1.0F))); }

void TensionBar::JudgePowerZoneValue() {
  // Player and gear raise the place, the fish lowers it. A place of 0.80 falls short of the rows
  // from 0.93, 0.89 and 0.84 and stops at the one from 0.79, so the ratio is 0.80 and 0.20 of the
  // bar is filled. Below 0.69, even below zero, the last row serves.
  const float place = NewPersonData::Instance->AngerPostion_Person + zq_EquipInfo::m_fAngerPostion -
                      NewFishData::Instance->VSAngerPostion_Fish;
  std::size_t row = 0;
  while (row + 1 < kPowerZones.size() && place < kPowerZones[row].from) ++row;
  const float ratio = kPowerZones[row].ratio;
  zq_InGameData::fPowerZoneRatio = ratio;
  m_AngerMark->active(true);
  m_AngerMark->localPosition(Vec3(AngerMarks()[row], 0));
  m_TensionAngerPos->fillInverted = true;
  m_TensionAngerPos->depth(3);
  m_TensionAngerPos->sprite = zq_CommonValue::ANGERPOS;
  m_TensionAngerPos->fill(1 - ratio);
}

void TensionBar::JudgeBegin_TensionEffect() {
  ++TargetFishing::m_iAngerPosTime;
  PlaySound(INGAME_EFFECT_SOUND::Limit_anger, 0.7F, true);
  // Tick calls TensionEffect only while this is set; the second callback there clears it.
  bTensionEffect = true;
}

void TensionBar::TensionEffect() {
  ZqUtil::TimerUtil(fTensionEffectTimer, kMarkEffect, {this, [this] { m_aMarkAnim->Start("MarkAngerAnim"); }},
                    {this, [this] {
                       m_aMarkAnim->Start("MarkNormalAnim");
                       bTensionEffect = false;
                     }});
}

void TensionBar::TensionMarkCtrl(bool pressed) {
  constexpr float least = 0.06F;
  const bool isSeen = pressed && TensionValue >= least;
  if (!pressed && m_aMarkAnim->isPlaying()) {
    // Rewinding and sampling puts the mark back into the first pose of its clip; stopping alone
    // would leave it in the middle of a movement.
    m_aMarkAnim->Rewind();
    m_aMarkAnim->Sample();
    m_aMarkAnim->Stop();
  }
  m_sprMarkOne->node()->active(isSeen);
  m_sprMarkTwo->node()->active(isSeen);
  if (isSeen && !m_aMarkAnim->isPlaying()) m_aMarkAnim->Start("MarkNormalAnim");
  // With a left edge of -200 and a width of 400, a fill of 0.75 gives 100, to which the texture's
  // own position is added.
  const float edge = m_texTension->boxMin().x + m_texTension->width() * std::clamp(m_texTension->fill, 0.0F, 1.0F);
  m_tmMark->localPosition({m_texTension->node()->localPosition().x + edge, MarkHeight(), 0});
}

void TensionBar::UpdateFightingState(FSMRule cycle) {
  if (cycle == m_ePreLoopState) return;
  m_ePreLoopState = cycle;
  m_sprFishState->sprite = FishStateSprite(cycle);
}

void TensionBar::Dip(bool isDown, float speed) {
  constexpr float back = 4;
  // At speed 1 the bar takes a second to go down fully and a quarter of a second to come back.
  fReelRotTime += (isDown ? speed : -back) * Time::delta();
  fReelRotTime = std::clamp(fReelRotTime, 0.0F, 1.0F);
}

void TensionBar::StepLighting() {
  constexpr float strip = 0.25F;
  // Shows a quarter of the texture at a time, from 0, 0.25, 0.5 and 0.75; fmod then brings 1 back
  // to 0.
  AngerLighting->part = {0, std::fmod(AngerLighting->part.y + strip, 1.0F), 1, strip};
}

void TensionBar::PlaySound(INGAME_EFFECT_SOUND sound, float volume, bool isShort) {
  if (const auto core = FSMManager::GetGameCoreCtrl()) core->PlayEffectSound(sound, volume, isShort);
}
void TensionBar::StopSound(INGAME_EFFECT_SOUND sound) {
  if (const auto core = FSMManager::GetGameCoreCtrl()) core->StopEffectSound(sound);
}

// --- A fight begins and ends

void TensionBar::In() {
  constexpr float height = 400, bossHeight = 375;
  node()->localPosition(Vec3(0));
  m_tmParent->localPosition({0, zq_ActHeroFishing::isActHero ? bossHeight : height, 0});
  Renew();
  JudgePowerZoneValue();
  PowerValueOne = PowerValueTwo = fReelRotTime = 0;
  m_texTension->fill = TensionValue = zq_EquipInfo::m_fCurTensRate;
  m_PowerOne->fill(0);
  m_PowerTwo->fill(0);
  m_wTensionWarn->alpha(0);
  zq_FightingInfo::m_fCurStunValue = 0;
  ShowGauges();
  m_ePowerState = POWER_STATE::Idle;
  PowerCtrl(false);
  M_tutAngerReleaseBg->node()->active(false);
  TensionAnger->active(true);
  if (TensionWarn && !m_mianBg.empty()) TensionWarn->texture = m_mianBg.front();
  m_sprFishState->node()->active(false);
  JudgeState(Zone::Safety);  // at a place's first fight no round has told the bar yet
  StartLessons();
}

void TensionBar::Out() {
  PowerCtrl(false);
  const int catches = zq_UserInfo::UserData()->m_nCatchCnt;
  if (catches == 2 && !GoUtilS::IsSkipTut() && m_wTensionWidget) m_wTensionWidget->node()->active(false);
  const auto action = InGameUICtrlS::InGameActionNew();
  if (action && action->FishingFastMode) {
    // Fast mode skips the display of the loss and puts the bar to rest at once.
    m_ePowerState = POWER_STATE::Invalid;
    defeatShake = false;
  } else if (EndsTheFight()) {
    PreStart::GoCoroutine(TypeDefeat_Out());
  }
}

// Shows by what the fish was lost; then the bar rests.
Routine TensionBar::TypeDefeat_Out() {
  using Why = TargetFishing::LineBreak;
  const Why why = TargetFishing::m_lastLineBreakWhy;
  if (!TargetFishing::m_bAllowFishJump) {
    co_await NextFrame();
  } else if (why == Why::PullLow) {
    co_await ShowSlackLoss();
  } else if (why == Why::PullHigh) {
    m_highDefeatLoop->active(true);
    // The shaking is done from Tick, so the state may go to Invalid only after the wait.
    defeatShake = true;
    co_await Seconds(0.5F);
    m_highDefeatLoop->active(false);
  } else if (why == Why::ActHeroHPZero) {
    co_await Seconds(1);
  } else {
    co_await NextFrame();
  }
  m_ePowerState = POWER_STATE::Invalid;
  defeatShake = false;
}

}  // namespace game
