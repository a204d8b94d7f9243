/*
 * Keeps two device choices in Preferences and binds each to a toggle: the frame rate, which also
 * goes to Window::rate, and the reel drag, which a living reel control is told about at once.
 * SetMaxFPS reads the stored rate at creation and applies it.
 */
#include "hub/settings/deviceSwitches.h"

#include "engine/device.h"
#include "engine/widgets.h"
#include "engine/window.h"
#include "fishing/reel/GameReelUICtrl.h"

namespace game {

REGISTER(SetMaxFPS, Component)
REGISTER(SetFPS, Component)
REGISTER(SetDragAnger, Component)

namespace {

constexpr const char *kFrames = "SetFPS", *kDrag = "SetDragAnger";

}  // namespace

zq_VSyncCountSetting SetMaxFPS::VSyncCount() { return static_cast<zq_VSyncCountSetting>(Preferences::Int(kFrames)); }

void SetMaxFPS::VSyncCount(zq_VSyncCountSetting count) {
  Preferences::Set(kFrames, +count);
  // EverSecondVBlank alone halves the rate to 30; any other value gives 60.
  Window::rate = count == zq_VSyncCountSetting::EverSecondVBlank ? 30 : 60;
}

void SetFPS::OnCreated() {
  using enum zq_VSyncCountSetting;
  const Ref<Toggle> toggle = node()->Get<Toggle>();
  // Set silently and before onChange is assigned, so that showing the stored choice does not write
  // it again.
  toggle->SetSilently(SetMaxFPS::VSyncCount() == DontSync);
  toggle->onChange = [](bool isOn) { SetMaxFPS::VSyncCount(isOn ? DontSync : EverSecondVBlank); };
}

void SetDragAnger::OnCreated() {
  const Ref<Toggle> toggle = node()->Get<Toggle>();
  toggle->SetSilently(Preferences::Int(kDrag) == 1);
  toggle->onChange = [](bool isOn) {
    Preferences::Set(kDrag, isOn ? 1 : 0);
    if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->ReelListenerCtrl();
  };
}

}  // namespace game
