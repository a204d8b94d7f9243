/*
 * Measures the frame rate in two ways and lets toggles choose the wanted one. FPSSetting counts
 * down the game's own time and averages rates of single frames; FpsDisplay divides counted frames
 * by real time. FPSSetting and TestFPS both write Window::rate, so the later write holds.
 */
#include "debug/console/frameRate.h"

#include <algorithm>

#include "engine/text.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "engine/window.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

REGISTER(FPSSetting, Component)
REGISTER(FpsDisplay, Component)
REGISTER(TestFPS, Component)

// --- FPSSetting

void FPSSetting::OnCreated() { Window::rate = 60; }

// Tick uses the label without a check, so the component switches itself off when there is none.
void FPSSetting::OnStarted() {
  if (ShowFps && lblFPS) {
    timeleft = updateInterval;
    return;
  }
  enabled(false);
  if (lblFPS) lblFPS->enabled(false);
}

void FPSSetting::Tick() {
  const float frame = Time::delta();
  if (frame <= 0) return;  // the game stands still
  timeleft -= frame;
  // Adds up rates, not times: at scale 1, frames of 0.01 and 0.03 seconds give (100 + 33.3) / 2 =
  // 66.7, though two frames in 0.04 seconds are 50.
  accum += Time::scale() / frame;
  ++frames;
  if (timeleft > 0) return;
  const float num = accum / static_cast<float>(frames);
  lblFPS->text(Text::Format("{0:F2} FPS", {num}));
  lblFPS->color(num < 10 ? Color{1, 0, 0, 1} : num < 30 ? Color{1, 0.92F, 0.016F, 1} : White);
  timeleft = updateInterval;
  accum = 0;
  frames = 0;
}

// --- FpsDisplay

void FpsDisplay::OnStarted() {
  lastInterval = Time::real();
  frames = 0;
}

void FpsDisplay::Tick() {
  ++frames;
  const double now = Time::real();
  if (now <= lastInterval + static_cast<double>(updateInterval)) return;
  if (!gui) gui = MakeDisplay();
  // Divides by the time that really passed, which is a little over the interval: 61 frames in 1.02
  // seconds are 59.8 a second, or 16.7 ms each.
  const double rate = frames / (now - lastInterval);
  gui->text(Text::Format("{0:F1}ms {1:F2}FPS", {1000 / std::max(rate, 0.00001), rate}));
  frames = 0;
  lastInterval = now;
}

Ref<Label> FpsDisplay::MakeDisplay() {
  constexpr Vec2 offset{120, 55};  // pixels from the lower left corner
  const Ref<Panel> panel = Node::New("FPS Display")->Add<Panel>();
  panel->depth(960);
  const Ref<Label> label = Node::New("text", panel->node())->Add<Label>();
  label->node()->position(Vec3(Screen::ToUnits(offset), 0));
  label->font(20);
  label->overflow(Overflow::Free);
  label->effect = LabelEffect::Outline;
  return label;
}

void FpsDisplay::OnHidden() {
  // The label's parent is the panel's node, so both go at once.
  if (gui) DestroyNow(gui->node()->parent());
}

// --- TestFPS

Routine TestFPS::Listen() {
  // What the toggles report before the next frame is not heard, so it neither plays the sound nor
  // changes the rate.
  co_await NextFrame();
  _tog30->onChange += [](bool isOn) { isOn ? ChangeNew(1) : void(); };
  _tog45->onChange += [](bool isOn) { isOn ? ChangeNew(2) : void(); };
  _tog60->onChange += [](bool isOn) { isOn ? ChangeNew(3) : void(); };
}

// Any other number plays the sound but leaves the rate as it was.
void TestFPS::ChangeNew(int idx) {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::DuiDui);
  if (idx == 1) Window::rate = 30;
  if (idx == 2) Window::rate = 45;
  if (idx == 3) Window::rate = 60;
}

}  // namespace game
