/*
 * Logs in at the channel and then registers the account with the game server. EConnStage carries
 * the progress: SDKLogin during the channel's login, then ConnectRoute, and Login waits frame by
 * frame until it reads RegistOL. A failed channel login leads to a registration as a guest, or to
 * the failure popup where the channel's account is needed. The caller's act is copied into each
 * callback on the way and runs after the registration.
 */
#include "net/session/login/ViewTiny_Login.h"

#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "net/session/NetLogin.h"
#include "net/session/login/ViewTiny_LoginFail.h"
#include "platform/SinglPay.h"
#include "platform/StoreChannel.h"
#include "player/zq_UserInfo.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_Login, Component)

namespace {

// The numbers go into zq_UserInfo::REGIST_TYPE as they are. ViewTiny_TouristLogin.cpp writes the
// same 1 for a guest, so they can't be changed here alone.
enum RegistType { Guest = 1, ByAccount = 2, BindAccount = 3 };

// Where the channel's account is the only way into the game.
bool IsAccountNeeded() {
  return SinglPay::OnlinePayType == PayType_Online::huawei &&
         PreStart::Instance->OpenHuaweiLogin(PreStart::huaweiLoginEndTime);
}

}  // namespace

void ViewTiny_Login::Show(ActionDefault act, bool bind) {
  m_bIsBind = bind;
  LoginChannelAccount(act);
}

void ViewTiny_Login::LoginChannelAccount(const ActionDefault& act) {
  Debugger::Log("net connect  viewtiny_login sdklogin...");
  NetLogin::EConnStage = NetConnStage::SDKLogin;
  // On other platforms it ends here: the stage stays at SDKLogin and act isn't called.
  if (BuildManagerS::OnPlatform() != PlayPlatform::Android) return;
  StoreChannel::Login({this, [this, act](bool succeeded) {
                         Debugger::Log(EnumName(SinglPay::OnlinePayType) +
                                       (succeeded ? " login Success" : " login fail"));
                         if (succeeded) {
                           PreStart::GoCoroutine(Login(act, StoreChannel::Account));
                         } else {
                           LoginFailedCallback(act);
                         }
                       }});
}

// Both parameters are taken by value, since the routine goes on in later frames, when a reference
// to the caller's objects could dangle.
Routine ViewTiny_Login::Login(ActionDefault act, std::string account) {
  NetLogin::EConnStage = NetConnStage::ConnectRoute;
  while (NetLogin::EConnStage != NetConnStage::RegistOL) co_await NextFrame();
  Debugger::Log(std::string("net connect  ViewTiny_Login regist... bind: ") + (m_bIsBind ? "1" : "0"));
  zq_UserInfo::ACCOUNT = account;
  Regist(m_bIsBind ? BindAccount : ByAccount, act);
}

void ViewTiny_Login::Regist(int type, const ActionDefault& act) {
  zq_UserInfo::REGIST_TYPE = type;
  NetLogin::Instance->Regist({this, [this, type, act] {
                                // The registration doesn't count in this case: the panel stays and
                                // act waits for the retry from the failure popup.
                                if (NetLogin::Instance->RegistState() == StateUnit::ChannelAccount) {
                                  PreStart::GoCoroutine(ShowFailure(act));  // this player is no guest
                                  return;
                                }
                                // Both kinds of account give 1, so types 2 and 3 are the same
                                // here.
                                zq_UserInfo::Instance().AccountLogin(type == Guest ? 0 : 1);
                                Close();
                                act();
                              }});
}

void ViewTiny_Login::LoginFailedCallback(const ActionDefault& act) {
  if (IsAccountNeeded()) {
    // Comes before the popup, which chooses its words by huaweiLoginFaileNum.
    PreStart::Instance->HuaweiLoginFaileNum();
    PreStart::GoCoroutine(ShowFailure(act));
    return;
  }
  Debugger::Log("channel login failed go to tourist " + EnumName(NetLogin::EConnStage.load()));
  NetLogin::EConnStage = NetConnStage::ConnectRoute;
  Regist(Guest, act);
}

Routine ViewTiny_Login::ShowFailure(ActionDefault act) {
  while (ViewTiny_CommonPrompt::Instance) co_await NextFrame();
  // One failure popup is enough; a second failure leaves it and its ActOut alone.
  if (SingleView<ViewTiny_LoginFail>::IsLifeOn(true)) co_return;
  const Ref<ViewTiny_LoginFail> failure = ViewTiny_LoginFail::Instance();
  failure->Open(0);
  failure->ActOut = {this, [this, act] {
                       // The retry registers as BindAccount, 3, even if the first attempt was
                       // ByAccount, 2.
                       m_bIsBind = true;
                       LoginChannelAccount(act);
                     }};
}

void ViewTiny_Login::Close() { Destroy(node()); }

}  // namespace game
