/*
 * Runs a boss that does not move by itself: its entrance and skill phases put an empty step into
 * UpDatAction, and its patrol only waits for a ready skill. Effects that belong to a skill run
 * beside it as coroutines with fixed times.
 */
#include "fishing/fish/boss/WorldBossKun.h"

namespace game {

REGISTER(WorldBossKun, ActFishState)

namespace {

void Show(const Ref<Node>& effect, bool shown) {
  if (effect) effect->active(shown);
}

}  // namespace

void WorldBossKun::InitActFishAppearState() {
  ActFishState::InitActFishAppearState();
  UpDatAction = [] {};
}

void WorldBossKun::InitActFishPatrolState() {
  ActFishState::InitActFishPatrolState();
  UpDatAction = {this, &WorldBossKun::Patrol};
}

void WorldBossKun::Patrol() {
  GetAllCanUseSkill();
  if (ReadySkill()) ActFishPatrolState = true;
}

void WorldBossKun::InitActFishSkillState() {
  const ActFishSkillAndAnim* skill = ReadySkill();
  if (!skill) return;
  // The name picks the effects, and a skill with another name starts without any.
  if (skill->SkillName == "吞噬") start(Devour(EatFX));
  if (skill->SkillName == "必杀") start(Leap(Standby, JumpFX));
  if (skill->IsLookAtPlayer) LookAtPlayer(*skill);
  ActFishState::InitActFishSkillState();
  UpDatAction = [] {};
}

Routine WorldBossKun::Devour(Ref<Node> swirl) {
  co_await Seconds(2);
  Show(swirl, true);
  co_await Seconds(4.5F);
  Show(swirl, false);
}

Routine WorldBossKun::Leap(Ref<Node> gathering, Ref<Node> splash) {
  // Counted from the start, gathering shows from 7 to 8 seconds and splash from 23 to 25.2.
  co_await Seconds(7);
  Show(gathering, true);
  co_await Seconds(1);
  Show(gathering, false);
  co_await Seconds(15);
  Show(splash, true);
  co_await Seconds(2.2F);
  Show(splash, false);
}

}  // namespace game
