// Adverts that the player watches for a reward. Without a provider none is ever offered.
#pragma once

#include <string_view>

#include "core/Callbacks.h"

namespace game {

struct AdTransfer {
  // Shows one at this place of the game, and runs the action when it has been watched.
  static inline ActionGeneric<std::string_view, ActionDefault> provider;

  static bool isMount() { return !provider.empty(); }
  static bool IsReady() { return isMount(); }
  static void ShowRewardedVideo(std::string_view pos, const ActionDefault& doneAct) { provider(pos, doneAct); }
  // What a button for one does: reports the tap, and says so when there is none just now.
  static void Watch(std::string_view pos, const ActionDefault& doneAct = {});
};

}  // namespace game
