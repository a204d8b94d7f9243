// Asks by which of two services the player wants to pay. It stays open until the payment has succeeded: after a failure
// he may choose again.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_WxAliPay : public IView_Tiny {
 public:
  // `pay` runs at the button, with the choice in AndroidTapAliPay::payWay.
  void Show(int price, ActionDefault pay);
  // Until then the button rests.
  void OnPaid(bool isPaid);

 protected:
  void OnCreated() override;

 private:
  void Choose(const std::string& way);
  void Pay();

  std::string defSelePay;
  ActionDefault act_Pay;
  Ref<ClickDad> WxPay, AliPay, Exit, PayBtn;
  Ref<Sprite> wxSpr, aliSpr;
  Ref<Label> lblPay;
  FIELDS(ViewTiny_WxAliPay, WxPay, AliPay, Exit, PayBtn, wxSpr, aliSpr, lblPay)
};

}  // namespace game
