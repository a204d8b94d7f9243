/*
 * Runs what bosses have in common: growing energy, cooling skills, the choice of the next skill
 * and of the place to use it from, and the steps of each state. An Init method begins a state and
 * may install UpDatAction, which Tick then calls each frame; a flag such as ActFishSkillState
 * reports that the work is done. The chosen skill stays in m_ready from the patrol through the
 * strike, until the next patrol clears it. The ends of clips come back through
 * FishAnimY::OnExitDic, keyed by trigger.
 */
#include "fishing/fish/boss/ActFishState.h"

#include <algorithm>
#include <cmath>

#include "engine/animator.h"
#include "engine/clip.h"
#include "engine/numbers.h"
#include "engine/time.h"
#include "engine/world.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fish/FishAnimY.h"
#include "fishing/fish/GameActHeroFishCtrl.h"
#include "fishing/fish/zq_FishAni.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"

namespace game {

REGISTER(ActFishState, Component)

namespace {

constexpr const char* kEntrance = "Chuchang";
constexpr const char* kFinishingMove = "必杀";

// Tick caps the cooling at its full time, so a tiny tolerance is enough to compare the two floats.
bool IsReady(const ActFishSkillAndAnim& skill) {
  return std::abs(skill.SkillCoolingCurr - skill.SkillCooling) < 0.001F;
}

// The world boss stays at its last hit point, and then does its worst.
bool IsAtItsEnd() {
  // The limit of 1.1 leaves room for fractions above the last point; at 0 the boss is dead and
  // doesn't count.
  const double points = TargetFishing::m_fCurHP;
  return zq_ActHeroFishing::isWorldBoss && points > 0 && points <= 1.1;
}

}  // namespace

void ActFishState::OnStarted() {
  MAnim = Get<StateAnimator>();
  if (GameActHeroFishCtrl::Instance) GameActHeroFishCtrl::Instance->m_ActFishState = this;
}

// Skills cool down even while no action is set. After Rest() the method stops there, and the
// line's end is no longer moved.
void ActFishState::Tick() {
  _mTime += Time::delta();
  for (ActFishSkillAndAnim& skill : MFishActionList) {
    if (skill.SkillCoolingCurr < skill.SkillCooling) {
      skill.SkillCoolingCurr = std::min(skill.SkillCoolingCurr + Time::delta(), skill.SkillCooling);
    }
  }
  if (!UpDatAction) return;
  UpDatAction();
  const Ref<GameActHeroFishCtrl>& boss = GameActHeroFishCtrl::Instance;
  if (!boss || !GameLineCtrl::Instance || !GameLureCtrl::Instance) return;
  constexpr float speed = 60;  // from where the lure was the line takes a moment to its mouth
  GameLineCtrl::Instance->SetEndPointPosition(Math::MoveTowards(GameLureCtrl::Instance->node()->position(),
                                                                boss->GetLureDummyPosition(), speed * Time::delta()));
}

Vec3 ActFishState::Eye() { return Camera::Main()->node()->position(); }

// --- Where to

static constexpr float kRoom = 14;  // so near to the player it doesn't swim

void ActFishState::GetRandomTarget() {
  constexpr float radius = 50;
  // The disc's y becomes the world's z. Points nearer than kRoom are drawn again, so the target
  // itself never lies too close to the player.
  Vec2 aside = PointInDisc(radius);
  while (Math::Length(aside) < kRoom) aside = PointInDisc(radius);
  const Vec3 eye = Eye();
  MTargetPos = {eye.x + aside.x, MActivityDepth, eye.z + aside.y};
}

Vec3 ActFishState::ToPlayer() const { return (Eye() - node()->position()) * Vec3(1, 0, 1); }

Vec3 ActFishState::Way() const {
  const Vec3 way = MTargetPos - node()->position(), level = way * Vec3(1, 0, 1), eye = ToPlayer();
  // The part of the way at which it passes nearest to the player. At 0 or less he is behind, at 1
  // or more beyond the target, and the straight way will do; the check of the length avoids a
  // division by zero.
  const float length = Math::Dot(level, level), along = length > 0 ? Math::Dot(eye, level) / length : 0;
  if (along <= 0 || along >= 1 || Math::Length(level * along - eye) >= kRoom) return way;
  const float away = Math::Length(eye);
  const Vec3 ahead = Math::Normal(eye), right{ahead.z, 0, -ahead.x};
  // Aims beside the player, on the side where the target lies. From 50 away this is sqrt(2500 -
  // 196) = 48 ahead and 14 aside. From 10 away it is -4, so the boss backs off while it swings
  // out.
  const float past = away > kRoom ? std::sqrt(away * away - kRoom * kRoom) : away - kRoom;
  return ahead * past + right * std::copysign(kRoom, Math::Dot(way, right)) + Vec3(0, way.y, 0);
}

// On the circle around the player, to his right.
void ActFishState::ChooseAttackPoint(float distance) {
  const Ref<Node> eye = Camera::Main()->node();
  const float away = Math::Distance(node()->position(), eye->position());
  // Where a line from the boss would touch the circle, if it were straight ahead of the camera:
  // for a boss 50 away and a distance of 30 this is 900 / 50 = 18 ahead and 24 aside. A boss
  // within the circle gets the point straight ahead.
  const float ahead = away > distance ? distance * distance / away : distance;
  const float aside = std::sqrt(std::max(distance * distance - ahead * ahead, 0.0F));
  SKilPosTag = eye->position() + eye->forward() * ahead + eye->right() * aside;
}

Vec3 ActFishState::AttackPoint(const ActFishSkillAndAnim& skill) const {
  return {SKilPosTag.x, skill.AttackDistance.z, SKilPosTag.z};
}

// Also steers: it sets MTargetPos whenever the boss is too far or too near, so a patrol has to
// call it each frame. Exactly on a limit it returns false and keeps the target.
bool ActFishState::IsInRing(const ActFishSkillAndAnim& skill) {
  const Vec3 place = node()->position(), point = AttackPoint(skill);
  const float distance = Math::Distance(place, point);
  if (distance > skill.AttackDistance.y) {
    MTargetPos = point;
  } else if (distance < skill.AttackDistance.x) {
    // The attack point mirrored at the boss, which leads straight away from it: with the boss at x
    // = 12 and the point at 10, the target is 14.
    const Vec3 away = place * 2.0F - SKilPosTag;
    MTargetPos = {away.x, skill.AttackDistance.z, away.z};
  } else {
    return distance > skill.AttackDistance.x && distance < skill.AttackDistance.y;
  }
  return false;
}

void ActFishState::LookAtPlayer(const ActFishSkillAndAnim& skill) const {
  const Vec3 eye = Eye();
  node()->LookAt({eye.x, skill.AttackDistance.z, eye.z});
}

// --- Skills

ActFishSkillAndAnim* ActFishState::ReadySkill() { return m_ready ? &MFishActionList.at(*m_ready) : nullptr; }

void ActFishState::GetAllCanUseSkill() {
  // Full intervals so far. With a growth of 1, an increase of 2 and intervals of 10 seconds, after
  // 25 seconds there are 2 steps and energy grows by 1 + 2 * 2 = 5 a second.
  const int steps = TimeInterval > 0 ? static_cast<int>(_mTime / static_cast<float>(TimeInterval)) : 0;
  energy(MEnergy + Time::delta() * (MenergyAddDefult + static_cast<float>(steps * MenergyIncreasing)));
  // The first skill of the list is taken here whatever its cost and cooling.
  if (!m_ready && IsAtItsEnd() && !MFishActionList.empty()) m_ready = 0;
  // A choice is kept until the next patrol, so the boss doesn't change its mind on the way.
  if (m_ready) return;
  // The cheapest of those that can be used.
  for (std::size_t i = 0; i < MFishActionList.size(); ++i) {
    const ActFishSkillAndAnim& skill = MFishActionList[i];
    if (!IsReady(skill) || skill.EnergyConsumption > MEnergy) continue;
    // Of equally cheap skills the earlier one in the list wins.
    if (!m_ready || skill.EnergyConsumption < MFishActionList[*m_ready].EnergyConsumption) m_ready = i;
  }
  if (m_ready) ChooseAttackPoint(MFishActionList[*m_ready].LookX);
}

void ActFishState::InitActFishSkillState() {
  ActFishSkillAndAnim* skill = ReadySkill();
  if (!skill) return;
  energy(MEnergy - skill->EnergyConsumption);
  skill->SkillCoolingCurr = 0;
  const std::size_t dash = skill->AnimName.find('-');
  // "Bite-Bite01" gives the trigger "Bite" and, below, the clip "Bite01". Without a dash the whole
  // name is the trigger and no strike is added to a clip.
  const std::string trigger = skill->AnimName.substr(0, dash);
  MAnim->SetTrigger(trigger);
  FishAnimY::CurrState = trigger;
  if (!FishAnimY::OnExitDic.contains(trigger)) {
    FishAnimY::OnExitDic.Set(trigger, {this, &ActFishState::OnSkillEnd});
  }
  m_cor = start(PlaySound(skill->Sound, skill->SoundTime));
  if (!skill->IsSkll || dash == std::string::npos) return;
  const Ptr<Clip> clip = zq_FishAni::GetClip(MAnim, std::string_view(skill->AnimName).substr(dash + 1));
  // The call stays on the clip, so it is added only once; a second one would strike twice. With a
  // clip of 2 seconds and an ActionTime of 0.4 it comes at 0.8 seconds. The name must match the
  // one in OPERATIONS.
  if (clip && clip->calls.empty()) clip->AddCall(clip->length * skill->ActionTime, "SkillDamage");
}

// After the finishing move the boss rests until something else befalls it.
void ActFishState::OnSkillEnd() {
  const ActFishSkillAndAnim* skill = ReadySkill();
  if (skill && skill->SkillName == kFinishingMove) return;
  // Tells that the skill is over; the sounds still due are dropped with the routine.
  ActFishSkillState = true;
  m_cor.Stop();
}

void ActFishState::SkillDamage() {
  const ActFishSkillAndAnim* skill = ReadySkill();
  if (skill && skill->Damage != 0) GameActHeroFishCtrl::Instance->BossAttackPersion_HP(skill->Damage);
}

// Takes both lists by value, since it outlives the call that starts it. Times count from the
// beginning and must ascend: 0.5 and 1.2 give waits of 0.5 and 0.7 seconds. Entries without a
// partner in the other list are ignored.
Routine ActFishState::PlaySound(std::vector<INGAME_EFFECT_SOUND> sounds, std::vector<float> times) {
  float now = 0;
  for (std::size_t i = 0; i < std::min(sounds.size(), times.size()); ++i) {
    co_await Seconds(times[i] - now);
    now = times[i];
    Play(sounds[i]);
  }
}

// --- States

void ActFishState::InitActFishAppearState() {
  // Drops the handlers of an earlier boss, which InitActFishSkillState would otherwise find under
  // the same trigger and keep.
  FishAnimY::OnExitDic = {};
  MAnim->SetTrigger(kEntrance);
  FishAnimY::CurrState = kEntrance;
  FishAnimY::OnExitDic.Set(kEntrance, {this, [this] { ActFishAppearState = true; }});
}

void ActFishState::InitActFishPatrolState() {
  m_ready.reset();
  GetRandomTarget();
}

void ActFishState::InitActFishBeatState() {
  MAnim->SetTrigger("ShouJi");
  _beatTime = 0;
  UpDatAction = {this, &ActFishState::SinkFromBeat};
}

// Ever faster, down to where it swims.
void ActFishState::SinkFromBeat() {
  Vec3 place = node()->position();
  if (place.y > MActivityDepth) {
    // The speed is 600 * t * t: 6 a second after 0.1 seconds, 150 after 0.5. The cap keeps a long
    // frame from overshooting, and the flag follows in the frame after arrival.
    place.y = std::max(place.y - 600 * _beatTime * _beatTime * Time::delta(), MActivityDepth);
    node()->position(place);
  } else {
    ActFishBeatState = true;
  }
  _beatTime += Time::delta();
}

void ActFishState::InitActFishDeadState() {
  MAnim->SetTrigger("M_siwang");
  // An action that does nothing, unlike the empty one of Rest(): Tick still goes on to lead the
  // line to the mouth.
  UpDatAction = [] {};  // or it might strike once more
  start(SoundOfDeath());
}

Routine ActFishState::SoundOfDeath() {
  co_await Seconds(3.7F);
  Play(INGAME_EFFECT_SOUND::FishDive);
}

}  // namespace game
