/*
 * Gives the shared bar its curved look and picks which of the two bars serves the round. Each
 * frame Animate first updates the dip, then derives the position from it and adds shaking and
 * lighting, while MarkHeight keeps the mark on the arc. ShowSlackLoss leaves the reel broken and
 * its handle hidden until Renew sets both right for the next fight.
 */
#include "fishing/fight/tension/SubCtrl_STension.h"

#include <algorithm>
#include <cmath>

#include "core/timers/countdowns.h"
#include "engine/animator.h"
#include "engine/texture.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "events/framework/activities.h"
#include "fishing/fight/lights/AngerParticles.h"
#include "fishing/fight/tension/SubCtrl_WorldBossTension.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(SubCtrl_STension, TensionBar)

Ref<ISubCtrl_Tension> SubCtrl_STension::Instance() {
  const Ref<ISubCtrl_Tension> ordinary = _instance, boss = SubCtrl_WorldBossTension::_instance;
  // Asking has an effect: each call shows one bar and hides the other, so a change of style takes
  // hold at the next call.
  const bool isBoss = zq_ActHeroFishing::isWorldBoss || ZqUtil::IsShowFightingStyle();
  if (ordinary) ordinary->node()->active(!isBoss);
  if (boss) boss->node()->active(isBoss);
  return isBoss ? boss : ordinary;
}

void SubCtrl_STension::JudgeBegin_TensionEffect() {
  mAngerpar->Play();
  TensionBar::JudgeBegin_TensionEffect();
}

const TensionBar::MarkPlaces& SubCtrl_STension::AngerMarks() const {
  static constexpr MarkPlaces places{{{186, -31}, {165, -15}, {148, -3}, {127, 7}, {106, 16}, {86, 21}, {65, 28}}};
  return places;
}

// Along the arc, in tenths of the bar; beyond its end the mark stays where it is.
float SubCtrl_STension::MarkHeight() {
  constexpr std::array<float, 10> slopes{100, 110, 96.7F, 80, 70, 50.7F, 30.428F, 10.25F, -7.7F, -25};
  constexpr float tenth = 0.1F;
  for (std::size_t i = 0; i < slopes.size(); ++i) {
    // The slope of a tenth applies to the whole value, not to the part within that tenth: 0.35
    // falls in the fourth and gives 0.35 * 80 = 28.
    if (TensionValue <= static_cast<float>(i + 1) * tenth) return fMark_Y = TensionValue * slopes[i];
  }
  return fMark_Y;
}

void SubCtrl_STension::Renew() {
  mTm->localScale(1);
  isInfoDown = false;
  m_sprReel->sprite = "Tension_Reel0001";
  Tension_ReelHandle->active(true);
}

void SubCtrl_STension::Animate(float reeled) {
  if (defeatShake) Shake(3, 1.4F);
  Dip(reeled > 0, 1);
  if (reeled > 0) {
    ShakeWithReel();
  } else {
    pos = 0;
    mTmShake->localScale(1);
  }
  // fReelRotTime runs from 0 to 1, so at 0.5 the bar hangs halfway to vReelOnMax.y.
  vTensionCurrent = {vReelOnMax.x, vReelOnMax.y * fReelRotTime, vReelOnMax.z};
  mTm->localPosition(vTensionCurrent);
  if (zq_UserInfo::UserData()->m_nCatchCnt >= 2) {
    ZqUtil::TimerUtil(lightTimer, 0.1F, {}, {this, &SubCtrl_STension::StepLighting});
  }
  if (isInfoDown) {
    // Shrinks by 5 a second, so a bar of full size is gone after 0.2 seconds.
    const float size = std::max(mTm->localScale().x - 5 * Time::delta(), 0.0F);
    mTm->localScale({size, size, 1});
  }
}

void SubCtrl_STension::ShakeWithReel() {
  constexpr int most = 7;
  pos = std::min(pos + 1, most);
  Shake(1.5F * fReelRotTime, 0.7F * fReelRotTime);
}

void SubCtrl_STension::Shake(float x, float y) {
  constexpr Vec3 speed{69 * 45, 83 * 45, 0};  // degrees a second
  // The two angles run at different speeds, about 8.6 and 10.4 turns a second, so the bar wanders
  // instead of swinging along one line.
  m_vAngle += speed * Time::delta();
  mTmShake->localPosition({std::sin(m_vAngle.x * Math::ToRadians) * x, std::sin(m_vAngle.y * Math::ToRadians) * y, 0});
  // The shrinking grows with pos: with y at 0.7 and pos at 7 the size is 0.93.
  const float size = 1 - y * 0.1F * static_cast<float>(pos) / 7;
  mTmShake->localScale({size, size, 1});
}

void SubCtrl_STension::TutFollowSpan(bool isDown) {
  TensionBar::TutFollowSpan(isDown);
  if (isDown) {
    ShakeWithReel();
  } else {
    pos = 0;
    mTmShake->localScale(1);
  }
  // Moves by a fixed step for each call, not by time.
  vTensionCurrent.y += isDown ? -0.857F : 0.15F;
  mTm->localPosition(vTensionCurrent);
}

void SubCtrl_STension::Out() {
  const auto fight = InGameUICtrlS::InGameFighting();
  if (fight && fight->m_wLightEffectBlur) fight->m_wLightEffectBlur->node()->active(false);
  TensionBar::Out();
}

// Beginners are not shown it.
bool SubCtrl_STension::EndsTheFight() { return zq_UserInfo::UserData()->m_nCatchCnt > 2 || GoUtilS::IsSkipTut(); }

Routine SubCtrl_STension::ShowSlackLoss() {
  m_sprReel->sprite = "Tension_ReelBreak0001";
  m_looseDefeat->active(true);
  co_await Seconds(0.3F);
  Tension_ReelHandle->active(false);
  // Animate does the shaking while this is set; TypeDefeat_Out clears it once this routine has
  // ended.
  defeatShake = true;
  co_await Seconds(0.5F);
  m_looseDefeat->active(false);
}

}  // namespace game
