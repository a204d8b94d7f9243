// The settings' ways to bind and to change the player's account, by the channel of the package.
#include "hub/settings/ViewTiny_Set.h"
#include "net/session/AccountX.h"
#include "net/session/login/ViewTiny_BindPhoneNumber.h"
#include "net/session/login/ViewTiny_LoginTips.h"
#include "platform/Activity.h"
#include "platform/SMS.h"
#include "platform/UsePackage.h"
#include "server/played.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"

namespace game {
namespace {

// Taps the account buttons of the settings and compares what they then offer. Functions in
// Activity::host and SmsService::host answer for the store and the text messages, and peer() shows
// what the server has kept of it.
struct AccountWindow : PlayedWindows {
  static constexpr const char *kBind = "m_btnBindAccount", *kBound = "m_btnBindAccountGray",
                              *kSwitch = "m_btnSwitchAccount";

  // The channel is static and outlives the fixture; without the reset the next test would begin
  // with this one's.
  ~AccountWindow() override { SinglPay::OnlinePayType = PayType_Online::nil; }
  // A window left from the round before goes first, so that the new one comes up with the channel
  // already set.
  static void Open(PayType_Online channel) {
    SingleView<ViewTiny_Set>::TryKill();
    UsePackage(channel);
    SingleView<ViewTiny_Set>::Instance()->Show();
    drive::Run(0.5F);
  }
  // The answer comes inside the call itself, before host returns. State and message are captured
  // by copy because host is kept after this function has ended.
  static void TheStoreAnswers(int state, const std::string& message) {
    Activity::host = [state, message](const std::string& method, const std::string&) {
      Activity::Answer(method, state, message);
      return std::string();
    };
  }
  static Ref<Node> Button(const char* name) { return SingleView<ViewTiny_Set>::Living()->node()->FindDeep(name); }
  static std::string Shown() {
    std::string shown;
    for (const char* name : {kBind, kBound, kSwitch}) shown += Button(name)->active() ? '1' : '0';
    return shown;
  }
  static void Tap(const char* name) {
    EXPECT_TRUE(drive::Tap(Button(name))) << name;
    drive::Run(1);
  }
};

TEST_F(AccountWindow, OffersWhatTheChannelHas) {
  using enum PayType_Online;
  struct Row {
    PayType_Online channel;
    const char *guest, *member;  // bind, bound, switch
  };
  // Among these qihoo alone has the switch: a guest sees bind and switch, "101", a member bound
  // and switch, "011". wdj gives a guest nothing.
  const Row rows[] = {{mi, "100", "010"}, {wdj, "000", "010"},    {qihoo, "101", "011"},
                      {mz, "100", "010"}, {google, "100", "010"}, {taptap, "100", "010"}};
  for (const Row& row : rows) {
    for (const bool isMember : {false, true}) {
      zq_UserInfo::Instance().AccountLogin(isMember ? 1 : 0);
      AccountX::CUID(isMember ? "account" : "");
      Open(row.channel);
      EXPECT_EQ(isMember ? row.member : row.guest, Shown()) << EnumName(row.channel);
    }
  }
  drive::Picture("settings_account");
}

TEST_F(AccountWindow, BindsTheChannelsAccount) {
  // State 7 is a refusal here: nothing is bound and the buttons stay at "100".
  TheStoreAnswers(7, "");
  Open(PayType_Online::mi);
  Tap(kBind);
  EXPECT_EQ("100", Shown());
  // What precedes the & becomes the account, so "mine&Ann" gives "mine" here and at the server.
  TheStoreAnswers(0, "mine&Ann");
  const Vec3 place = Button(kBind)->localPosition();
  Tap(kBind);
  EXPECT_EQ("mine", peer().player.Account);
  EXPECT_EQ("mine", AccountX::CUID());
  EXPECT_TRUE(IsOpen<ViewTiny_LoginTips>());
  SingleView<ViewTiny_LoginTips>::TryKill();
  EXPECT_EQ("010", Shown());
  EXPECT_EQ(place, Button(kBound)->localPosition());
}

TEST_F(AccountWindow, BindsAPhone) {
  // The first number already belongs to another player, so binding it must fail and leave "100";
  // the second is free and gives "010".
  peer().players.Add().Account = "1390000000";
  Open(PayType_Online::taptap);
  for (const auto& [phone, shown] : {std::pair{"1390000000", "100"}, {"1390000001", "010"}}) {
    Tap(kBind);
    ASSERT_TRUE(IsOpen<ViewTiny_BindPhoneNumber>());
    SingleView<ViewTiny_BindPhoneNumber>::Living()
        ->node()
        ->FindDeep("m_InputPhoneNum")
        ->Get<InputField>()
        ->value(phone);
    SmsService::host = [](const SmsService::Request&, const SmsService::Reply& reply) { reply(true, ""); };
    Press<ViewTiny_BindPhoneNumber>("m_btnGetCode");
    SingleView<ViewTiny_BindPhoneNumber>::Living()->node()->FindDeep("m_InputCode")->Get<InputField>()->value("1234");
    Press<ViewTiny_BindPhoneNumber>("m_btnVarifyCode");
    drive::Run(1);
    EXPECT_EQ(shown, Shown()) << phone;
    // After the refused number the window may still be there, over the button that the next round
    // taps.
    if (IsOpen<ViewTiny_BindPhoneNumber>()) Press<ViewTiny_BindPhoneNumber>("m_btnClose");
    drive::Run(1);
  }
  EXPECT_EQ("1390000001", peer().player.Account);
}

TEST_F(AccountWindow, AnotherAccountBeginsWithTheNextStart) {
  TheStoreAnswers(0, "other");
  Open(PayType_Online::qihoo);
  // Any number but 0 would do; it must be gone once the switch is tapped, before the prompt is
  // answered.
  AccountX::UID(5);
  drive::ForgetLeft();
  Tap(kSwitch);
  EXPECT_EQ(0, AccountX::UID());
  EXPECT_TRUE(drive::Tap(ViewTiny_CommonPrompt::Instance->m_btnA->node()));
  EXPECT_THAT(drive::Left(), ::testing::Contains("quit"));
}

}  // namespace
}  // namespace game
