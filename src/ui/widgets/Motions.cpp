/*
 * Moves small parts of windows by tweens, by looping clips or by sums done each frame. DuiHao and
 * Shanshuo start whenever they are shown, RecoverCtrl runs from its first Tick and destroys its
 * object, and FrameStyle needs Init for its times, then Begin, then a Tick each frame.
 */
#include "ui/widgets/Motions.h"

#include "engine/animator.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace game {

REGISTER(DuiHao, Component)
REGISTER(Shanshuo, Component)
REGISTER(RecoverCtrl, Component)

void DuiHao::OnShown() {
  // Shown again halfway, it would otherwise have two sequences moving the same parts.
  Tween::KillAll(this);
  lable->localScale(0);
  m_Sprite->fill(0);
  Sequence()
      .Append(Tween::Fill(m_Sprite, 1, 0.5F))
      .Append(Tween::Scale(lable, 0.9F, 0.3F))
      .Append(Tween::Scale(lable, 0.9F, 0.2F).From(Vec3(1)).Ease(Ease::InOutQuad))
      .Append(Tween::Scale(lable, 1, 0.2F).Ease(Ease::InOutQuad))
      .Owner(this);
}

Routine Shanshuo::Flicker() {
  quan1->localScale(1);
  quan2->localScale(0);
  quan3->localScale(0);
  co_await NextFrame();
  for (std::size_t i = 0; i < m_Anima.size(); ++i) {
    if (i > 0) co_await Seconds(1);
    const Ref<ClipPlayer> ring = m_Anima[i];
    if (const Ptr<Clip> clip = ring->Find("")) (*ring)[clip->name].wrap = Wrap::Loop;
    ring->Start();
  }
}

void RecoverCtrl::Tick() {
  // The speed is 0 after 0.25 s, at about 37 above the start; after 0.8 s it is about 144 below.
  constexpr float rise = 300, fall = 1200, life = 0.8F;
  timer += Time::delta();
  currPoint.y += Time::delta() * (rise - fall * timer);
  node()->localPosition(Vec3(currPoint, 0));
  if (timer >= life) Destroy(node());
}

void FrameStyle::Init(float waitTime, float upTime, float downTime) {
  fWaitTime = waitTime;
  fUpTime = upTime;
  fDownTime = downTime;
  fCurrTime = 0;
  widget->alpha(0);
  Run = false;
  bUp = true;
}

void FrameStyle::Begin() {
  fCurrWaitTime = fWaitTime;
  fCurrTime = 0;
  Run = bUp = true;
}

void FrameStyle::Tick() {
  if (!Run) return;
  if (fCurrWaitTime > 0) {
    fCurrWaitTime -= Time::delta();
    return;
  }
  fCurrTime += bUp ? Time::delta() : -Time::delta();
  const float whole = bUp ? fUpTime : fDownTime;
  widget->alpha(whole > 0 ? Math::Clamp01(fCurrTime / whole) : 0);
  if (bUp && fCurrTime >= fUpTime) {
    // The time now counts down, from full opacity at fDownTime to none at 0.
    fCurrTime = fDownTime;
    bUp = false;
  } else if (!bUp && fCurrTime <= 0) {
    Run = false;
  }
}

}  // namespace game
