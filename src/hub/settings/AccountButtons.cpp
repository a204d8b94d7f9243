/*
 * Three buttons bind an account, show the bound one or switch to another. Which of them appear is
 * decided at creation, from the login by phone, the store's login and the payment channel. A phone
 * number takes precedence over the store when binding, and either way a successful answer ends in
 * HadBind, which swaps the buttons. Switching stores that a new login is due and ends the game.
 */
#include "hub/settings/AccountButtons.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "engine/device.h"
#include "engine/widgets.h"
#include "net/session/AccountX.h"
#include "net/session/login/ViewTiny_BindPhoneNumber.h"
#include "net/session/login/ViewTiny_LoginTips.h"
#include "platform/SMS.h"
#include "platform/SinglPay.h"
#include "platform/StoreChannel.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(AccountButtons, Component)

namespace {

using enum PayType_Online;

constexpr int kBound = 1;

bool IsOneOf(std::initializer_list<PayType_Online> channels) {
  return std::ranges::count(channels, SinglPay::OnlinePayType) > 0;
}

// These ask for the account anew each time, and have names for it of their own.
bool HasAccounts() { return IsOneOf({qihoo, m4399}); }

// Not every account has a name.
void TellBound(const std::string& name) {
  // The number picks what the tips window says; BindAccount passes the state of a fresh binding in
  // the same place.
  constexpr int boundBefore = 20;
  SingleView<ViewTiny_LoginTips>::Instance()->Show(boundBefore, name.empty() ? AccountX::CUID() : name);
}

// The next start logs in with the other account.
void EndForOther(bool isSwitched) {
  if (!isSwitched) return;
  Debugger::Log("ViewTiny_Setting AndroidSwitchAccount");
  // Stored before the prompt is made, so that the switch holds however the game ends from here,
  // even if there is no prompt and it quits at once.
  AccountX::UID(0);
  zq_UserInfo::Instance().AccountLogin(1);
  const ViewTiny_CommonPrompt::Self prompt = ViewTiny_CommonPrompt::InstantiateIt();
  if (!prompt) return Device::Quit();
  prompt->TitleText("_Tips");
  prompt->ContentText("SwitchAccount_Tips");
  prompt->Btn1Text("_Btn_Sure");
  prompt->BtnType(true);
  // With the close button gone, and both the answer and the hiding of the prompt quitting, the
  // player cannot go on playing under the old account.
  prompt->m_btnClose->node()->active(false);
  prompt->ActJudge1 = [](ViewTiny_CommonPrompt::Self, bool) { Device::Quit(); };
  prompt->ActHide = [](ViewTiny_CommonPrompt::Self) { Device::Quit(); };
  prompt->Show();
}

}  // namespace

void AccountButtons::OnCreated() {
  // The actions are set even if the buttons are hidden below, so showing one later, as HadBind
  // does, needs nothing more.
  m_btnBindAccount->onClick = {this, &AccountButtons::Bind};
  m_btnBindAccountGray->onClick = {this, &AccountButtons::ShowBound};
  m_btnSwitchAccount->onClick = {this, &AccountButtons::Switch};
  // Without a phone login or a store login there is nothing to bind to, so all three disappear.
  if (!SMS::IsShow() && !StoreChannel::HasLogin()) {
    for (const Ref<ClickDad>& button : {m_btnBindAccount, m_btnBindAccountGray, m_btnSwitchAccount}) {
      button->node()->active(false);
    }
    return;
  }
  m_btnSwitchAccount->node()->active(HasAccounts());

  const bool hasLogin = zq_UserInfo::Instance().AccountLogin() != 0;
  // With phone login the stored number tells, which BindPhone writes on success. Otherwise a login
  // of any kind other than 0 counts as bound.
  const bool isBound = SMS::IsShow() ? !AccountX::CUID().empty() : hasLogin;
  // On aligames, baidu and wdj neither of the two binding buttons shows while nothing is bound.
  m_btnBindAccount->node()->active(!isBound && !IsOneOf({aligames, baidu, wdj}));
  m_btnBindAccountGray->node()->active(isBound);
}

void AccountButtons::HadBind() {
  m_btnBindAccount->node()->active(false);
  m_btnBindAccountGray->node()->active(true);
  // The grid has to be laid out again, because one button took the place of another.
  node()->Get<Grid>()->Reposition();
}

// --- Binding

void AccountButtons::Bind() {
  // The order matters: phone login wins on whatever channel, and channels that keep accounts of
  // their own ask for one through the switch instead of the login. A channel named in none of the
  // branches does nothing.
  if (SMS::IsShow()) {
    SingleView<ViewTiny_BindPhoneNumber>::Instance()->Show(AcctAction::Bind, {this, &AccountButtons::BindPhone});
  } else if (HasAccounts()) {
    StoreChannel::SwitchAccount({this, &AccountButtons::BindAccount});
  } else if (IsOneOf({mi, aligames, baidu, vivo, mz, huawei, wdj, samsung, google})) {
    StoreChannel::Login({this, &AccountButtons::BindAccount});
  } else if (IsOneOf({oppo})) {
    Debugger::LogError("oppo no bind account!");
  }
}

void AccountButtons::BindPhone() {
  AccountX::Bind(SMS::Phone,
                 {this, [this](int state) {
                    constexpr int ofAnother = 2;
                    Debugger::Log("sms state : " + std::to_string(state));
                    // The player may have closed the window before the answer came, so it is
                    // looked up now and may be missing.
                    const auto window = SingleView<ViewTiny_BindPhoneNumber>::Living();
                    if (state == kBound) {
                      if (window) window->Close();
                      AccountX::CUID(SMS::Phone);
                      return HadBind();
                    }
                    // After a failure the window stays open for another try.
                    if (window) window->SetReVerify();
                    // State 2 has a message of its own. Others end with their number, so 5 puts a
                    // 5 after the text, which tells the failures apart.
                    CommUIRem::ShowCommonMark(state == ofAnother
                                                  ? LocalizationFishS::Get("_SMSBinded")
                                                  : LocalizationFishS::PreFont("_BindSms1", "绑定失败，请稍后重试#") +
                                                        std::to_string(state));
                  }});
}

void AccountButtons::BindAccount(bool isLoggedIn) {
  // Without a login there is no account to bind. The failure code is reported and the buttons stay
  // as they are.
  if (!isLoggedIn) return GoUtilS::ExEvent("bind login fail:" + std::to_string(PreStart::SDKLoginFailCode));
  zq_UserInfo::ACCOUNT = StoreChannel::Account;
  AccountX::Bind(zq_UserInfo::ACCOUNT, {this, [this](int state) {
                                          // Shown for success and failure alike; just success
                                          // changes the buttons.
                                          SingleView<ViewTiny_LoginTips>::Instance()->Show(state, "");
                                          if (state == kBound) HadBind();
                                        }});
}

// --- What is bound

void AccountButtons::ShowBound() {
  if (IsOneOf({oppo})) return CommUIRem::ShowCommonMark("账号已绑定");
  if (HasAccounts()) {
    // The name is known after a new login, so it is told from the answer, and a failed login tells
    // nothing.
    return StoreChannel::Login([](bool isLoggedIn) {
      if (isLoggedIn) TellBound(StoreChannel::ChannelAccount);
    });
  }
  TellBound(StoreChannel::Nickname);
}

void AccountButtons::Switch() { StoreChannel::SwitchAccount(&EndForOther); }

}  // namespace game
