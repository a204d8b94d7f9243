// How a boss behaves, on its model beside the animator: its energy grows, its skills cool down, and from its patrol it
// swims to where it can use the next one. Its controller tells it which state begins; each kind of boss moves in its
// own way.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/math.h"
#include "engine/object.h"
#include "scene/sound/INGAME_EFFECT_SOUND.h"

namespace game {

struct ActFishSkillAndAnim {
  std::string SkillName;
  float EnergyConsumption = 0;
  float SkillCooling = 0, SkillCoolingCurr = 0;  // seconds; ready when both are equal
  bool IsSkll = false;                           // it strikes, at this part of its clip
  float ActionTime = 0;
  // How near and how far the attack point may be, and the height of it and of the point that the boss looks at.
  Vec3 AttackDistance{0};
  float Damage = 0;      // to the player
  std::string AnimName;  // "trigger-clip"
  bool IsLookAtPlayer = false;
  float LookX = 0;  // the attack point's distance from the player
  std::vector<INGAME_EFFECT_SOUND> Sound;
  std::vector<float> SoundTime;  // of each, from the skill's beginning
  FIELDS(ActFishSkillAndAnim, SkillName, EnergyConsumption, SkillCooling, SkillCoolingCurr, IsSkll, ActionTime,
         AttackDistance, Damage, AnimName, IsLookAtPlayer, LookX, Sound, SoundTime)
};

class ActFishState : public Component {
 public:
  virtual void InitActFishAppearState();
  virtual void InitActFishPatrolState();
  virtual void InitActFishSkillState();
  virtual void InitActFishBeatState();
  virtual void InitActFishDeadState();
  void Rest() { UpDatAction = {}; }  // until the next round

  // Set when the work of that state is done.
  bool ActFishAppearState = false, ActFishPatrolState = false, ActFishSkillState = false, ActFishBeatState = false;

  std::string Name;
  Ref<StateAnimator> MAnim;

 protected:
  void OnStarted() override;
  void Tick() override;

  ActFishSkillAndAnim* ReadySkill();  // the chosen one, or none
  void GetRandomTarget();
  void GetAllCanUseSkill();
  void SkillDamage();  // called by the skill's clip

  // --- For the kinds
  static Vec3 Eye();  // the player's
  void LookAtPlayer(const ActFishSkillAndAnim& skill) const;
  Vec3 AttackPoint(const ActFishSkillAndAnim& skill) const;
  Vec3 ToPlayer() const;  // level
  Vec3 Way() const;       // to the target, around the player
  // Toward the attack point, or away from it; true where the skill can be used.
  bool IsInRing(const ActFishSkillAndAnim& skill);
  void SinkFromBeat();

  std::vector<ActFishSkillAndAnim> MFishActionList;
  ActionDefault UpDatAction;  // of the present state, each frame
  Vec3 MTargetPos{0}, SKilPosTag{0};
  float MEnergy = 0;  // 0 to 100
  float MenergyAddDefult = 1;
  int TimeInterval = 10, MenergyIncreasing = 0;  // its growth grows by this after so many seconds
  float MActivityDepth = 0;                      // the height at which it swims
  float Speed = 1;

 private:
  void energy(float value) { MEnergy = Math::Clamp(value, 0.0F, 100.0F); }
  void ChooseAttackPoint(float distance);
  void OnSkillEnd();
  static Routine PlaySound(std::vector<INGAME_EFFECT_SOUND> sounds, std::vector<float> times);
  static Routine SoundOfDeath();

  std::optional<std::size_t> m_ready;
  RoutineHandle m_cor;  // the skill's sounds
  float _mTime = 0, _beatTime = 0;
  FIELDS(ActFishState, Name, MFishActionList, MEnergy, MenergyAddDefult, TimeInterval, MenergyIncreasing,
         MActivityDepth, Speed)
  OPERATIONS(ActFishState, SkillDamage)
};

}  // namespace game
