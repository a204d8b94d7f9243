/*
 * Fills and starts the three kinds of damage number. Each init puts back the pose, alpha and text
 * that an earlier use may have changed, then starts a clip or, for Damage_CRL, a routine of
 * tweens. FloatingNumber counts frames from Begin() and deactivates the node at the end, so the
 * same object can be started again.
 */
#include "fishing/fight/damage/numbers.h"

#include "data/constants/zq_CommonValue.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/buffs/SkillManager.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/clips.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(FloatingNumber, Component)
REGISTER(Damage_Normal, FloatingNumber)
REGISTER(Damage_Skill, FloatingNumber)
REGISTER(Damage_CRL, FloatingNumber)

namespace {

void Place(Node& node, Vec3 position, float scale) {
  node.localPosition(position);
  node.localScale(scale);
  node.localEuler(Vec3(0));
}

}  // namespace

void FloatingNumber::Begin(Vec3 position) {
  timeAdd = 0;
  Place(*node(), position, 1);
}

void FloatingNumber::Tick() {
  // Life is counted in frames, not seconds: a limit of 201 hides the number on the 201st tick.
  if (++timeAdd < m_frames) return;
  // A clip still playing would make PlayWhenIdle() skip the start at the next use.
  if (Anim && Anim->isPlaying()) BackToStart(*Anim);
  node()->active(false);
}

// With the whole display: its clip is over, so it must not stand there in the next fight.
void FloatingNumber::OnHidden() { node()->active(false); }

void Damage_Normal::NormalInit(int damage) {
  Begin(Vec3(0));
  text->alpha(1);
  text->text(std::to_string(damage));
  ZqUtil::SetTextEffect(text, false, true, true, -3, 0.6F);
  PlayWhenIdle(*Anim, "NormalDamageAnim");
}

void Damage_Skill::SkillInit(int damage) {
  Begin(Vec3(0));
  damage_Widget->alpha(0.3F);
  Place(*damage_Widget->node(), Vec3(0), 0.3F);
  SkillShin_Widget->alpha(1);
  Place(*SkillShin_Widget->node(), Vec3(0), 0);
  const std::string digits = std::to_string(damage);
  // The tension bar, if there is one, shows the same digits.
  if (const auto bar = InGameUICtrlS::GetCtrl_Tension(); bar && bar->m_skillDemage) bar->m_skillDemage->text(digits);
  text->text(digits);
  ZqUtil::SetTextEffect(text, false, true, true, -4, 0.6F);
  PlayWhenIdle(*Anim, "SkillDamageAnim");
}

void Damage_CRL::CRLInit(int damage) {
  constexpr float width = 35;
  Begin({0, -45, 0});
  const std::string strDamage = std::to_string(damage);
  damage_Length = strDamage.size();
  for (std::size_t i = 0; i < arrText.size(); ++i) {
    const Ref<Label>& digit = arrText[i];
    // For 123, the first three labels stand at x = 0, 35 and 70, the closing widget at 105, and
    // the other labels are hidden.
    digit->node()->active(i < damage_Length);
    if (i >= damage_Length) continue;
    digit->text(strDamage.substr(i, 1));
    ZqUtil::SetTextEffect(digit, false, false, true, -4, 0.6F);
    // Jump() leaves the digits recoloured and turned, so colour, effect and rotation are all set
    // again here.
    digit->color(zq_CommonValue::NORMALCOLOR);
    digit->effectColor = zq_CommonValue::NORMALEFFECTCOLOR;
    digit->effectDistance = normal_Vector2;
    Place(*digit->node(), {width * static_cast<float>(i), 0, 0}, 1);
  }
  CRLShin_Widget->alpha(1);
  Place(*CRLShin_Widget->node(), {width * static_cast<float>(damage_Length), 0, 0}, 1);
  const float y = Random::Range(0.0F, 10.0F);
  // Leaps 50 to 80 to one side or the other, never straight up.
  const float x = Random::Range(0, 2) == 1 ? Random::Range(50.0F, 80.0F) : Random::Range(-80.0F, -50.0F);
  start(Jump(x, y));
}

Routine Damage_CRL::Jump(float x, float y) {
  Tween::Move(node(), {x, y, 0}, 0.2F);
  co_await Seconds(0.1F);
  // Starts while the first move is only half done, so the leap bends into a slower rise.
  Tween::Move(node(), {x - 7, y + 20, 0}, 0.6F);
  co_await Seconds(0.4F);
  node()->localScale(1);
  WidgetAlpahCtrl();
  for (std::size_t i = 0; i < arrText.size() && i < damage_Length; ++i) {
    const Ref<Label>& digit = arrText[i];
    // Keeps the present alpha, because the fade has already begun and a plain colour would bring
    // its own.
    digit->color(zq_CommonValue::SPECIALCOLOR.withAlpha(digit->alpha()));
    digit->effectColor = zq_CommonValue::SPECIALEFFECTCOLOR;
    digit->effectDistance = special_Vector2;
    Tween::RotateNumbers(digit->node(), {0, 90, 0}, timer_Rotate);
  }
  Tween::RotateNumbers(CRLShin_Widget->node(), {0, 90, 0}, timer_Rotate);
  co_await Seconds(timer_Rotate);
  SkillManager::UnCRL();
}

void Damage_CRL::WidgetAlpahCtrl() {
  Tween::Alpha(CRLShin_Widget, 0, timer_Alpha);
  if (damage_Length > arrText.size()) return;
  for (std::size_t i = 0; i < damage_Length; ++i) Tween::Alpha(arrText[i], 0, timer_Alpha);
}

}  // namespace game
