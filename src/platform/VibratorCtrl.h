// Vibrations, as long as the player wants them.
#pragma once

#include <vector>

#include "core/Singletons.h"

namespace game {

class VibratorCtrl : public MonoSingleton<VibratorCtrl> {
 public:
  static void Vibe(int milliseconds);
  static void VibOnIos();                                         // where each lasts as long as the other
  static void VibePattern(const std::vector<int>& milliseconds);  // waits and vibrations in turn, a wait first
  static void VibeCancel();
  // How tight the line is, from 0 to 1; below 0 it makes no buzz.
  static void TesionValueTo(float v) { instance()->_fTensionValue = v; }
  // Once in each frame of reeling: the tighter the line, the faster the pulses.
  static void VibrateWithTension();

 protected:
  void OnPaused(bool) override;  // whatever the player wants, none goes on without the game
  void OnQuit() override;

 private:
  float _fTensionValue = 0, _fLastInterval = 0;
};

struct zq_ViberatorArgs {
  static inline const std::vector<int> Casting_T1{700, 100, 50, 100, 50, 100, 50, 100, 50, 50, 50, 50, 50, 50};
  static int FromFishLength(float fishLength);
};

}  // namespace game
