/*
 * Passes vibrations on to the device as long as the player's setting allows them. On iOS, Vibe
 * goes to the plugin and its length is lost. For the fishing line, the singleton keeps the tension
 * and the time since the last pulse, and VibrateWithTension compares the two in each call.
 */
#include "platform/VibratorCtrl.h"

#include "boot/BuildManagerS.h"
#include "engine/device.h"
#include "engine/time.h"
#include "hub/settings/zq_SettingData.h"
#include "platform/ios/SingleIOSPluginS.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

// Before the settings are there, vibration counts as on.
bool IsOn() { return !zq_UserInfo::SetData || zq_UserInfo::SetData->m_bVIB; }

}  // namespace

void VibratorCtrl::Vibe(int milliseconds) {
  if (BuildManagerS::OnPlatform() == PlayPlatform::IOS) return VibOnIos();
  if (IsOn()) Device::Vibrate(milliseconds);
}

void VibratorCtrl::VibOnIos() {
  if (IsOn()) SingleIOSPluginS::Vibrate();
}

void VibratorCtrl::VibePattern(const std::vector<int>& milliseconds) {
  if (IsOn()) Device::Vibrate(milliseconds);
}

void VibratorCtrl::VibeCancel() {
  if (IsOn()) Device::Vibrate(0);
}

void VibratorCtrl::VibrateWithTension() {
  constexpr int pulse = 50;
  VibratorCtrl& self = *instance();
  if (self._fTensionValue < 0) return;
  self._fLastInterval += Time::delta();
  // A tension of 0.5 leaves 0.5, stretched to 1.25 between pulses; 0.9 leaves 0.1, which becomes
  // 0.2.
  float interval = 1 - self._fTensionValue;
  if (interval > 0.15F && interval < 0.8F) {
    interval *= 2.5F;
  } else if (interval < 0.15F || interval > 0.8F) {
    interval *= 2;
  }
  if (self._fLastInterval <= interval || !IsOn()) return;
  Vibe(pulse);
  self._fLastInterval = 0;
}

void VibratorCtrl::OnPaused(bool) { Device::Vibrate(0); }

void VibratorCtrl::OnQuit() {
  Device::Vibrate(0);
  MonoSingleton::OnQuit();
}

int zq_ViberatorArgs::FromFishLength(float fishLength) {
  if (fishLength < 0.15F) return 20;
  if (fishLength < 0.5F) return 200;
  return fishLength < 0.8F ? 800 : 1500;
}

}  // namespace game
