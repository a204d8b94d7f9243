// The SDK of one phone maker's store, channel `mz`.
#pragma once

namespace game {

struct AndroidMeizu {
  static void ShowIntertitialAd();  // an advert over the whole screen
};

}  // namespace game
