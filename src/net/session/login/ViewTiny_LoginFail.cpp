/*
 * Turns the channel's result in PreStart::UserLoginCancel into a title and a text, and offers to
 * try again through ActOut. Open sorts out the missing real name, which gets a notice of its own,
 * and leaves the rest to Explain. Explain looks for a known reason first, then falls back to
 * general texts, and for Chinese players who need a Huawei account to pleas that change with the
 * number of failures.
 */
#include "net/session/login/ViewTiny_LoginFail.h"

#include "boot/PreStart.h"
#include "engine/widgets.h"
#include "net/session/NetLogin.h"
#include "net/session/login/ViewTiny_CommonNonage.h"
#include "platform/SinglPay.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/builtIn.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_LoginFail, IView_Tiny)

namespace {

constexpr const char* kFailed = "登录失败";

// Neither number has a row in kReasons: 17 is caught in Open before the table is searched, and 0
// gets the network text in Explain.
enum Cancel { Network = 0, NoRealName = 17 };

// What the phone maker's account service says.
struct Reason {
  int cancel;
  const char *chinese, *english, *indonesian;
};
// The texts come in the order of BuiltIn's arguments. A number without a row, such as 5, makes
// ReasonOf return null and gets a general text.
constexpr Reason kReasons[] = {
    {2, "请检查华为移动服务状态和网络情况", "Please check Huawei Mobile Services and your connection",
     "Periksa Huawei Mobile Services dan jaringanmu"},
    {3, "请检查华为移动服务", "Please check Huawei Mobile Services", "Periksa Huawei Mobile Services"},
    {13, "请安装华为移动服务", "Please install Huawei Mobile Services", "Pasang Huawei Mobile Services dulu"},
    {14, "同意协议后即可进入游戏", "Accept the agreement to enter the game", "Setujui perjanjian untuk masuk ke game"},
    {15, "游戏进程异常或华为移动服务进程异常", "The game or Huawei Mobile Services has a fault",
     "Ada gangguan pada game atau Huawei Mobile Services"},
    {16, "当前区域不提供游戏服务", "The game isn't available in your region", "Game ini tidak tersedia di wilayahmu"},
};

// Where that account is the only way in, each failure asks for it in other words; the last two take turns.
struct Plea {
  const char *title, *text;
};
// PleaAfter picks the rows by index, so their order matters and the last two have to stay at 3 and
// 4.
constexpr Plea kPleas[] = {{kFailed, "请登陆华为账号，进入游戏"},
                           {kFailed, "亲，需要先登陆华为账号哟"},
                           {kFailed, "亲，登陆一下华为账号吧"},
                           {"需要登陆哦~~", "亲，没有华为账号吗，手机号注册一个也很快的"},
                           {"登陆失败", "亲，需要华为账号登陆哦~~"}};

// Failures 1, 2 and 3 give rows 0, 1 and 2; then 4 gives row 3, 5 gives row 4 and 6 row 3 again. A
// count of 0 gives row 3 instead of reaching before the table.
const Plea& PleaAfter(int failures) {
  if (failures >= 1 && failures <= 3) return kPleas[failures - 1];
  return kPleas[failures % 2 == 0 ? 3 : 4];
}

const Reason* ReasonOf(int cancel) {
  for (const Reason& reason : kReasons) {
    if (reason.cancel == cancel) return &reason;
  }
  return nullptr;
}

}  // namespace

Ref<ViewTiny_LoginFail> ViewTiny_LoginFail::Instance() { return SingleView<ViewTiny_LoginFail>::Instance(); }

void ViewTiny_LoginFail::OnCreated() {
  IView_Tiny::OnCreated();
  btn->onClick = {this, &ViewTiny_LoginFail::Retry};
  m_BtnClose->onClick = {this, [this] { Close(); }};
  // Decided when the popup is created, not at each Open. While the button is hidden, trying again
  // is what the popup offers.
  m_BtnClose->node()->active(NetLogin::IsLogin());
}

void ViewTiny_LoginFail::Open(int error) {
  // A lock left over from the login would keep the player from the buttons, here or in the notice
  // below.
  View_Masks::ForceUnLock();
  lbl_error->text(std::to_string(error));
  // The popup itself isn't opened in this case, so its retry can't be pressed; the notice takes
  // its place.
  if (PreStart::UserLoginCancel == NoRealName) {
    return ViewTiny_CommonNonage::NonageTip(
        BuiltIn("请到\"华为账号-个人信息-实名认证\"页面进行实名认证",
                "Please verify your identity in your Huawei account, under personal information",
                "Verifikasi identitasmu di akun Huawei, pada informasi pribadi"));
  }
  Explain(PreStart::UserLoginCancel);
  IView_Tiny::Open();
}

void ViewTiny_LoginFail::Explain(int cancel) {
  const std::string title = BuiltIn(kFailed, "Log on failed", "Gagal masuk");
  if (const Reason* reason = ReasonOf(cancel)) {
    return Tell(title, BuiltIn(reason->chinese, reason->english, reason->indonesian));
  }
  // The texts after this block are in Chinese alone, so the other languages have to be done here.
  if (!IsChinese()) {
    return Tell(title, cancel == Network ? BuiltIn("", "Network connection failed, please quit or try again",
                                                   "Jaringan gagal terhubung. Keluar atau coba lagi.")
                                         : BuiltIn("", "Login failed, please log in again to your account",
                                                   "Gagal masuk. Silakan masuk lagi ke akunmu."));
  }
  if (cancel == Network) return Tell(kFailed, "网络连接失败，请退出或重试");
  // The opposite of IsAccountNeeded in ViewTiny_Login.cpp. The two have to agree, or a player who
  // may go on as a guest would be told that he needs the account.
  if (SinglPay::OnlinePayType != PayType_Online::huawei ||
      !PreStart::Instance->OpenHuaweiLogin(PreStart::huaweiLoginEndTime)) {
    return Tell(kFailed, "登录失败，请重新登录您的账号");
  }
  const Plea& plea = PleaAfter(PreStart::huaweiLoginFaileNum);
  Tell(plea.title, plea.text);
  m_lblDesc->width(430);
}

void ViewTiny_LoginFail::Tell(std::string_view title, std::string_view reason) {
  lbl_Title->text(Spelled(title));
  m_lblDesc->text(Spelled(reason));
}

void ViewTiny_LoginFail::Retry() { Close(ActOut); }

void ViewTiny_LoginFail::OnTinyEscape() {
  // Escape means try again, even where the close button is shown.
  if (!Tut_Switch::IsTutMode()) Retry();
}

}  // namespace game
