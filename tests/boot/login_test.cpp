/*
 * Checks which way the start takes to log a player in, and what it does with the answers.
 * StartLogin only notes which of four methods PreStart::Login calls for a given channel and
 * player. StartRegistration lets the login run on, with a scripted server for the game's side and
 * a replaced host function for the channel's side. In both, Login is a coroutine, so time has to
 * pass before a result can be seen. Much of the state is static or stored in Preferences, and it
 * must be set before Login starts.
 */
#include "boot/PreStart.h"
#include "boot/start/reminders.h"
#include "engine/device.h"
#include "engine/script/script.h"
#include "net/session/AccountX.h"
#include "net/session/ResAccount.h"
#include "net/session/ScriptedPeer.h"
#include "net/session/login/ViewTiny_BindPhoneNumber.h"
#include "net/session/login/ViewTiny_LoginFail.h"
#include "net/session/login/ViewTiny_TouristLogin.h"
#include "platform/Activity.h"
#include "platform/UsePackage.h"
#include "player/zq_UserInfo.h"
#include "ui/stage.h"

namespace game {
namespace {

using enum PayType_Online;

class StartLogin : public UiScene {
 protected:
  StartLogin() {
    script.Offer("took", [this](const std::vector<Any>& way) {
      taken += way.at(0).value<std::string>() + " ";
      return Any();
    });
    // Hooks each of the four ways, so that taking one adds its name to the record.
    script.Run(R"(
      for _, way in ipairs {"_GoTourist", "_GoAccount", "_ActBind", "LoginChannelAccount"} do
        hook("PreStart", way, function() took(way) end)
      end)",
               "ways");
    NetLogin::ConnState = NetLogin::ConnOk;
  }
  // Sets up one player, runs the login and gives back the ways taken. Each name is followed by a
  // space, so a second way taken by mistake would show in the comparison.
  std::string WayOf(PayType_Online channel, int uid, int logins, bool byAccount, const char* account) {
    SinglPay::OnlinePayType = channel;
    AccountX::UID(uid);
    AccountX::CUID(account);
    Preferences::Set("LoginCount", logins);
    zq_UserInfo::Instance().AccountLogin(byAccount);
    taken.clear();
    PreStart::Instance->m_bAndroidInitSuccess = true;
    PreStart::GoCoroutine(PreStart::Instance->Login({}));
    drive::Run(1.2F);
    return taken;
  }
  Script script;
  std::string taken;
};

TEST_F(StartLogin, GoesTheWayOfTheChannelAndThePlayer) {
  // The third and fourth channels and the fifth go through the channel's own login whatever the
  // player's state. In the channel with four rows the player decides: a new one is a guest, one
  // with an account uses it, and one without is asked to bind at login 3 but not at login 4. The
  // next test shows which counts ask.
  const struct {
    PayType_Online channel;
    int uid, logins;
    bool byAccount;
    const char *account, *way;
  } cases[] = {
      {baidu, 0, 0, false, "", "_GoTourist "},         {samsung, 7, 3, true, "", "_GoTourist "},
      {oppo, 7, 3, false, "", "LoginChannelAccount "}, {huawei, 0, 0, false, "", "LoginChannelAccount "},
      {mi, 0, 0, false, "", "LoginChannelAccount "},   {mi, 7, 3, true, "", "LoginChannelAccount "},
      {taptap, 0, 0, false, "", "_GoTourist "},        {taptap, 7, 3, false, "138", "_GoAccount "},
      {taptap, 7, 3, false, "", "_ActBind "},          {taptap, 7, 4, false, "", "_GoTourist "},
      {lenovo, 7, 4, false, "", "_GoTourist "},
  };
  for (const auto& each : cases) {
    EXPECT_EQ(each.way, WayOf(each.channel, each.uid, each.logins, each.byAccount, each.account))
        << EnumName(each.channel) << " " << each.uid << " " << each.logins;
  }
}

TEST(Guests, AreRemindedOfAnAccountLessAndLessOften) {
  std::vector<int> reminded;
  for (int count = 0; count < 100; ++count) {
    Preferences::Set("LoginCount", count);
    if (ZqUtil::PopupTapLoginUI()) reminded.push_back(count);
  }
  // The distance grows from 2 to 9 after login 11 and to 19 after login 56: 11, 20, 29, 38, 47,
  // 56, then 75 and 94. The very first count, 0, does not remind.
  EXPECT_THAT(reminded, ::testing::ElementsAre(1, 3, 5, 7, 9, 11, 20, 29, 38, 47, 56, 75, 94));
}

// Against a server that answers by script.
class StartRegistration : public UiScene {
 protected:
  StartRegistration() {
    NetLogin::EConnStage = NetConnStage::RegistOL;
    NetLogin::ConnState = NetLogin::ConnOk;
    PreStart::Instance->m_bAndroidInitSuccess = true;
    // Plays the channel: each question takes the next state from the list, 0 for success and 1 for
    // a refusal. A question beyond the end of the list throws, so a test must script as many
    // states as it expects questions.
    Activity::host = [this](const std::string& method, const std::string&) {
      Activity::Answer(method, states.at(asked++), "sailor&Finn");
      return std::string();
    };
  }
  // The host function is static and holds a pointer to this fixture, so it must be gone before the
  // fixture is.
  ~StartRegistration() override { Activity::host = nullptr; }
  void Start(PayType_Online channel) {
    UsePackage(channel);
    PreStart::GoCoroutine(PreStart::Instance->Login([this] { ++accepted; }));
    drive::Run(1.2F);
  }
  // Answers the registration as the server would, then gives the start time to act on it.
  void Answer(StateUnit state) {
    ResAccount answer;
    answer.UID = 42;
    answer.Msg = Ptr<ResMsg>::New(+state, std::vector<Any>{});
    server->AnswerText<proto::ResRegist>(ReplyText::Wrap(ToJson(answer)));
    drive::Run(1.2F);
  }
  Ref<ScriptedPeer> server = ScriptedPeer::New();
  std::vector<int> states{0};
  std::size_t asked = 0;
  int accepted = 0;
};

TEST_F(StartRegistration, SendsAGuestWithAnAccountToTheChannel) {
  Start(mz);
  EXPECT_EQ(1, zq_UserInfo::REGIST_TYPE);
  // The first try went out as a guest, type 1. This answer does not let the player in but makes
  // the start ask the channel and register again as type 2, with the part of the channel's answer
  // before "&" as account.
  Answer(StateUnit::ChannelAccount);
  EXPECT_EQ(0, accepted);
  EXPECT_EQ(2, zq_UserInfo::REGIST_TYPE);
  EXPECT_EQ("sailor", zq_UserInfo::ACCOUNT);
  Answer(StateUnit::OldPlayer);
  EXPECT_EQ(1, accepted);
  EXPECT_EQ(1, zq_UserInfo::Instance().AccountLogin());
}

TEST_F(StartRegistration, LetsThePlayerTryAgainAfterTheChannelRefused) {
  // Two refusals, then success, so the channel is asked three times in all.
  states = {1, 1, 0};
  Start(mi);
  for (int refused = 1; refused <= 2; ++refused) {
    ASSERT_TRUE(UI_ViewPool::IsLifeOn<ViewTiny_LoginFail>(true));
    // A late failure must not open a second window or ask again; the count of questions after the
    // loop would show that.
    PreStart::Instance->AndroidLoginFailed("late");  // changes nothing while the window is up
    // Closing the window is what starts the next try.
    drive::Back();
    drive::Run(1.5F);
  }
  EXPECT_EQ(3U, asked);
  EXPECT_FALSE(UI_ViewPool::IsLifeOn<ViewTiny_LoginFail>(true));
  Answer(StateUnit::OK);
  EXPECT_EQ(1, accepted);
}

// With a known player, a phone number as account and login 3, the start takes the account way, so
// the player must count as logged in by account.
TEST_F(StartRegistration, KnowsThatWhoComesByPhoneIsNoGuest) {
  AccountX::UID(7);
  AccountX::CUID("13812345678");
  Preferences::Set("LoginCount", 3);
  Start(taptap);
  Answer(StateUnit::OldPlayer);
  EXPECT_EQ(1, accepted);
  EXPECT_EQ(1, zq_UserInfo::Instance().AccountLogin());
}

// The start keeps all input locked; these windows have to be usable all the same.
TEST_F(StartRegistration, LetsWhoeverClosesThePhoneLoginPlayAsAGuest) {
  // Holds the lock until the test ends, as the start does.
  const InputLock start;
  AccountX::UID(7);
  Preferences::Set("LoginCount", 3);
  Start(taptap);
  // The window must be running and the button must really take the tap. A failed ASSERT leaves
  // only this lambda, so the steps after it still run.
  const auto tap = [](const Ref<IView>& window, const char* button) {
    ASSERT_TRUE(window && window->Running());
    ASSERT_TRUE(drive::Tap(window->node()->FindDeep(button)));
    drive::Run(1);
  };
  // Closing the phone login leads to the guest window, and its bind button leads back. The round
  // is made twice, and each window is looked up anew just before it is tapped. Only the guest
  // button then registers, as type 1.
  tap(SingleView<ViewTiny_BindPhoneNumber>::Living(), "m_btnClose");
  tap(SingleView<ViewTiny_TouristLogin>::Living(), "btn_Bind");
  tap(SingleView<ViewTiny_BindPhoneNumber>::Living(), "m_btnClose");
  tap(SingleView<ViewTiny_TouristLogin>::Living(), "btn_Tourist");
  EXPECT_EQ(1, zq_UserInfo::REGIST_TYPE);
  Answer(StateUnit::OldPlayer);
  EXPECT_EQ(1, accepted);
}

}  // namespace
}  // namespace game
