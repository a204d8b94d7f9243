// How the reel's button looks: its size, place and colour, which its states lead through the round.
#include <algorithm>

#include "core/util/zq_MathUtil.h"
#include "engine/time.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/reel/ReelActive.h"

namespace game {

void GameReelUICtrl::TweenReelActive(bool isActive) {
  // The exchange stores the new state and returns the old one, so a repeated call does not start
  // the tweens again. They sit on the button's parent, apart from the scale and place that the
  // states set on the button itself.
  if (std::exchange(bTweenReelActive, isActive) == isActive) return;
  const Ref<Node> slide = tmReelButton->parent();
  const auto play = [isActive](TweenPart& tween) { isActive ? tween.PlayBack() : tween.Play(); };
  play(*slide->Get<TweenScale>());
  play(*slide->Get<TweenPosition>());
  if (!isActive) m_touchMark->Hide();
}

void GameReelUICtrl::ReelColliderCtrl(bool on) { m_cReelCollider->enabled(on); }
void GameReelUICtrl::ReelShowNow() { ReelColliderCtrl(true); }
void GameReelUICtrl::ReelHideNow() { ReelColliderCtrl(false); }

void GameReelUICtrl::ReelAlphaCtrl(bool isShow) {
  // A pending ReelShowNow is dropped first; otherwise hiding within half a second of showing would
  // be undone by it. Showing also starts with the collider off.
  CancelCalls("ReelShowNow");
  ReelHideNow();
  if (isShow) After(0.5F, {this, &GameReelUICtrl::ReelShowNow}, "ReelShowNow");
}

// Drags need more room than a hold.
void GameReelUICtrl::ColliderSwitch(bool isDragSkillMode) {
  // The lower edge stays at -155 in both modes (0 - 155 and 110 - 265), so the extra height goes
  // upward.
  m_cReelCollider->center = isDragSkillMode ? Vec2(0, 110) : Vec2(0);
  m_cReelCollider->size = isDragSkillMode ? Vec2(500, 530) : Vec2(360, 310);
}

bool GameReelUICtrl::ReelAlphaUp() {
  sprReelIcon->color(White);
  return true;
}

bool GameReelUICtrl::ReelAlphaDown() {
  constexpr float dim = 0.35F;
  const float alpha = sprReelIcon->alpha();
  // The alpha is tested before the step, so true comes on a call after the icon has arrived. Until
  // then each call moves it one frame nearer.
  const bool isThere = zq_MathUtil::IsFloatValueEqual(alpha, dim, 0.001F);
  const float next = isThere ? dim : zq_MathUtil::FloatNearTo(alpha, dim, Time::delta(), 5);
  sprReelIcon->color({0.5F, 0.5F, 0.5F, next});
  return isThere;
}

void GameReelUICtrl::SetReelScale(float v) { tmReelButton->localScale({v, v, 1}); }

bool GameReelUICtrl::ReelScaleUp(float max, float speed) {
  const float scale = tmReelButton->localScale().x;
  if (scale >= max) return true;
  const float next = scale + speed * Time::delta();
  SetReelScale(std::min(next, max));
  // From 1.19 with a speed of 1.5 and a frame of 0.02 seconds, next is 1.22; a max of 1.2 is set
  // and true returned. Landing exactly on max returns false, and the following call returns true.
  return next > max;
}

bool GameReelUICtrl::ReelScaleDown(float min, float speed) {
  const float scale = tmReelButton->localScale().x;
  if (scale <= min) return true;
  const float next = scale - speed * Time::delta();
  SetReelScale(std::max(next, min));
  return next < min;
}

// Unlike the version with a speed, this one eases towards fReelScaleMin and snaps to it within
// 0.001.
bool GameReelUICtrl::ReelScaleDown() {
  const float scale = tmReelButton->localScale().x;
  const bool isThere = zq_MathUtil::IsFloatValueEqual(scale, fReelScaleMin, 0.001F);
  SetReelScale(isThere ? fReelScaleMin : zq_MathUtil::FloatNearTo(scale, fReelScaleMin, Time::delta(), 5));
  return isThere;
}

void GameReelUICtrl::ResetReelPosition() { tmReelButton2->localPosition(Vec3(0)); }

void GameReelUICtrl::ReelSprAnimChange(bool isReady, bool isClose) {
  sprReady->active(isReady && !isClose);
  sprStart->active(!isReady && !isClose);
}

}  // namespace game
