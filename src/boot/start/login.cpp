// The way to an account: by the channel's own login, or as a guest.
#include <algorithm>

#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "engine/device.h"
#include "engine/script/hook.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "net/session/AccountX.h"
#include "net/session/ManageNetUI.h"
#include "net/session/NetLogin.h"
#include "net/session/URL.h"
#include "net/session/login/ViewTiny_Login.h"
#include "net/session/login/ViewTiny_LoginFail.h"
#include "platform/SMS.h"
#include "platform/SinglPay.h"
#include "platform/StoreChannel.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

using enum PayType_Online;

bool IsOneOf(PayType_Online channel, std::initializer_list<PayType_Online> channels) {
  return std::ranges::find(channels, channel) != channels.end();
}

}  // namespace

// Chooses one of three ways. SMS login and the editor use _IOSLogin; channels without a login of
// their own go in as guests; the rest log in through the channel. On that last way a player known
// here whose AccountLogin() is 0 gets the login window instead, once the channel is ready.
Routine PreStart::Login(ActionDefault act) {
  SCRIPT_HOOK_ROUTINE(PreStart, Login, this, act);
  const PayType_Online channel = SinglPay::OnlinePayType;
  if (SMS::IsShow() || BuildManagerS::OnPlatform() == PlayPlatform::Editor) {
    // Decides whether the connecting begins with the route or goes straight to ConnectOL.
    NetLogin::EConnStage = URL::IsOL() ? NetConnStage::ConnectRoute : NetConnStage::ConnectOL;
    co_await _IOSLogin(act);
    co_return;
  }
  if (IsOneOf(channel, {aligames, baidu, mz, wdj, samsung}) || !StoreChannel::HasLogin()) {
    NetLogin::EConnStage = NetConnStage::ConnectRoute;
    _GoTourist(act);
    co_return;
  }
  // A UID of 1 or more marks a player known here, unless the channel insists on its login, in
  // which case he counts as unknown.
  const bool isKnown = !isLoginOnly() && AccountX::UID() >= 1;
  // Hidden while the channel may still need time; it is shown again below only if the player needs
  // no channel login.
  if (isKnown && m_LoginUI) m_LoginUI->node()->active(false);
  if (!isKnown || zq_UserInfo::Instance().AccountLogin() != 0) {
    _SDK_Login(act);
    co_return;
  }
  co_await WaitForChannel();
  // Without a window to show, the channel's login takes its place, so that `act` still has a way
  // to be called.
  if (!m_LoginUI) co_return _SDK_Login(act);
  m_LoginUI->node()->active(true);
  m_LoginUI->Show(act, true);
}

bool PreStart::isLoginOnly() {
  SCRIPT_HOOK(PreStart, isLoginOnly, this);
  const PayType_Online channel = SinglPay::OnlinePayType;
  // oppo and samsung insist in any case, huawei only as long as there is no UID and
  // OpenHuaweiLogin agrees.
  return channel == oppo || channel == samsung ||
         (channel == huawei && AccountX::UID() <= 0 && OpenHuaweiLogin(huaweiLoginEndTime));
}

// These channels do not wait for AndroidInitCallback: the flag is set here, and true tells
// WaitForChannel to allow one second instead.
bool PreStart::AndroidNoInitCallback() {
  SCRIPT_HOOK(PreStart, AndroidNoInitCallback, this);
  if (!IsOneOf(SinglPay::OnlinePayType, {mi, oppo, vivo, huawei, yyb, google})) return false;
  m_bAndroidInitSuccess = true;
  return true;
}

bool PreStart::OpenHuaweiLogin(std::string timeStr) {
  SCRIPT_HOOK(PreStart, OpenHuaweiLogin, this, timeStr);
  return true;
}
void PreStart::HuaweiLoginFaileNum() {
  SCRIPT_HOOK(PreStart, HuaweiLoginFaileNum, this);
  if (OpenHuaweiLogin(huaweiLoginEndTime)) ++huaweiLoginFaileNum;
}

// --- By the channel

Routine PreStart::WaitForChannel() {
  // The loop below then ends at once, since the call has set the flag. The second is spent at each
  // call, not just the first.
  if (AndroidNoInitCallback()) co_await Seconds(1);
  while (!m_bAndroidInitSuccess) co_await NextFrame();
}

void PreStart::_SDK_Login(ActionDefault act) {
  SCRIPT_HOOK(PreStart, _SDK_Login, this, act);
  // Set before the routine starts, because LoginChannelAccount judges by the stage once the
  // channel is ready.
  NetLogin::EConnStage = NetConnStage::SDKLogin;
  start(ShowLoginAccountUI(act));
}

