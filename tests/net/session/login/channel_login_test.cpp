/*
 * Plays the login through a channel's own account, with a scripted platform and a scripted game
 * server. LogIn picks the channel and shows the panel; the platform's answer then decides which
 * registration goes to the server, and Answer sends back the server's verdict, which lets the
 * player in or shows the failure. The platform's result is taken from state at the moment of the
 * call, so a test has to set it before LogIn.
 */
#include "boot/PreStart.h"
#include "net/session/ResAccount.h"
#include "net/session/ScriptedPeer.h"
#include "net/session/login/ViewTiny_Login.h"
#include "net/session/login/ViewTiny_LoginFail.h"
#include "platform/Activity.h"
#include "platform/UsePackage.h"
#include "player/zq_UserInfo.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

class ChannelLogin : public UiScene {
 protected:
  ChannelLogin() {
    server->Happens<proto::PeerConnected>();
    NetLogin::Instance->Stop("Connect");
    // Empties the server's notes, so that a test sees just the requests that its own login causes.
    server->Taken();
    Activity::host = [this](const std::string& method, const std::string&) {
      ++logins;
      Activity::Answer(method, state, "anna&Anna");
      return std::string();
    };
    panel = Node::New("Login")->Add<ViewTiny_Login>();
  }
  // Removed at once, so that no server is left over for the next test.
  ~ChannelLogin() override { DestroyNow(server->node()); }

  void LogIn(PayType_Online channel, bool bind) {
    UsePackage(channel);
    panel->Show([this] { ++entered; }, bind);
    drive::Frames(10);
  }
  void Answer(StateUnit state) {
    ResAccount answer;
    answer.Msg = Ptr<ResMsg>::New(+state);
    server->AnswerText<proto::ResRegist>(ReplyText::Wrap(ToJson(answer)));
    drive::Frames(3);
  }

  const Ref<ScriptedPeer> server = ScriptedPeer::New();
  Ref<ViewTiny_Login> panel;
  int state = 0, logins = 0, entered = 0;
};

TEST_F(ChannelLogin, RegistersTheAccount) {
  // Both rounds stay unanswered, so nobody has entered yet; bind decides between type 3 and type
  // 2.
  for (const bool bind : {true, false}) {
    LogIn(PayType_Online::mi, bind);
    EXPECT_THAT(server->Taken(), ElementsAre("Regist 0"));
    EXPECT_EQ("anna", zq_UserInfo::ACCOUNT);
    EXPECT_EQ(bind ? 3 : 2, zq_UserInfo::REGIST_TYPE);
  }
  EXPECT_EQ(0, entered);
  Answer(StateUnit::OldPlayer);
  EXPECT_EQ(1, entered);
  EXPECT_EQ(1, zq_UserInfo::Instance().AccountLogin());
  EXPECT_FALSE(panel);
}

TEST_F(ChannelLogin, WhoFailsPlaysAsAGuest) {
  state = 7;
  LogIn(PayType_Online::vivo, true);
  EXPECT_THAT(server->Taken(), ElementsAre("Regist 0"));
  // A failed channel login still registers, but as type 1 and without an account login.
  EXPECT_EQ(1, zq_UserInfo::REGIST_TYPE);
  Answer(StateUnit::OldPlayer);
  EXPECT_EQ(1, entered);
  EXPECT_EQ(0, zq_UserInfo::Instance().AccountLogin());
}

TEST_F(ChannelLogin, WhoHasAnAccountIsNoGuest) {
  state = 7;
  LogIn(PayType_Online::vivo, true);
  // The same failure as above, but here the server knows of an account, so the player gets the
  // failure view instead of entering.
  Answer(StateUnit::ChannelAccount);
  drive::Run(1);
  EXPECT_TRUE(SingleView<ViewTiny_LoginFail>::IsLifeOn(true));
  EXPECT_EQ(0, entered);
}

TEST_F(ChannelLogin, WhereAnAccountIsNeededTheFailureIsShownAfterOtherPrompts) {
  const ViewTiny_CommonPrompt::Self other = ViewTiny_CommonPrompt::InstantiateSimple("first");
  state = 7004;
  LogIn(PayType_Online::huawei, false);
  drive::Run(1);
  // The failure has to wait until the prompt that came first is answered.
  EXPECT_FALSE(SingleView<ViewTiny_LoginFail>::IsLifeOn());
  Click(other->m_btnA);
  drive::Run(2);
  ASSERT_TRUE(SingleView<ViewTiny_LoginFail>::IsLifeOn(true));
  EXPECT_EQ(1, PreStart::huaweiLoginFaileNum);
  EXPECT_THAT(server->Taken(), IsEmpty());

  state = 0;
  EXPECT_TRUE(drive::Tap(ViewTiny_LoginFail::Instance()->node()->FindDeep("btn")));
  drive::Run(1);
  EXPECT_EQ(2, logins);
  // The second attempt succeeds and gives type 3, although the panel was shown with bind false.
  EXPECT_EQ(3, zq_UserInfo::REGIST_TYPE);
}

TEST_F(ChannelLogin, ChannelWithoutLoginStartsNone) {
  LogIn(PayType_Online::demo, false);
  EXPECT_EQ(0, logins);
  EXPECT_THAT(server->Taken(), IsEmpty());
}

}  // namespace
}  // namespace game
