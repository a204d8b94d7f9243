/*
 * Shows the success or the failure half of the popup, with texts chosen by the state number. Show
 * opens it and picks the texts; Tell switches the halves and fills the labels of the one in use.
 * After a success Tick draws a circle and then a tick by raising the fill of two sprites.
 */
#include "net/session/login/ViewTiny_LoginTips.h"

#include "engine/time.h"
#include "engine/widgets.h"
#include "hub/settings/ViewTiny_Set.h"
#include "platform/SinglPay.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_LoginTips, IView_Tiny)

namespace {

enum State { Bound = 1, OfAnotherPlayer = 2, NoNetwork = 10, BoundBefore = 20 };

std::string TextOf(std::string_view key) { return LocalizationFishS::Get(key); }

// The part of a circle or a tick that is drawn, `speed` of it a second once the delay is over.
void Draw(const Ref<Sprite>& sprite, float& delay, float speed) {
  // The delay is the caller's own field, so it runs down from frame to frame. From an empty fill
  // the circle starts after 0.3 seconds and takes a third of a second at speed 3; the tick starts
  // at 0.8, when the circle is full, and takes a quarter.
  delay -= Time::delta();
  if (delay <= 0) sprite->fill(sprite->fill() + speed * Time::delta());
}

}  // namespace

void ViewTiny_LoginTips::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnOK->onClick = {this, [this] { Close(); }};
}

void ViewTiny_LoginTips::Show(int state, std::string_view msg) {
  Open();
  m_btnOK->SetText(state == NoNetwork ? BuiltIn("重试", "Try again", "Coba lagi") : "_Btn_Sure");
  m_bIsPlayCircleAnim = state == Bound;
  switch (state) {
    case Bound:
      return Tell(true, TextOf("BindAccount_Success"), TextOf("BindAccount_Tips1"));
    case NoNetwork:
      return Tell(false, BuiltIn("账号登录失败", "Log on failed", "Gagal masuk"),
                  BuiltIn("当前网络不稳定，请检查您的网络", "Your network is unstable. Please check it.",
                          "Jaringanmu tidak stabil. Periksa dulu."));
    // The braces give channel its own scope; without them the jump to the later cases would cross
    // its initialization, which C++ forbids. This is the one state that uses msg.
    case BoundBefore: {
      const std::string channel = TextOf(EnumName(SinglPay::OnlinePayType));
      return Tell(false, TextOf("BoundAccount_Tips"), LocalizationFishS::Get("Setting_BoundAccount1", {channel, msg}));
    }
    case OfAnotherPlayer:
      // Living is checked because the settings popup may not be there, and then nobody needs to
      // hear of it.
      if (const auto settings = SingleView<ViewTiny_Set>::Living()) settings->HadBind();
      return Tell(false, TextOf("BindAccount_Failed"), TextOf("BindAccount_Tips2"));
    // An unlisted number, such as 3, is told as a failed binding.
    default:
      return Tell(false, TextOf("BindAccount_Failed"), TextOf("BindAccount_Tips3"));
  }
}

void ViewTiny_LoginTips::Tell(bool success, std::string_view title, std::string_view content) {
  m_goLoginSuccess->active(success);
  m_goLoginFailed->active(!success);
  (success ? m_lblTitleSuccess : m_lblTitleFailed)->text(std::string(title));
  (success ? m_lblContentSuccess : m_lblContentFailed)->text(std::string(content));
}

void ViewTiny_LoginTips::Tick() {
  if (!m_bIsPlayCircleAnim) return;
  Draw(m_sprCircle, _QuanTimer, 3);
  Draw(m_sprCheck, _DuiTimer, 4);
}

}  // namespace game
