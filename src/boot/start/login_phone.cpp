// The way to an account on channels whose players log in by their phone number.
#include "boot/PreStart.h"
#include "boot/start/reminders.h"
#include "core/Debugger.h"
#include "engine/script/hook.h"
#include "engine/text.h"
#include "net/session/AccountX.h"
#include "net/session/NetLogin.h"
#include "net/session/login/ViewTiny_BindPhoneNumber.h"
#include "net/session/login/ViewTiny_TouristLogin.h"
#include "platform/SMS.h"
#include "player/zq_UserInfo.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/builtIn.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"
#include "web/EVT.h"

namespace game {

namespace {

// A login count alone is not enough: the UID must be positive too, or the player takes the
// first-time way.
bool IsKnown() { return zq_UserInfo::Instance().LoginCount() != 0 && AccountX::UID() > 0; }

}  // namespace

// Waits frame by frame for the connection, then picks one way. A known player with a CUID goes
// straight to the account, a known one without it may be asked for a phone number, and the rest
// reach _GoTourist at the end. The first two ways return early, since falling through would start
// a guest login as well.
Routine PreStart::_IOSLogin(ActionDefault act) {
  SCRIPT_HOOK_ROUTINE(PreStart, _IOSLogin, this, act);
  while (!NetLogin::ConnSUC()) co_await NextFrame();
  if (!IsKnown()) {
    EVT::SMS(EVT::SMS_FIRST);
  } else if (!AccountX::CUID().empty()) {
    _GoAccount(act);
    co_return;
  } else if (ZqUtil::PopupTapLoginUI()) {
    _BindPhone(act);
    co_return;
  } else {
    NetLogin::SetRegistState(RegistStage::Logining);
  }
  _GoTourist(act);
}

void PreStart::_BindPhone(const ActionDefault& act) {
  NetLogin::SetRegistState(RegistStage::LoginPre);
  NetLogin::EConnStage = NetConnStage::Bind;
  const ActionGeneric<int> onBound{
      this, [this, act](int code) {
        NetLogin::SetRegistState(RegistStage::Logining);
        Debugger::Log("sms state : " + Text::Of(code));
        // Living() is used because the answer may come when the window is already gone, hence the
        // null checks below.
        const Ref<ViewTiny_BindPhoneNumber> window = SingleView<ViewTiny_BindPhoneNumber>::Living();
        // Codes 1 and 2 both count as bound, and CUID gets the phone number before _GoAccount
        // runs. Any other code is shown behind the message, and the window is set back for another
        // try.
        if (code == 1 || code == 2) {
          EVT::SMS(EVT::SMS_SUC);
          if (window) window->Out();
          AccountX::CUID(SMS::Phone);
          return _GoAccount(act);
        }
        EVT::SMS(EVT::SMS_FAIL);
        CommUIRem::ShowCommonMark(
            LocalizationFishS::PreFont("_LoginSms1",
                                       BuiltIn("登录失败，请稍后重试#", "Signing in failed. Please try again later #",
                                               "Gagal masuk. Coba lagi nanti #")) +
            Text::Of(code));
        if (window) window->SetReVerify();
      }};
  _ActBind([onBound] { AccountX::Bind(SMS::Phone, onBound); }, act);
}

// The two windows lead to each other: closing the phone window opens the guest's choice, whose
// ActBind calls this method again with the same two actions.
void PreStart::_ActBind(ActionDefault actBind, ActionDefault act) {
  SCRIPT_HOOK(PreStart, _ActBind, this, actBind, act);
  const ActionDefault asGuest{this, [this, act] {
                                NetLogin::SetRegistState(RegistStage::Logining);
                                NetLogin::EConnStage = NetConnStage::RegistOL;
                                _GoTourist(act);
                              }};
  const ActionDefault onClose{this, [this, actBind, act, asGuest] {
                                EVT::SMS(IsKnown() ? EVT::SMS_CANCEL : EVT::SMS_FIRST);
                                const Ref<ViewTiny_TouristLogin> choice = ViewTiny_TouristLogin::Instance();
                                choice->Open(asGuest);
                                choice->ActBind = {this, [this, actBind, act] { _ActBind(actBind, act); }};
                              }};
  View_Masks::ForceUnLock();  // the start keeps all input locked
  SingleView<ViewTiny_BindPhoneNumber>::Instance()->Show(AcctAction::Login, actBind, onClose);
}

}  // namespace game
