/*
 * Opens the phone number popup with Bind as its action. Once the number is proven, Bind has
 * AccountX link it, and OnBound either closes the popup or lets the player try again.
 */
#include "net/session/login/ViewTiny_BangDingTiShi.h"

#include "core/Debugger.h"
#include "net/session/AccountX.h"
#include "net/session/login/ViewTiny_BindPhoneNumber.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_BangDingTiShi, IView_Tiny)

namespace {

void OnBound(const std::string& phone, int state) {
  Debugger::Log("sms state : " + std::to_string(state));
  // Looked up only now, since the popup may have gone while the answer was on its way.
  const Ref<ViewTiny_BindPhoneNumber> popup = SingleView<ViewTiny_BindPhoneNumber>::Living();
  constexpr int bound = 1, ofAnotherPlayer = 2;
  if (state == bound) {
    if (popup) popup->Close();
    return AccountX::CUID(phone);
  }
  if (popup) popup->SetReVerify();
  CommUIRem::ShowCommonMark(state == ofAnotherPlayer ? "_SMSBinded"
                                                     : LocalizationFishS::Get("_BindSms1") + std::to_string(state));
}

void Bind() {
  // The callback keeps its own copy, as SMS::Phone may have changed when the answer comes.
  AccountX::Bind(SMS::Phone, [phone = SMS::Phone](int state) { OnBound(phone, state); });
}

}  // namespace

void ViewTiny_BangDingTiShi::BangDing() {
  SingleView<ViewTiny_BindPhoneNumber>::Instance()->Show(AcctAction::Bind, &Bind);
  Close();
}

}  // namespace game
