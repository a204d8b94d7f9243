/*
 * Drives a boss that enters hidden, walks, and turns to its aim before it strikes. Each phase puts
 * its own step into UpDatAction: the entrance counts down in HeroState and calls Enter, then
 * Patrol steers and walks, then Strike lines the body up and hands over to the base class. Patrol
 * ends by setting ActFishPatrolState, the mark that the boss's state machine waits for.
 */
#include "fishing/fish/boss/ActJiJuXieState.h"

#include "engine/animator.h"
#include "engine/time.h"
#include "engine/world.h"
#include "fishing/round/parts.h"

namespace game {

REGISTER(ActJiJuXieState, ActFishState)

void ActJiJuXieState::InitActFishAppearState() {
  HeroState::InitActFishAppearState();
  _clone = Node::FindActive("JiJuXie");
}

void ActJiJuXieState::Enter(float left) {
  // With 4.5 seconds in all, this swap comes 1 second in. The clone goes in the same frame in
  // which the renderers come on.
  if (IsDue(_playSound2, 3.5F, left)) {
    if (_clone) Destroy(_clone);
    for (const Ref<Renderer>& part : node()->AllBelow<Renderer>(Node::Inactive)) part->enabled(true);
  }
  if (IsDue(_playSound, 0.7F, left)) {
    Roar();
    Play(INGAME_EFFECT_SOUND::FishDive);
  }
}

// --- Patrol

void ActJiJuXieState::InitActFishPatrolState() {
  ActFishState::InitActFishPatrolState();
  const float haste = Random::Range(1.0F, 2.0F);
  _currSpeed = haste * Speed;
  MAnim->speed = haste;
  UpDatAction = {this, &ActJiJuXieState::Patrol};
}

void ActJiJuXieState::TurnTo(Vec3 way) {
  node()->rotation(Math::SlerpUnclamped(node()->rotation(), Math::LookRotation(way), Time::delta() * 3));
}

bool ActJiJuXieState::Faces(Vec3 way, float share) const {
  return Math::Dot(Math::Normal(way), node()->forward()) > share;
}

void ActJiJuXieState::Walk() {
  node()->position(node()->position() + node()->forward() * (Time::delta() * _currSpeed));
}

void ActJiJuXieState::Patrol() {
  const float distance = Math::Distance(node()->position(), MTargetPos);
  TurnTo(Way());
  const bool isFacing = Faces(MTargetPos - node()->position(), 0.9F);
  GetAllCanUseSkill();
  const ActFishSkillAndAnim* skill = ReadySkill();
  if (!skill) {
    if (distance < 1.5F) GetRandomTarget();
    return Walk();
  }
  _currSpeed = 2 * Speed;
  if (!IsInRing(*skill)) return Walk();
  // In the ring but not yet facing, it stands still, and TurnTo above goes on turning it.
  if (!isFacing) return;
  ActFishPatrolState = true;
}

// --- Skill

void ActJiJuXieState::InitActFishSkillState() {
  _isSkilling = false;
  UpDatAction = {this, &ActJiJuXieState::Strike};
}

void ActJiJuXieState::Strike() {
  const ActFishSkillAndAnim* skill = ReadySkill();
  // The flag lets the base class start the skill once for each entry into the phase.
  if (_isSkilling || !skill) return;
  if (skill->IsLookAtPlayer) {
    const Vec3 aim = ToPlayer();
    TurnTo(aim);
    if (!Faces(aim, 0.997F)) return;
  }
  _isSkilling = true;
  ActFishState::InitActFishSkillState();
}

}  // namespace game
