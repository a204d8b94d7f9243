// The bars of a fight as lessons show them.
#include "engine/math.h"
#include "engine/time.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/Sub_DamageFloat.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/TargetFishing.h"

namespace game {

namespace {

constexpr float kSpeed = 0.5F;  // of a whole bar in a second

}  // namespace

// The calculated tension and the bar are set separately: amount is scaled by m_fTensCount, while
// shown goes to the bar as it is. TensionUpCtrl relies on this to start with 0.01 for the one and
// 0 for the other.
void ViewTiny_InGameFighting::SetTension(float amount, float shown) {
  zq_EquipInfo::m_fCurTensCalc = zq_EquipInfo::m_fTensCount * amount;
  tension->TensionValue = shown;
}

void ViewTiny_InGameFighting::PressReel(bool pressed) { GameReelUICtrl::Instance->bReelOnPress = pressed; }

// Stopping by name first means that a second call starts the lesson anew instead of running two on
// the same bar. Switching off is the stop without the start.
void ViewTiny_InGameFighting::Show(std::string_view name, bool on, Routine lesson) {
  Stop(name);
  if (on) start(std::move(lesson), name);
}

// The values are reset for off as well, so the bar is back at its start when the lesson is
// switched off.
void ViewTiny_InGameFighting::TensionUpCtrl(bool on) {
  PressReel(on);
  SetTension(0.01F, 0);
  tension->vTensionCurrent = Vec3(0);
  tension->fReelRotTime = 0;
  Show("TensionUpAnim", on, TensionFlow(kSpeed));
}

void ViewTiny_InGameFighting::TensionDownCtrl(bool on) {
  SetTension(0.9F, 0.9F);
  tension->vTensionCurrent = tension->vReelOnMax;
  tension->fReelRotTime = 1;
  Show("TensionDownAnim", on, TensionFlow(-kSpeed));
}

void ViewTiny_InGameFighting::TensionMaxCtrl(bool on) { Show("TensionMaxAnim", on, TensionBreaks(0.1F, kSpeed, 0.9F)); }
void ViewTiny_InGameFighting::TensionMinCtrl(bool on) {
  Show("TensionMinAnim", on, TensionBreaks(0.9F, -kSpeed, 1.2F));
}

void ViewTiny_InGameFighting::AngerAnimCtrl(bool on) {
  PressReel(on);
  Show("AngerAnim", on, AngerAnim());
}

void ViewTiny_InGameFighting::HPDownCtrl(bool on) { Show("HPDownAnim", on, HPDownAnim()); }
void ViewTiny_InGameFighting::HPNumCtrl(bool on) { Show("HPNumAnim", on, HPNumAnim()); }

// The loop has no exit of its own; Show ends it by name.
Routine ViewTiny_InGameFighting::TensionFlow(float speed) {
  while (true) {
    tension->TensionValue += speed * Time::delta();
    tension->TutFollowSpan(speed > 0);
    co_await NextFrame();
  }
}

// To the end of the bar, where the line tears; then anew.
Routine ViewTiny_InGameFighting::TensionBreaks(float from, float speed, float pause) {
  SetTension(from, from);
  while (true) {
    const float value = tension->TensionValue;
    // The sign of speed picks the end: rising runs to 1, falling to 0. With TensionMinCtrl's
    // numbers the bar falls from 0.9 in 1.8 seconds, waits 1.2 and begins again.
    if (speed > 0 ? value < 1 : value > 0) {
      tension->TensionValue = value + speed * Time::delta();
      co_await NextFrame();
      continue;
    }
    using Why = TargetFishing::LineBreak;
    TargetFishing::m_lastLineBreakWhy = speed > 0 ? Why::PullHigh : Why::PullLow;
    tension->Out();  // not the whole fight: that would end the lesson with it
    co_await Seconds(pause);
    tension->In();
    SetTension(from, from);
  }
}

Routine ViewTiny_InGameFighting::AngerAnim() {
  SetTension(0.3F, 0.3F);
  while (true) {
    // From 0.3 to 0.9 takes 1.2 seconds; then the effect stands for 0.8 before the stun value and
    // the bar are set back.
    if (tension->TensionValue < 0.9F) {
      tension->TensionValue += kSpeed * Time::delta();
      co_await NextFrame();
      continue;
    }
    zq_FightingInfo::m_bAvoidBreakLine = tension->bTensionEffect = true;
    co_await Seconds(0.8F);
    zq_FightingInfo::m_fCurStunValue = 0;
    SetTension(0.3F, 0.3F);
  }
}

Routine ViewTiny_InGameFighting::HPDownAnim() {
  hpBar->HPValue(1);
  while (true) {
    // At 0.1 or below the bar jumps back to full, so the fall repeats about every 1.8 seconds.
    hpBar->HPValue(hpBar->HPValue() <= 0.1 ? 1 : hpBar->HPValue() - kSpeed * Time::delta());
    co_await NextFrame();
  }
}

Routine ViewTiny_InGameFighting::HPNumAnim() {
  while (hpBar->HPValue() >= 0) {
    Sub_DamageFloat::Instance->DamageNormalRunning(240 * Random::Range(35, 46));
    co_await Seconds(0.4F);
  }
}

}  // namespace game
