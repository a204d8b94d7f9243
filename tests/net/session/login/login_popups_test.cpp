/*
 * Checks the popups around the login: the failed channel login, the proof of a phone number, the
 * choice between guest and account, and the waiting dots. Popups are opened directly and worked by
 * taps on their named parts, with enough time run after each tap for its effect to show. What they
 * decide on, such as the reason of a failure or the server's time, is static state that the tests
 * set beforehand. Handles to a popup turn false once it is destroyed, and many checks rest on
 * that.
 */
#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "engine/device.h"
#include "net/session/login/LongTimeTip.h"
#include "net/session/login/ViewTiny_BindPhoneNumber.h"
#include "net/session/login/ViewTiny_LoginFail.h"
#include "net/session/login/ViewTiny_TouristLogin.h"
#include "platform/SinglPay.h"
#include "player/zq_UserInfo.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/stage.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/TinyPanelMgr.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::HasSubstr;

namespace {

class LoginPopups : public UiScene {
 protected:
  LoginPopups() { Node::New("Language")->Add<LangS>(); }
  static Ref<Node> Part(const Ref<IView_Tiny>& popup, const char* name) { return popup->node()->FindDeep(name); }
  static bool Tap(const Ref<IView_Tiny>& popup, const char* name) {
    // Whether the tap met the part is noted before time runs on, because the popup may be gone
    // afterwards.
    const bool met = drive::Tap(Part(popup, name));
    drive::Run(0.5F);
    return met;
  }
};

// --- The failed login

TEST_F(LoginPopups, FailureTellsTheReason) {
  SinglPay::OnlinePayType = PayType_Online::huawei;
  struct Case {
    int cancel, failures;
    const char* text;
  };
  // The cancel code picks the text, and for code 1 the number of failures does so too: 1, 3, 6 and
  // 7 failures each give another one.
  const Case cases[] = {{0, 1, "网络连接失败，请退出或重试"},
                        {13, 1, "请安装华为移动服务"},
                        {1, 1, "请登陆华为账号，进入游戏"},
                        {1, 3, "亲，登陆一下华为账号吧"},
                        {1, 6, "亲，没有华为账号吗，手机号注册一个也很快的"},
                        {1, 7, "亲，需要华为账号登陆哦~~"}};
  for (const Case& one : cases) {
    PreStart::UserLoginCancel = one.cancel;
    PreStart::huaweiLoginFaileNum = one.failures;
    const Ref<ViewTiny_LoginFail> popup = ViewTiny_LoginFail::Instance();
    popup->Open(0);
    EXPECT_EQ(one.text, TextOf(popup->node(), "m_lblDesc"));
  }
}

TEST_F(LoginPopups, FailureIsAnsweredByTryingAgain) {
  int retries = 0;
  for (const bool byBackKey : {false, true}) {
    const Ref<ViewTiny_LoginFail> popup = ViewTiny_LoginFail::Instance();
    popup->Open(0);
    popup->ActOut = [&retries] { ++retries; };
    drive::Run(1);
    EXPECT_FALSE(Part(popup, "m_BtnClose")->active());
    // Neither a close button nor a tap outside may end this popup, as trying again is the sole way
    // on.
    drive::Tap({-300, 500});  // beside it
    drive::Run(0.5F);
    ASSERT_TRUE(popup);
    if (byBackKey) {
      // The back key has to act like the button, so both rounds together give two retries.
      popup->OnTinyEscape();
      drive::Run(0.5F);
    } else {
      EXPECT_TRUE(Tap(popup, "btn"));
    }
    EXPECT_FALSE(popup);
  }
  EXPECT_EQ(2, retries);
}

TEST_F(LoginPopups, WithoutARealNameTheGameCanOnlyBeLeft) {
  PreStart::UserLoginCancel = 17;
  ViewTiny_LoginFail::Instance()->Open(0);
  drive::Run(1);
  // Code 17 brings up another notice in place of the failure, so it is fetched as the topmost
  // popup.
  const Ref<IView_Tiny> notice = UIManager::GetTopViewTiny();
  EXPECT_EQ(1, TinyPanelMgr::QueueSize());
  EXPECT_GT(notice->GetPanel()->depth(), View_Masks::GetPanelDepth());
  EXPECT_THAT(TextOf(notice->node(), "lblContent"), HasSubstr("实名认证"));
  // Escape must leave the notice open; the tap on its exit button below would miss otherwise.
  notice->OnTinyEscape();
  drive::Run(1);
  EXPECT_TRUE(Tap(notice, "btnExit"));
  EXPECT_THAT(drive::Left(), ElementsAre("quit"));
}

// --- The proof of a phone number

class PhoneNumbers : public LoginPopups {
 protected:
  PhoneNumbers() {
    // The reply is kept instead of called, so that a test decides when the answer comes, whether
    // it is good, or that it stays out. A request without a code is noted with a space at its end,
    // as in "13800000001 ".
    SmsService::host = [this](const SmsService::Request& request, const SmsService::Reply& reply) {
      asked.push_back(request.phone + " " + request.code);
      answer = reply;
    };
    // A fixed server time, which Pass moves on, makes the countdown predictable.
    ToolTime::SerTimeNewest = DateTime(2024, 3, 7);
  }
  Ref<ViewTiny_BindPhoneNumber> Open() {
    const Ref<ViewTiny_BindPhoneNumber> popup = SingleView<ViewTiny_BindPhoneNumber>::Instance();
    popup->Show(AcctAction::Login, [this] { proven.push_back(SMS::Phone); }, [this] { ++left; });
    drive::Run(1);
    return popup;
  }
  static void Fill(const Ref<IView_Tiny>& popup, const char* field, const char* value) {
    Part(popup, field)->Get<InputField>()->value(value);
  }
  static void Pass(double seconds) {
    ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddSeconds(seconds);
    drive::Frames(2);
  }
  static std::string CountDown(const Ref<IView_Tiny>& popup) {
    return Part(popup, "m_btnGetCode")->Get<ClickDad>()->Text()->text();
  }

