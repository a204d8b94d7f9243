/*
 * Asks the SMS service for a code, sends the typed code back with the number, and runs the
 * opener's action when the service confirms them. GetCode and VarifyCode note in _bindState which
 * of the two was asked, and OnAnswer receives the answers to both. Sending a code disables the
 * verify button until an answer, the timeout or the opener's SetReVerify enables it again. The
 * time of the last request is kept outside the popup, so reopening it doesn't shorten the wait.
 */
#include "net/session/login/ViewTiny_BindPhoneNumber.h"

#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "ui/toast/CommUIRem.h"

namespace game {

REGISTER(ViewTiny_BindPhoneNumber, IView_Tiny)

namespace {

constexpr const char* kZone = "86";
constexpr std::size_t kShortestNumber = 7, kShortestCode = 4;
constexpr int kSecondsBetweenCodes = 30;
constexpr float kLongestCheck = 60;

// When the last code was asked for, by the server's clock. It counts also for a popup opened later.
std::optional<DateTime> lastCode;

int SecondsToNextCode() {
  if (!lastCode) return 0;
  const double passed = (ToolTime::SerTimeNewest - *lastCode).totalSeconds();
  if (passed < 0) return 0;  // the clock has been set anew
  // The cap at 1000 keeps the cast to int in range after a long pause. 12.7 seconds passed count
  // as 12 and leave 18; from 30 on the result is 0.
  return std::max(kSecondsBetweenCodes - static_cast<int>(std::min(passed, 1000.0)), 0);
}

// The built-in texts are there in two languages; in others the layout's own stand.
void Say(const Ref<Label>& label, const char* chinese, const char* english) {
  if (IsChinese()) label->text(Spelled(chinese));
  if (LocalizationFishS::IsEnglish() && english) label->text(english);
}

void Toast(const char* chinese, const char* english) {
  CommUIRem::ShowCommonMark(IsChinese() ? Spelled(chinese) : english);
}

}  // namespace

void ViewTiny_BindPhoneNumber::OnCreated() {
  IView_Tiny::OnCreated();
  SmsService::setHandler({this, &ViewTiny_BindPhoneNumber::OnAnswer});
  m_btnClose->onClick = {this, &ViewTiny_BindPhoneNumber::Leave};
  m_btnGetCode->onClick = {this, &ViewTiny_BindPhoneNumber::GetCode};
  m_btnVarifyCode->onClick = {this, &ViewTiny_BindPhoneNumber::VarifyCode};
  // Otherwise the button could be pressed until the first Tick, even if a code was asked for a
  // moment ago.
  ShowCountDown();
}

void ViewTiny_BindPhoneNumber::Show(AcctAction acctType, ActionDefault act, ActionDefault actClose) {
  _Act = std::move(act);
  Open();
  // Only a login takes actClose and the login texts; for a binding actClose is dropped.
  if (acctType != AcctAction::Login) return;
  m_actClose = std::move(actClose);
  if (mBgCollider) OnclickEnhance::GetNew(mBgCollider)->onClick = nullptr;  // a login has to be answered
  Say(m_lblTitle, "手机号登录", nullptr);
  Say(lbl_VarifyCode, "登 录", nullptr);
}

void ViewTiny_BindPhoneNumber::Leave() { Close(m_actClose); }

void ViewTiny_BindPhoneNumber::OnTinyEscape() {
  if (!Tut_Switch::IsTutMode()) Leave();
}

void ViewTiny_BindPhoneNumber::SetReVerify() { m_btnVarifyCode->isEnabled(true); }

void ViewTiny_BindPhoneNumber::GetCode() {
  const std::string phone = m_InputPhoneNum->value();
  // A number of length 6 is refused and one of 7 goes through; only the length is checked here,
  // not the characters.
  if (Text::Length16(phone) < kShortestNumber) {
    Debugger::Log("手机号格式有误");
    return Toast("手机号格式有误", "Mobile phone number format is incorrect");
  }
  _bindState = SmsAction::GetCode;
  SmsService::getCode(phone, kZone);
  // Noted without waiting for the answer, so a request that fails also costs the 30 seconds.
  lastCode = ToolTime::SerTimeNewest;
  m_InputCode->value("");
}

void ViewTiny_BindPhoneNumber::VarifyCode() {
  const std::string code = m_InputCode->value();
  if (Text::Length16(code) < kShortestCode) {
    Debugger::LogError("验证码格式不对！！");
    return Toast("验证码输入有误", "Verification code input is incorrect");
  }
  _bindState = SmsAction::CommitCode;
  m_asked = m_InputPhoneNum->value();
  m_btnVarifyCode->isEnabled(false);
  // An answer doesn't stop the timer of its attempt. Left running, it would enable the button in
  // the middle of this one.
  CancelCalls("answer");
  After(kLongestCheck, {this, &ViewTiny_BindPhoneNumber::SetReVerify}, "answer");
  SmsService::commitCode(m_asked, kZone, code);
}

void ViewTiny_BindPhoneNumber::OnAnswer(SmsAction action, bool succeeded, const std::string& words) {
  if (!succeeded) {
    Debugger::LogError("SMSSDK ERROR : " + words);
    SetReVerify();
    // The text follows what was asked last, not the action that the answer names.
    ViewTiny_CommonPrompt::InstantiateSimple(
        _bindState == SmsAction::CommitCode
            ? BuiltIn("手机号验证失败！", "That code isn't right", "Kode itu tidak benar")
            : BuiltIn("请保持信号和网络正常", "Please check your connection", "Periksa koneksimu"));
    return;
  }
  // The answer to GetCode needs nothing more, as the countdown has been running since the request.
  if (action != SmsAction::CommitCode) return;
  SetReVerify();
  SMS::Phone = m_asked;  // not what may have been typed since
  _Act();
}

void ViewTiny_BindPhoneNumber::Tick() { ShowCountDown(); }

void ViewTiny_BindPhoneNumber::ShowCountDown() {
  const int seconds = SecondsToNextCode();
  m_btnGetCode->isEnabled(seconds == 0);
  if (seconds == 0) return Say(lbl_GetCode, "获取验证码", "get verification code");
  Say(lbl_GetCode, Text::Format("再次发送({0}s)", {seconds}).c_str(), Text::Format("(Resend {0}s)", {seconds}).c_str());
}

}  // namespace game
