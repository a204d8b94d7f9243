/*
 * Runs the timed entrance that derived bosses share: a countdown that hands the time left to the
 * derived Enter and shows two water effects above or below the boss, at height 0. Each cue is a
 * flag that IsDue clears when its moment comes, so it fires once. InitActFishAppearState sets them
 * all again for the next entrance.
 */
#include "fishing/fish/boss/HeroState.h"

#include "core/timers/countdowns.h"
#include "fishing/fish/GameActHeroFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/parts.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

constexpr float kEntrance = 4.5F;

}  // namespace

void HeroState::InitActFishAppearState() {
  ActFishState::InitActFishAppearState();
  _appear = kEntrance;
  _playSound = _playSound2 = _stirs = _falls = true;
  UpDatAction = {this, &HeroState::Appear};
}

void HeroState::Appear() {
  ZqUtil::TimerUtil(_appear, kEntrance, {this, [this] { Enter(_appear); }}, {});
  const Vec3 place = node()->position(), surface{place.x, 0, place.z};
  // This cue comes 1 second into the 4.5, the next one 3.5 seconds in.
  if (IsDue(_stirs, 3.5F, _appear)) GameActHeroFishCtrl::Instance->ShowWater(WaterFx::GoesUnder, surface);
  if (IsDue(_falls, 1, _appear)) GameActHeroFishCtrl::Instance->ShowWater(WaterFx::ComesUp, surface);
}

void HeroState::Roar() {
  if (zq_UserInfo::BoolAorBDragAnger()) {
    With(InGameUICtrlS::GetCtrl_SomeEffect(), [](UI_InGame_SomeEffectCtrl& it) { it.Action_SkillSpeedUp(true); });
  } else {
    With(InGameUICtrlS::InGameFighting(), [](ViewTiny_InGameFighting& it) { it.Action_SkillSpeedUp(true); });
  }
  With(GameCameraCtrl::Instance, [](GameCameraCtrl& camera) { camera.isCameraMove = true; });
}

}  // namespace game