  std::vector<std::string> asked, proven;
  SmsService::Reply answer;
  int left = 0;
};

TEST_F(PhoneNumbers, OnlyTheNumberThatWasCheckedIsProven) {
  const auto popup = Open();
  Fill(popup, "m_InputPhoneNum", "138000");
  Tap(popup, "m_btnGetCode");
  EXPECT_THAT(asked, ElementsAre());  // too short
  Fill(popup, "m_InputPhoneNum", "13800000001");
  Tap(popup, "m_btnGetCode");
  // Three digits are no full code, so this attempt must not reach the service; the one with four
  // does.
  Fill(popup, "m_InputCode", "123");
  Tap(popup, "m_btnVarifyCode");
  Fill(popup, "m_InputCode", "1234");
  Tap(popup, "m_btnVarifyCode");
  EXPECT_THAT(asked, ElementsAre("13800000001 ", "13800000001 1234"));
  EXPECT_FALSE(Tap(popup, "m_btnVarifyCode"));  // once is enough
  // The field changes while the proof is under way. The number that counts is the one that was
  // sent, not the one now shown.
  Fill(popup, "m_InputPhoneNum", "13800000002");
  answer(true, "");
  drive::Frames(2);
  EXPECT_THAT(proven, ElementsAre("13800000001"));
  EXPECT_TRUE(popup && popup->Running());  // until what follows has succeeded too
}

TEST_F(PhoneNumbers, NextCodeTakesHalfAMinute) {
  auto popup = Open();
  Fill(popup, "m_InputPhoneNum", "13800000001");
  Tap(popup, "m_btnGetCode");
  Pass(10);
  // Ten of the thirty seconds are over, which leaves 20.
  EXPECT_EQ("再次发送(20s)", CountDown(popup));
  EXPECT_TRUE(Tap(popup, "m_btnClose"));
  EXPECT_EQ(1, left);
  popup = Open();
  // The wait outlives the popup that began it. The new one goes on below 20 instead of offering a
  // code at once or starting again at 30.
  EXPECT_THAT(CountDown(popup), HasSubstr("再次发送(1"));  // some time has passed
  // The steps add up to 40 and then 95 seconds at least. The wait must have ended at the first and
  // must not come back at the second.
  for (const double seconds : {30, 55}) {
    Pass(seconds);
    EXPECT_EQ("获取验证码", CountDown(popup));
  }
}

TEST_F(PhoneNumbers, FailedProofCanBeRepeated) {
  const auto popup = Open();
  Fill(popup, "m_InputPhoneNum", "13800000001");
  Fill(popup, "m_InputCode", "1234");
  Tap(popup, "m_btnVarifyCode");
  answer(false, "wrong");
  drive::Run(1);
  EXPECT_EQ("手机号验证失败！", TextOf(ViewTiny_CommonPrompt::Instance->node(), "m_lblContent"));
  EXPECT_TRUE(Tap(ViewTiny_CommonPrompt::Instance, "m_btnA"));
  // A refusal frees the button again as soon as its prompt is answered.
  EXPECT_TRUE(Tap(popup, "m_btnVarifyCode"));
  // Silence must not block the button for good: after a minute it can be pressed again.
  drive::Run(61);  // no answer at all
  EXPECT_TRUE(Tap(popup, "m_btnVarifyCode"));
  // One for the refused attempt, one for the unanswered and one for the last. No code was
  // requested here, so all three are proofs.
  EXPECT_EQ(3U, asked.size());
}

// --- The rest

TEST_F(LoginPopups, GuestOrAccountHasToBeChosen) {
  const Ref<ViewTiny_TouristLogin> popup = ViewTiny_TouristLogin::Instance();
  int type = -1;
  popup->Open([&type] { type = zq_UserInfo::REGIST_TYPE; });
  drive::Run(1);
  // Neither Out nor the back key may close the popup before a choice is made.
  popup->Out();
  popup->OnTinyEscape();
  drive::Run(1);
  ASSERT_TRUE(popup && popup->Running());
  EXPECT_TRUE(Tap(popup, "btn_Tourist"));
  // The type is read inside the callback, so it has to be set before the callback runs; -1 would
  // mean that it was not called.
  EXPECT_EQ(1, type);
  EXPECT_FALSE(popup);
}

TEST_F(LoginPopups, DotsGoOnWhileTheGameLogsIn) {
  CommUIRem::ShowLongTimeTip();
  const Ref<LongTimeTip> tip = Node::FindType<LongTimeTip>();
  ASSERT_TRUE(tip);
  // The index wraps around: 7 becomes 1. The next step shows three dots and the one after it
  // starts again with a single one.
  tip->Index(7);
  EXPECT_EQ(1, tip->Index());
  drive::Run(0.6F);
  EXPECT_EQ(". . .", TextOf(tip->node(), "lbl_point"));
  drive::Run(0.6F);
  EXPECT_EQ(".", TextOf(tip->node(), "lbl_point"));
  CommUIRem::HideLongTimeTip();
  // No frame runs in between, so hiding has to remove the tip at once.
  EXPECT_FALSE(tip);
}

}  // namespace
}  // namespace game