Routine PreStart::ShowLoginAccountUI(ActionDefault act) {
  SCRIPT_HOOK_ROUTINE(PreStart, ShowLoginAccountUI, this, act);
  co_await WaitForChannel();
  LoginChannelAccount(act);
}

void PreStart::LoginChannelAccount(ActionDefault act) {
  SCRIPT_HOOK(PreStart, LoginChannelAccount, this, act);
  // Stages are compared by their order. Beyond Config a login leaves the stage alone, and a
  // channel without a login then does nothing at all.
  const bool isOnTheWay = NetLogin::EConnStage <= NetConnStage::Config;
  if (!StoreChannel::HasLogin()) {
    if (isOnTheWay) _GoTourist(act);
    return;
  }
  if (isOnTheWay) NetLogin::EConnStage = NetConnStage::SDKLogin;
  StoreChannel::Login({this, [this, act](bool success) {
                         if (success) return LoginAccount(act, StoreChannel::Account);
                         // Counted before the failure window opens; its code 0 stands for the
                         // channel's login.
                         if (SinglPay::OnlinePayType == huawei) HuaweiLoginFaileNum();
                         LoginFailedCallback(act, 0);
                       }});
}

void PreStart::LoginAccount(ActionDefault act, std::string account) {
  SCRIPT_HOOK(PreStart, LoginAccount, this, act, account);
  Debugger::Log("Prestart LoginAccount " + EnumName(NetLogin::EConnStage.load()));
  // An answer that comes after Config is dropped, since going on would set the stage back and
  // register again.
  if (NetLogin::EConnStage > NetConnStage::Config) return;
  // Without a route server the connection may stand already, and nothing would move the stage on.
  const bool isThere = NetLogin::IsRouted() || NetLogin::ConnSUC();
  // RegistOL lets _RegistOL go on without waiting; ConnectRoute makes it wait until the connecting
  // has brought the stage there.
  NetLogin::EConnStage = isThere ? NetConnStage::RegistOL : NetConnStage::ConnectRoute;
  start(_RegistOL(act, std::move(account)));
}

// Holds the account until the stage is RegistOL, and registers only then. The login is marked and
// the window closed once the registration reports back, before `act` leads on.
Routine PreStart::_RegistOL(ActionDefault act, std::string account) {
  SCRIPT_HOOK_ROUTINE(PreStart, _RegistOL, this, act, account);
  while (NetLogin::EConnStage != NetConnStage::RegistOL) co_await NextFrame();
  co_await Announce("5s后拿存档-渠道账号...");
  // Set before Regist, so that the registration finds the account in place.
  zq_UserInfo::ACCOUNT = account;
  Regist(2, {this, [this, act] {
               zq_UserInfo::Instance().AccountLogin(1);
               if (m_LoginUI) m_LoginUI->Close();
               act();
             }});
}

// --- As a guest, or as the player known here

// Whoever turns out to have a channel's account logs in there first.
void PreStart::Regist(int type, const ActionDefault& act) {
  // 0 comes from the search by UID, 1 from a guest, 2 from an account. Set before the registration
  // starts.
  zq_UserInfo::REGIST_TYPE = type;
  NetLogin::Instance->Regist({this, [this, act] {
                                // Only this state is turned aside; every other one goes on with
                                // `act`.
                                if (NetLogin::Instance->RegistState() != StateUnit::ChannelAccount) return act();
                                Debugger::Log("you are a channel account");
                                // The phone comes first, then the failure window if the channel
                                // has no login, then the channel's login. Each way takes `act`
                                // along, so the start can still go on from there.
                                if (SMS::IsShow()) return _BindPhone(act);
                                if (!StoreChannel::HasLogin()) return LoginFailedCallback(act, 0);
                                start(ShowLoginAccountUI(act));
                              }});
}

void PreStart::_GoTourist(ActionDefault act) {
  SCRIPT_HOOK(PreStart, _GoTourist, this, act);
  Debugger::Log("_GoTourist...");
  Regist(1, act);
}

void PreStart::_GoAccount(ActionDefault act) {
  SCRIPT_HOOK(PreStart, _GoAccount, this, act);
  // Sets the stage itself and registers at once, whereas _RegistOL waits for the stage to come.
  NetLogin::EConnStage = NetConnStage::RegistOL;
  zq_UserInfo::ACCOUNT = AccountX::CUID();
  zq_UserInfo::Instance().AccountLogin(1);  // also on a device where he hasn't bound it
  Regist(2, act);
}

// Needs both the stage and the channel's readiness, in this order, before it registers with type
// 0.
Routine PreStart::_RegistOLFindUID(ActionDefault act) {
  SCRIPT_HOOK_ROUTINE(PreStart, _RegistOLFindUID, this, act);
  while (NetLogin::EConnStage != NetConnStage::RegistOL) co_await NextFrame();
  co_await WaitForChannel();
  co_await Announce("5s后拿存档-FindUID...");
  Regist(0, act);
}

