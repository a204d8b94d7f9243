/*
 * Runs the entrance and the exit of the waiting window. Out only starts FlyAway, which slides the
 * window to the place given by SetTarget while it shrinks to nothing; the base class's Out at the
 * end of that routine does the closing. In first undoes what an unfinished flight left behind.
 */
#include "ui/popup/ViewTiny_DialogWait.h"

#include "engine/tween.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_DialogWait, IView_Tiny)

namespace {

constexpr float kFlight = 0.65F;

template <class Part>
void Fly(const Ref<Part>& tween, Vec3 from, Vec3 to) {
  tween->from = from;
  tween->to = to;
  tween->duration = kFlight;
  tween->ease = Ease::InOutQuad;
  tween->Restart();
}

}  // namespace

void ViewTiny_DialogWait::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnClose->onClick = m_btnYes->onClick = {this, [this] { ActJudge(); }};
}

void ViewTiny_DialogWait::In() {
  m_leaving = false;
  // It may still be on its way out, or be left small by that.
  Stop("FlyAway");
  m_tPosition->Stop();
  m_tScale->Stop();
  node()->localScale(1);
  IView_Tiny::In();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn);
}

void ViewTiny_DialogWait::Out() {
  // m_leaving stays set until the next In, so further calls during the flight don't start it
  // again.
  if (!std::exchange(m_leaving, true)) start(FlyAway(), "FlyAway");
}

void ViewTiny_DialogWait::OnTinyEscape() {
  if (!Tut_Switch::IsTutMode()) Out();
}

Routine ViewTiny_DialogWait::FlyAway() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  co_await NextFrame();
  Fly(m_tPosition, Vec3(0), m_v3TargetPosition);
  Fly(m_tScale, Vec3(1), Vec3(0));
  // The extra 0.01 s lets both tweens finish first.
  co_await Seconds(kFlight + 0.01F);
  IView_Tiny::Out();
}

}  // namespace game
