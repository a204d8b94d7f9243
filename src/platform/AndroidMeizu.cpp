/*
 * Asks the device for a full-screen advert, without any arguments.
 */
#include "platform/AndroidMeizu.h"

#include "platform/Activity.h"

namespace game {

void AndroidMeizu::ShowIntertitialAd() { Activity::Invoke("com.pelagor.cast.invoke.Invoke.showInterstitialAd", "[]"); }

}  // namespace game