// For the search of faults: each step is shown for a while before it is taken.
Routine PreStart::Announce(std::string step) {
  // Leaves before the text and the five seconds, so an ordinary start loses no time here.
  if (!NetLogin::ANALYSE) co_return;
  SetNetLbl(step);
  co_await Seconds(5);
}

// --- What the device's side reports

void PreStart::AndroidInitCallback(std::string msg) {
  SCRIPT_HOOK(PreStart, AndroidInitCallback, this, msg);
  Debugger::Log("AndroidInitCallback msg:" + msg);
  // Releases WaitForChannel whatever the message says.
  m_bAndroidInitSuccess = true;
}

void PreStart::AndroidSwitchAccount(std::string msg) {
  SCRIPT_HOOK(PreStart, AndroidSwitchAccount, this, msg);
  // With UID 0 Login does not take the player for a known one, and so leads to the channel's login
  // instead of the old account.
  AccountX::UID(0);
  zq_UserInfo::Instance().AccountLogin(1);
  const Ref<ViewTiny_CommonPrompt> prompt = ViewTiny_CommonPrompt::InstantiateIt();
  // Without a prompt nobody can be asked to restart, so the game quits right away.
  if (!prompt) return Device::Quit();
  prompt->ContentText("账号切换完成，您需要重新启动游戏", false);
  prompt->m_lblContent->font(30);
  prompt->TitleText("提示", false);
  prompt->Btn1Text("确定", false, false);
  prompt->BtnType(true);
  prompt->m_btnClose->node()->active(false);
  // With the close button hidden and escape off, the window cannot be passed over, and its button
  // quits the game.
  prompt->IsEscape(false);
  // One above the masks, so that none of them covers the prompt.
  prompt->SetPanelDepth(View_Masks::GetPanelDepth() + 1);
  prompt->ActJudge1 = [] { Device::Quit(); };
  prompt->Show();
}

void PreStart::AndroidVerifyFailed(std::string msg) {
  SCRIPT_HOOK(PreStart, AndroidVerifyFailed, this, msg);
  // The reports from the device carry no action, so the one kept in `m_actLogin` is used for
  // another try. The codes are 1 for the verification, 2 for the login and 3 for the token.
  LoginFailedCallback(m_actLogin, 1);
  GoUtilS::ExEvent("android verify failed " + msg);
}
void PreStart::AndroidLoginFailed(std::string msg) {
  SCRIPT_HOOK(PreStart, AndroidLoginFailed, this, msg);
  LoginFailedCallback(m_actLogin, 2);
  GoUtilS::ExEvent("login failed" + msg);
}
void PreStart::GetTokenAndSsoidFailed(std::string msg) {
  SCRIPT_HOOK(PreStart, GetTokenAndSsoidFailed, this, msg);
  LoginFailedCallback(m_actLogin, 3);
  GoUtilS::ExEvent("GetTokenAndSsoidFailed" + msg);
}
void PreStart::AndroidLoginConnect(std::string msg) {
  SCRIPT_HOOK(PreStart, AndroidLoginConnect, this, msg);
  // "0" is not reported; any other message is sent as an event.
  if (msg != "0") GoUtilS::ExEvent("AndroidLoginConnect:" + msg);
}
void PreStart::AndroidLoginCancel(std::string msg) {
  SCRIPT_HOOK(PreStart, AndroidLoginCancel, this, msg);
  GoUtilS::ExEvent("AndroidLoginCancel:" + msg);
}

void PreStart::LoginFailedCallback(ActionDefault act, int error) {
  SCRIPT_HOOK(PreStart, LoginFailedCallback, this, act, error);
  // Done before the check below, so the network's window goes even when the failure window is
  // already open.
  ManageNetUI::DestroyUI();
  // A window that is already open keeps its code and its action, so several failures in a row do
  // not pile up.
  if (UI_ViewPool::IsLifeOn<ViewTiny_LoginFail>(true)) return;
  // The callers with codes 1 to 3 send events of their own.
  if (error == 0) GoUtilS::ExEvent("SDK Login Fail");
  Debugger::Log("SDK Login Fail " + Text::Of(UserLoginCancel));
  const Ref<ViewTiny_LoginFail> window = ViewTiny_LoginFail::Instance();
  window->Open(error);
  // Leaving the window starts the channel's login again with the same `act`, so a later success
  // continues the start where it stopped.
  window->ActOut = {this, [this, act] { start(ShowLoginAccountUI(act)); }};
}

}  // namespace game
