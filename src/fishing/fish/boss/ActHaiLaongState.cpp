/*
 * Gives one kind of boss its own entrance, patrol and strike on top of ActFishState. The patrol
 * turns the body a little each frame and always moves it forward, so its path bends in arcs, until
 * a chosen skill is within its ring. The strike only turns it toward the player, while the base
 * class handles the clip, the sounds and the end.
 */
#include "fishing/fish/boss/ActHaiLaongState.h"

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
    // Enter calls this each frame near its end, so an unchanged state is left alone.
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
  const Quat now = node()->rotation(), to = Math::Slerp(now, Math::LookRotation(way), share);
  // The share eases the turn and the limit caps it: at 60 frames a second no more than 4 degrees a
  // frame.
  node()->rotation(zq_MathUtil::TurnTowards(now, to, quickest * Time::delta()));
}

void ActHaiLaongState::Patrol() {
  constexpr float near = 3;  // nearer it would circle around it
  const Ref<Node> body = node();
  const float distance = Math::Distance(body->position(), MTargetPos);
  // With a skill chosen the target belongs to IsInRing, so no random one is drawn.
  if (distance < near && !ReadySkill()) GetRandomTarget();
  // Turns harder the nearer the target is: in a frame of 1/60 second the share is about 0.03 at 50
  // away and 0.33 at 5.
  TurnTo(Way(), Time::delta() * 100 / distance);
  body->position(body->position() + body->forward() * (Time::delta() * Speed));
  // Comes before the ring check, so a skill chosen in this frame can already steer the boss or end
  // the patrol.
  GetAllCanUseSkill();
  if (const ActFishSkillAndAnim* skill = ReadySkill(); skill && IsInRing(*skill)) ActFishPatrolState = true;
}

void ActHaiLaongState::InitActFishSkillState() {
  ActFishState::InitActFishSkillState();
  UpDatAction = {this, &ActHaiLaongState::Strike};
}

void ActHaiLaongState::Strike() {
  const ActFishSkillAndAnim* skill = ReadySkill();
  // A share of 1 leaves just the speed limit, so a half turn takes 0.75 seconds.
  if (skill && skill->IsLookAtPlayer) TurnTo(ToPlayer(), 1);
}

}  // namespace game
