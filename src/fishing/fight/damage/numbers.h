// The numbers of damage that float up from the fish. Each hides itself after so many frames and can then be used again.
#pragma once

#include <string>
#include <vector>

#include "engine/animator.h"

namespace game {
using namespace engine;

class FloatingNumber : public Component {
 protected:
  explicit FloatingNumber(int frames) : m_frames(frames) {}
  void Begin(Vec3 position);
  void Tick() override;
  void OnHidden() override;

  Ref<ClipPlayer> Anim;
  Ref<Label> text;

 private:
  int m_frames, timeAdd = 0;
  FIELDS(FloatingNumber, Anim, text)
};

class Damage_Normal : public FloatingNumber {
 public:
  Damage_Normal() : FloatingNumber(201) {}
  void NormalInit(int damage);
};

class Damage_Skill : public FloatingNumber {
 public:
  Damage_Skill() : FloatingNumber(301) {}
  void SkillInit(int damage);

 private:
  Ref<Widget> damage_Widget, SkillShin_Widget;
  FIELDS(Damage_Skill, damage_Widget, SkillShin_Widget)
};

// Each digit stands alone: they leap aside together, then fade and turn away.
class Damage_CRL : public FloatingNumber {
 public:
  Damage_CRL() : FloatingNumber(351) {}
  void CRLInit(int damage);

 private:
  Routine Jump(float x, float y);
  void WidgetAlpahCtrl();

  std::vector<Ref<Label>> arrText;
  Ref<Widget> CRLShin_Widget;
  std::size_t damage_Length = 0;
  Vec2 normal_Vector2{4, 4}, special_Vector2{4, 4};
  float timer_Rotate = 1.5F, timer_Alpha = 1;
  FIELDS(Damage_CRL, arrText, CRLShin_Widget, normal_Vector2, special_Vector2, timer_Rotate, timer_Alpha)
};

}  // namespace game
