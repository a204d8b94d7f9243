#include "fishing/fish/boss/ActHaiLaongState.h"

#include <algorithm>

#include "core/util/zq_MathUtil.h"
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

// In an arc: its long body follows.
void ActHaiLaongState::TurnTo(Vec3 way, float share) {
  constexpr float quickest = 240;  // degrees a second
  const Quat now = node()->rotation();
  node()->rotation(
      zq_MathUtil::TurnTowards(now, Math::Slerp(now, Math::LookRotation(way), share), quickest * Time::delta()));
}

void ActHaiLaongState::Patrol() {
  constexpr float near = 4;
  const Ref<Node> body = node();
  if (!ReadySkill() && Math::Distance(body->position(), MTargetPos) < near) GetRandomTarget();
  TurnTo(Way(), Time::delta() * std::max(100 / Math::Distance(body->position(), MTargetPos), 4.0F));
  body->position(body->position() + body->forward() * (Time::delta() * Speed));
  GetAllCanUseSkill();
  if (const ActFishSkillAndAnim* skill = ReadySkill(); skill && IsInRing(*skill)) ActFishPatrolState = true;
}

void ActHaiLaongState::InitActFishSkillState() {
  const ActFishSkillAndAnim* skill = ReadySkill();
  m_aim = skill && skill->IsLookAtPlayer ? (Eye() - node()->position()) * Vec3(1, 0, 1) : node()->forward();
  ActFishState::InitActFishSkillState();
  UpDatAction = {this, [this] { TurnTo(m_aim, 1); }};
}

}  // namespace game
