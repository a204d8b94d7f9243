#include "fishing/fish/boss/ActHaiLaongState.h"

#include "engine/time.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/parts.h"
#include "scene/CameraEffects.h"

namespace game {

REGISTER(ActHaiLaongState, ActFishState)

namespace {

void Blur(bool on) {
  With(GameCameraCtrl::Instance->imageEffectBlurBox, [on](ImageEff_BoxBlur& blur) {
    if (blur.enabled() == on) return;
    blur.BlurSize = on ? 0.02F : 0.5F;
    blur.enabled(on);
  });
}

}  // namespace

void ActHaiLaongState::Enter(float left) {
  if (IsDue(_playSound, 1.7F, left)) {
    Play(INGAME_EFFECT_SOUND::Y_appear);
    Blur(true);
    Roar();
  }
  if (IsDue(_playSound2, 0.7F, left)) Play(INGAME_EFFECT_SOUND::FishDive);
  if (left <= 1) Blur(false);
}

void ActHaiLaongState::InitActFishPatrolState() {
  ActFishState::InitActFishPatrolState();
  UpDatAction = {this, &ActHaiLaongState::Patrol};
}

void ActHaiLaongState::Patrol() {
  const Ref<Node> body = node();
  const float distance = Math::Distance(body->position(), MTargetPos);
  if (distance < 0.5F && !ReadySkill()) GetRandomTarget();
  body->rotation(Math::Slerp(body->rotation(), Math::LookRotation(Way()), Time::delta() * 100 / distance));
  body->position(body->position() + body->forward() * (Time::delta() * Speed));
  GetAllCanUseSkill();
  if (const ActFishSkillAndAnim* skill = ReadySkill(); skill && IsInRing(*skill)) ActFishPatrolState = true;
}

void ActHaiLaongState::InitActFishSkillState() {
  if (const ActFishSkillAndAnim* skill = ReadySkill(); skill && skill->IsLookAtPlayer) LookAtPlayer(*skill);
  ActFishState::InitActFishSkillState();
  UpDatAction = [] {};
}

}  // namespace game
