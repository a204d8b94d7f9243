/*
 * Keeps a small pool of sparkles and runs them along the fishing line. Init fills the pool,
 * StartTwinkleEffect wakes a free one at the rod's guide, and UpdateAfterLine moves, turns and
 * pulses the living ones until they reach the end of the line. The flags in TWINKLE_EFFECT carry
 * each one's state between frames. UpdateAfterLine reads the line's position and so belongs after
 * the line's own update.
 */
#include "fishing/round/scene/TwinkleObject.h"

#include <array>

#include "engine/resources.h"
#include "engine/time.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"

namespace game {

REGISTER(TwinkleObject, Component)

namespace {

constexpr const char* kTemplate = "Satellite/Particle_SkillBlue";
constexpr float kSmallest = 0.5F, kSpeed = 10;

float Largest(FIGHTING_MSG message) {
  constexpr std::array byCombo{1.3F, 1.5F, 1.7F, 2.1F, 2.5F, 2.9F, 3.3F, 3.7F, 4.1F};
  // The combo kinds must follow each other in the enum: ReelCombo_1 gives 1.3, the next 1.5, up to
  // 4.1 for the ninth. Other messages get 1.7.
  const int combo = +message - +FIGHTING_MSG::ReelCombo_1;
  return combo >= 0 && combo < static_cast<int>(byCombo.size()) ? byCombo[static_cast<std::size_t>(combo)] : 1.7F;
}

}  // namespace

void TwinkleObject::Init() {
  constexpr int count = 5;
  // Counting from the present size means a second call only makes up what is missing. If the
  // template cannot be made, the pool stays smaller.
  for (int i = static_cast<int>(m_TwinkleEffect.size()); i < count; ++i) {
    const Ref<Node> sparkle = Resources::Make(kTemplate, node());
    if (!sparkle) return;
    sparkle->name(std::to_string(i));
    m_TwinkleEffect.push_back({.m_go = sparkle});
    Disable(m_TwinkleEffect.back());
  }
}

void TwinkleObject::Disable(TWINKLE_EFFECT& sparkle) {
  sparkle.m_bAlive = false;
  sparkle.m_go->position(Vec3(0));
  sparkle.m_go->active(false);
}

void TwinkleObject::DisableTwinkleEffectAll() {
  for (TWINKLE_EFFECT& sparkle : m_TwinkleEffect) Disable(sparkle);
}

void TwinkleObject::StartTwinkleEffect(FIGHTING_MSG eMsg) {
  for (TWINKLE_EFFECT& sparkle : m_TwinkleEffect) {
    // Takes the first free one; when all are running the message brings no sparkle.
    if (sparkle.m_bAlive) continue;
    // m_bScaleDown is set from the start because it marks the whole pulse as unfinished, while
    // m_bScaleUp tells its direction.
    sparkle.m_bAlive = sparkle.m_bScaleUp = sparkle.m_bScaleDown = true;
    sparkle.m_bAlphaDown = false;
    sparkle.m_fScaleMax = Largest(eMsg);
    sparkle.m_go->active(true);
    sparkle.m_go->localScale(Vec3(kSmallest, kSmallest, 1));
    sparkle.m_go->position(GameRodCtrl::Instance->GetGuideToEnd()->position());
    return;
  }
}

// One pulse up and down. With a maximum of 1.7 it grows from 0.5 in about 0.34 seconds at speed
// 3.5 and shrinks back in 2.4 seconds at 0.5; after that the size stays.
void TwinkleObject::Pulse(TWINKLE_EFFECT& sparkle) const {
  if (!sparkle.m_bScaleDown) return;
  const float change = Time::delta() * (sparkle.m_bScaleUp ? m_fScaleUpSpeed : -m_fScaleDnSpeed);
  sparkle.m_go->localScale(sparkle.m_go->localScale() + Vec3(change));
  const float size = sparkle.m_go->localScale().x;
  if (sparkle.m_bScaleUp && size > sparkle.m_fScaleMax) {
    sparkle.m_bScaleUp = false;
    // The change above was added to all three axes; this sets the size exactly and the depth back
    // to 1.
    sparkle.m_go->localScale(Vec3(sparkle.m_fScaleMax, sparkle.m_fScaleMax, 1));
  } else if (!sparkle.m_bScaleUp && size < kSmallest) {
    sparkle.m_bScaleUp = true;
    sparkle.m_bScaleDown = false;
    sparkle.m_go->localScale(Vec3(kSmallest, kSmallest, 1));
  }
}

void TwinkleObject::UpdateAfterLine() {
  for (TWINKLE_EFFECT& sparkle : m_TwinkleEffect) {
    if (!sparkle.m_bAlive) continue;
    // A sparkle that reached the end in the last call has been shown there for a frame and is now
    // freed.
    if (sparkle.m_bAlphaDown) {
      Disable(sparkle);
      continue;
    }
    Pulse(sparkle);
    sparkle.m_go->Rotate({0, 0, Time::delta() * m_fRotationSpeed});
    Vec3 place = sparkle.m_go->position();
    place.z += Time::delta() * kSpeed;
    place = GameLineCtrl::Instance->GetIntersection(place);
    // A depth below 0.001 counts as the end of the line. The sparkle is put there and freed by the
    // next call.
    if (place.z < 0.001F) {
      sparkle.m_bAlphaDown = true;
      place = GameLineCtrl::Instance->GetEndLinePos();
    }
    sparkle.m_go->position(place);
  }
}

}  // namespace game
