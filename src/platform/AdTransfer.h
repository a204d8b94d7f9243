// Adverts that pay the player for watching. No service is connected here; `host` can script one:
//
//   AdTransfer::host = [](const std::string& place, const ActionDefault& done) { done(); };
#pragma once

#include <string>

#include "core/Callbacks.h"

namespace game {

struct AdTransfer {
  static bool isMount() { return static_cast<bool>(host); }
  static bool IsReady() { return isMount(); }
  // The action runs once the player has seen it to its end.
  static void ShowRewardedVideo(const std::string& place, const ActionDefault& done) { host(place, done); }

  static inline ActionGeneric<std::string, ActionDefault> host;
};

}  // namespace game
