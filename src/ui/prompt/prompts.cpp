// The ready-made prompts.
#include <algorithm>

#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "engine/device.h"
#include "engine/widgets.h"
#include "net/session/NetLogin.h"
#include "platform/ios/SingleIOSPluginS.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/builtIn.h"
#include "web/GoUtilS.h"

namespace game {

using Prompt = ViewTiny_CommonPrompt;

namespace {

std::string Again() { return BuiltIn("重试", "Try again", "Coba lagi"); }

// In until, {0} is the number of days, {1} the end of the ban and {2} the address of the service.
// The text in always has no placeholders and serves when the period is unknown.
struct Ban {
  Language language;
  const char *title, *button, *until, *always;
};
constexpr Ban kBans[] = {
    {Language::Lan_Chinese, "提示", "确定",
     "尊敬的钓鱼者：您在游戏中有疑似违规行为，暂时封停{0}天，至{1}。\n如有疑问请联系客服邮箱：{2}。\n"
     "我们将及时处理您的反馈，避免系统误判。",
     "尊敬的钓鱼者：由于您在游戏中存在违规行为，该账号被停封"},
    {Language::Lan_ChineseTrandition, "提示", "確定",
     "尊敬的釣魚者：您在遊戲中有疑似違規行為，暫時封停{0}天，至{1}。 \n如有疑問請聯繫客服郵箱：{2}。 \n"
     "我們將及時處理您的反饋，避免系統誤判。",
     "尊敬的釣魚者：由於您在遊戲中存在違規行為，該帳號被停封"},
    {Language::Lan_English, "Tips", "Confirm",
     "Dear phishers: You have a suspected violation in the game,temporarily suspended for {0} days,to {1}.\n"
     "If you have any questions,please contact customer service email:{2}.\n"
     "We will process your feedback in a timely manner to avoid system misjudgment.",
     "Dear angler: your account has been suspended because of a violation in the game."},
    {Language::Lan_Indonesia, "Pemberitahuan", "OK",
     "Pemancing yang terhormat: ada dugaan pelanggaran di permainanmu. Akunmu ditangguhkan {0} hari, sampai {1}.\n"
     "Kalau ada pertanyaan, hubungi {2}.\nKami akan segera memeriksanya agar tidak ada kekeliruan.",
     "Pemancing yang terhormat: akunmu ditangguhkan karena pelanggaran di dalam permainan."},
};
// A language without an entry gets the first one, so the order of the table matters: whatever
// stands first is the fallback.
const Ban& BanNotice() {
  const auto* own = std::ranges::find(kBans, LocalizationFishS::ELan(), &Ban::language);
  return own == std::end(kBans) ? kBans[0] : *own;
}

// One button and no cross, above what masks the screen.
Prompt::Self Insist(std::string_view text, std::string_view button, bool isLocalize = true) {
  const Prompt::Self prompt = Prompt::InstantiateIt();
  // Null is handed on to the callers, and each of them checks for it before going further.
  if (!prompt) return prompt;
  prompt->ContentText(text);
  prompt->Btn1Text(button, false, isLocalize);
  prompt->m_btnClose->node()->active(false);
  prompt->IsEscape(false);  // without an answer nothing would go on
  prompt->SetPanelDepth(View_Masks::GetPanelDepth() + 1);
  return prompt;
}

// Replaces the whole answer of the prompt. Code that sets ActJudge1 after this drops the action,
// and must then see to the hiding itself.
void AnswerBy(const Prompt::Self& prompt, ActionDefault act) {
  prompt->ActJudge1 = [act = std::move(act)](Prompt::Self self, bool yes) {
    self->Hide(false);
    if (yes) act();
  };
}

// The error dialogs: an action on the only button.
Prompt::Self Retry(std::string_view text, std::string_view button, ActionDefault act, bool isLocalize = true) {
  const Prompt::Self prompt = Insist(text, button, isLocalize);
  if (prompt) AnswerBy(prompt, std::move(act));
  return prompt;
}

// The label is switched on first, but ShowErrInfo has the last word and hides it again for a
// positive code. With 0 it is not called, so the label stays on with the text it already has.
void ShowCode(const Prompt::Self& prompt, int code) {
  prompt->m_lblError->node()->active(true);
  if (code != 0) prompt->ShowErrInfo(code);
}

// Sends the event at the press of the button, not when the error appears, and then runs the
// action.
ActionDefault Reported(ActionDefault act) {
  return [act = std::move(act)] {
    GoUtilS::ExEvent("loading net error and retry");
    act();
  };
}

Routine ShowLater(Prompt::Self prompt) {
  co_await Seconds(2.5F);
  // The caller has held the prompt since before the wait and may have got rid of it by now; then
  // nothing is shown.
  if (prompt) prompt->Show();
}

void GoToUpdate(const std::string& address) {
  // Without an address the press has no effect but the log entry.
  if (address.empty()) return Debugger::LogError("提供的url无效");
  if (BuildManagerS::OnPlatform() == PlayPlatform::IOS) return SingleIOSPluginS::ForceGoAppStore(address);
  Device::OpenAddress(address);
}

}  // namespace

// --- Notices

Prompt::Self Prompt::InstantiateSimpleDelay(std::string_view text, ActionDefault disMissAfterOnce, const Args& para) {
  // There is no timer here: the prompt is only prepared, and the caller shows it when it likes.
  // InstantiateSimple is the same with Show added.
  const Self prompt = InstantiateIt();
  if (!prompt) return prompt;
  prompt->ContentText(text, true, para);
  // The answer is ignored, so the cross runs the action just as the button does. The action comes
  // before Hide, the other way round from AnswerBy.
  prompt->ActJudge1 = [act = std::move(disMissAfterOnce)](Self self, bool) {
    act();
    self->Hide(false);
  };
  return prompt;
}

Prompt::Self Prompt::InstantiateSimple(std::string_view text, ActionDefault disMissAfterOnce, const Args& para) {
  const Self prompt = InstantiateSimpleDelay(text, std::move(disMissAfterOnce), para);
  if (prompt) prompt->Show();
  return prompt;
}

void Prompt::NonageTip(std::string_view str, bool isOut) {
  const Self prompt = Insist(str, "确定");
  if (!prompt) return;
  prompt->TitleText("提示");
  prompt->ActJudge1 = [isOut](Self self, bool) {
    // With isOut the only answer ends the program; otherwise it just closes the notice.
    if (isOut) return Device::Quit();
    self->Out();
  };
  prompt->Show();
}

void Prompt::RepeatLoginTips(std::string_view strContent) {
  const Self prompt = Insist(strContent, LocalizationFishS::PreFont("_Btn_Sure", BuiltIn("确定", "OK", "OK")), false);
  if (!prompt) return;
  prompt->m_lblContent->font(30);
  // No Hide here: the cross is gone and escape is off, so the player can only quit and never gets
  // past the notice.
  prompt->ActJudge1 = [] { Device::Quit(); };
  prompt->Show();
}

void Prompt::ShowForbidGame(const std::vector<std::string>& objs) {
  // The first entry is the start of the ban and the second its end. If there are fewer than two,
  // or either can't be parsed, both texts of the period are left out and the notice falls back to
  // ban.always.
  const auto begin = objs.size() > 1 ? DateTime::Parse(objs[0]) : std::nullopt;
  const auto end = objs.size() > 1 ? DateTime::Parse(objs[1]) : std::nullopt;
  const Ban& ban = BanNotice();
  std::string text = ban.always;
  if (begin && end) {
    // The days come from the difference, so a start and an end one week apart give 7. The end is
    // shown just as it was received.
    text = Text::Format(ban.until, {(*end - *begin).days(), objs[1],
                                    LocalizationFishS::PreFont("_ServiceMail", "service@fishing.example")});
  }
  // Insist takes its text as a key, so the finished text is set below, with the lookup off.
  const Self prompt = Insist("", ban.button, false);
  if (!prompt) return;
  prompt->TitleText(ban.title, false);
  prompt->ContentText(text, false);
  prompt->m_lblContent->font(30);
  prompt->m_lblContent->height(144);
  prompt->m_lblContent->align(Align::Left);
  prompt->ActJudge1 = [] { Device::Quit(); };
  prompt->Show();
}

void Prompt::RaceNotEndRemider(ActionDefault act) {
  const Self prompt = InstantiateIt();
  if (!prompt) return;
  prompt->ContentText("_RaceNotEnd");
  prompt->m_lblContent->font(30);
  // Only the horizontal spacing depends on the language; the distance between lines stays as it
  // was.
  prompt->m_lblContent->spacing({IsChinese() ? 10 : 0, prompt->m_lblContent->spacing().y});
  prompt->TwoButtons();
  prompt->AquaBtnLeftText("_Btn_Sure");
  prompt->AquaBtnRightText("_Btn_Cancel");
  // In this prompt the left button is the one that confirms, so the action hangs on ActAquaJudge.
  prompt->ActAquaJudge = [act = std::move(act)](Self self) {
    self->Hide(true);
    act();
  };
  // The right button reads "Cancel" here although it reports yes. The flag is therefore ignored,
  // and that button and the cross both just close.
  prompt->ActJudge1 = [](Self self, bool) { self->Hide(true); };
  prompt->Show();
}

// --- Errors

Prompt::Self Prompt::ShowNetError(ActionDefault act, int errcode) {
  // Only negative codes are sent as an event, while the log gets every code.
  if (errcode < 0) GoUtilS::ExEvent("loading net error :" + std::to_string(errcode));
  Debugger::LogError("ShowNetError errcode : " + std::to_string(errcode));
  const Self prompt = Retry(BuiltIn("连接服务器失败", "Connect to server failed", "Gagal terhubung ke server"), Again(),
                            Reported(std::move(act)));
  if (!prompt) return prompt;
  ShowCode(prompt, errcode);
  // The prompt is returned at once but appears only after the delay in ShowLater. Callers can hold
  // it, and must not take it for visible.
  PreStart::GoCoroutine(ShowLater(prompt));
  return prompt;
}

Prompt::Self Prompt::ShowRestartGame(ActionDefault act, int errCode) {
  // The code changes only the name of the button: RETRY offers to try again, any other code just
  // confirms. The action is the same for both.
  const Self prompt =
      Retry(BuiltIn("当前网络不可用，请检查是否连接了可用的WiFi或移动网络",
                    "The current network is not available, please check if the available WiFi or "
                    "mobile network is connected",
                    "Jaringan tidak tersedia. Periksa WiFi atau data selulermu."),
            errCode == RETRY ? Again() : BuiltIn("确定", "Confirm", "OK"), Reported(std::move(act)), false);
  if (!prompt) return prompt;
  ShowCode(prompt, errCode);
  prompt->Show();
  return prompt;
}

void Prompt::ShowRegistError(ActionDefault act) {
  const std::string text =
      BuiltIn("获取游戏数据失败", "The game's data could not be fetched", "Data game gagal diambil");
  if (const Self prompt = Retry(text, Again(), std::move(act))) prompt->Show();
}

Prompt::Self Prompt::ShowFishingErr(ActionDefault act) {
  const Self prompt = Retry("_Error_CantConnect_Tip", "_Btn_Sure", std::move(act));
  if (prompt) prompt->Show();
  return prompt;
}

Prompt::Self Prompt::ShowFishingErr2(ActionDefault actWait, ActionDefault actNotHook) {
  // actNotHook lands on ActJudge1, which the right button of the row shares with button A.
  // TwoButtons hides A, so the text given for it here is not seen.
  const Self prompt = Retry("_Error_CantConnect_Tip", "", std::move(actNotHook));
  if (!prompt) return prompt;
  prompt->TwoButtons();
  prompt->AquaBtnLeftText("_But_Wait");
  prompt->AquaBtnRightText("_ReRob");
  prompt->ActAquaJudge = [actWait = std::move(actWait)](Self self) {
    self->Hide(false);
    actWait();
  };
  prompt->Show();
  return prompt;
}

Prompt::Self Prompt::ShowGetDataErr(std::string_view text, ActionDefault act) {
  const Self prompt = Retry(text, BuiltIn("重试", "Retry", "Coba lagi"), std::move(act));
  if (prompt) prompt->Show();
  return prompt;
}

// --- The route server's answers

Prompt::Self Prompt::ShowRouteError(ActionDefault act, Ptr<ResAddr> res) {
  constexpr int mustUpdate = 3, mayUpdate = 4;
  // res is read before anything is checked, so it must not be null.
  const bool updates = res->State == mustUpdate || res->State == mayUpdate;
  const Self prompt = Retry("", "", std::move(act));
  if (!prompt) return prompt;
  prompt->ContentText(res->R, false);
  prompt->m_lblContent->font(30);
  prompt->m_lblContent->spacing({prompt->m_lblContent->spacing().x, 28});
  prompt->m_lblContent->size({418, 114});
  // Replaces the depth that Insist set, one above the mask, with a higher one.
  prompt->SetPanelDepth(View_Masks::GetPanelDepth() + 21);
  // A positive state leaves the error label hidden, so the player sees a number only for negative
  // ones.
  if (res->State != 0) prompt->ShowErrInfo(res->State);
  const std::string title = BuiltIn("提示", "Tips", "Pemberitahuan");
  if (updates) {
    prompt->TitleText(title, false);
    prompt->Btn1Text(BuiltIn("去更新", "Go to update", "Perbarui"), false, false);
    // Takes the place of the answer set by Retry, so act does not run for an update. The prompt
    // isn't hidden either: it still stands when the player comes back from the store or the page.
    prompt->ActJudge1 = [url = res->Url](Self, bool yes) {
      if (yes) GoToUpdate(url);
    };
  } else {
    prompt->TitleText(LocalizationFishS::PreFont("_IsMaintain", title), false);
    prompt->Btn1Text(LocalizationFishS::PreFont("_FreeReFishing", Again()), false, false);
  }
  if (PreStart::IsGoogleLang) {
    // FitLanguage let this text run over its bounds; here it has to shrink into a width of 160
    // instead.
    prompt->m_btnA->Text()->overflow(Overflow::Shrink);
    prompt->m_btnA->Text()->width(160);
  }
  if (res->State == mayUpdate) {
    prompt->m_btnNoUpdate->node()->active(true);
    const Ref<Node> button = prompt->m_btnA->node();
    // Two buttons are showing now, so A moves sideways and keeps its height.
    button->localPosition({114, button->localPosition().y, 0});
    // The prompt closes by itself after this callback, see BindButtons. The callback holds res
    // until then.
    prompt->ActNoForceUpdate = [res] { NetLogin::NoForceUpdate(res); };
  }
  prompt->Show();
  return prompt;
}

Prompt::Self Prompt::ShowRouteError(ActionDefault act, int errcode) {
  if (errcode < 0) GoUtilS::ExEvent("route net error :" + std::to_string(errcode));
  Debugger::LogError("ShowRouteError : " + std::to_string(errcode));
  const Ptr<ResAddr> res = Ptr<ResAddr>::New();
  // Stands in for an answer of the server. State 2 is neither of the update states, so the other
  // function builds its plain dialog, where the button runs act.
  res->State = 2;
  res->R = LocalizationFishS::PreFont(
      "_FailLinkToCheck", BuiltIn("连接服务器失败，请检查网络", "Connect to server failed, please check network status",
                                  "Gagal terhubung ke server. Periksa jaringanmu."));
  const Self prompt = ShowRouteError(std::move(act), res);
  // The call above has hidden the label because of the positive state 2. Now the real code
  // decides: -5 brings it back as "(Error#5)", a positive one keeps it hidden.
  if (errcode != 0 && prompt) prompt->ShowErrInfo(errcode);
  return prompt;
}

}  // namespace game
