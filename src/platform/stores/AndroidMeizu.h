// One phone maker's store, channel `mz`. Beside its till it has adverts.
#pragma once

#include "platform/AndroidPayment.h"

namespace game {

class AndroidMeizu : public AndroidPayment {
 public:
  using AndroidPayment::AndroidPayment;

  // Nothing happens in other packages.
  static void ShowBannerAd();
  static void ShowIntertitialAd();  // over the whole screen

  // For signed orders, which the store doesn't ask for today.
  static std::string MD5Encrypt(const std::string& text);
  static int ConvertDateTimeInt(DateTime time);  // seconds of the device's own clock since 1970

 protected:
  void OnPaid(int state, const std::string& message) override;
};

}  // namespace game
