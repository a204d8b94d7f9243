// The packages that are had from the makers themselves: the player chooses one of two services in the game's own
// window, and each wants the order in its own form.
#pragma once

#include "platform/AndroidPayment.h"

namespace game {

class AndroidTapAliPay : public AndroidPayment {
 public:
  using AndroidPayment::AndroidPayment;

  static constexpr const char *WeChat = "0", *Alipay = "1";
  static inline std::string payWay = WeChat;  // as chosen last

  // Opens the window. Closed without a payment it ends the purchase without a word.
  void Pay(const Ptr<zq_PayAttr>& order, Paid paid) override;

  static std::string GetTimeStamp(int flag);  // since 1970: seconds for 1, else milliseconds
  static std::string GetIPAddress();          // empty without a network
  static std::string GetNoner();              // 32 letters and digits, new each time

 private:
  void PayNow(const Ptr<zq_PayAttr>& order, const Paid& paid);
};

}  // namespace game
