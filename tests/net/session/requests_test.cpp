/*
 * Sends requests through NetLogin::Req to a scripted peer and checks when they leave, wait, repeat
 * and end. The peer's notes and those of the reply callbacks go into one list, so a single string
 * shows the order of both. The number after each note is in seconds and starts again once the
 * notes have been taken. Tests switch the connection with server->valid, raise connection events
 * with Happens and give replies with Answer, and time passes only while drive runs.
 */
#include "net/session/ProtocolCtrl.h"
#include "net/session/ScriptedPeer.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;

namespace {

class RequestPipeline : public UiScene {
 protected:
  RequestPipeline() : server(ScriptedPeer::New()) {}

  // Act reads two results, so a successful answer has to carry both; ActFail stands for every
  // other end. An outcome noted twice would show up in the compared string.
  template <class Request, class Reply, class... Args>
  void Ask(const Args&... args) {
    const auto reply = Ptr<Reply>::New();
    reply->Act = [this](const std::vector<Any>& result) {
      server->Note("done:" + result.at(0).value<std::string>() + result.at(1).value<std::string>());
    };
    reply->ActFail = [this] { server->Note("failed"); };
    NetLogin::Req(Ptr<Request>::New(args...), reply);
  }
  // Takes the notes as well as returning them, so each call shows only what has happened since the
  // one before.
  std::string After(float seconds) {
    drive::Run(seconds);
    return Text::Join(server->Taken(), ", ");
  }

  // The three phases build on each other: the late answer belongs to the request that was given up
  // in the second phase, so their order can't be changed.
  template <class Request, class Reply, class... Args>
  void CheckWait(const char* unconnected, const char* unanswered, const char* late, const Args&... args) {
    SCOPED_TRACE(unanswered);
    server->valid = false;
    Ask<Request, Reply>(args...);
    EXPECT_EQ(unconnected, After(20));
    server->valid = true;
    Ask<Request, Reply>(args...);
    EXPECT_EQ(unanswered, After(20));
    server->Answer<Reply>(1, "late");
    EXPECT_EQ(late, After(1));
  }

  const Ref<ScriptedPeer> server;
};

TEST_F(RequestPipeline, WaitAsTheirModeSays) {
  // 20 seconds without a connection, 20 without an answer, then a late one.
  // What the player has is in doubt after each give-up, and after a late answer.
  const char *late = "done:late 0, Connection 0", *dropped = "Connection 0";
  // Read the first row as follows. Without a connection the peer is told of the error at once,
  // Hook is passed on at 6 and fails at 12. With a connection it leaves at 0 and fails at 6, and
  // Connection follows in the same second. BuyEnergy isn't passed on without a connection and
  // fails at 6 already. TutRace differs in the last phase, where its late answer is dropped and
  // only Connection is noted.
  CheckWait<proto::ReqHook, proto::ResHook>("error 0, Hook 6, failed 12", "Hook 0, failed 6, Connection 6", late, 5);
  CheckWait<proto::ReqNonage, proto::ResNonage>("error 0, Nonage 6, failed 12", "Nonage 0, failed 6, Connection 6",
                                                late);
  CheckWait<proto::ReqBuyEnergy, proto::ResBuyEnergy>("error 0, failed 6", "BuyEnergy 0, failed 6, Connection 6", late);
  CheckWait<proto::ReqTutRace, proto::ResTutRace>("error 0, failed 6", "TutRace 0, failed 6, Connection 6", dropped);
}

TEST_F(RequestPipeline, InsistWhenTheyMust) {
  server->valid = false;
  Ask<proto::ReqMainQuestRead, proto::ResMainQuestRead>();
  // No failure after 20 seconds: this request outlasts the missing connection and leaves without a
  // new Ask as soon as the peer is valid.
  EXPECT_EQ("error 0", After(20));
  server->valid = true;
  EXPECT_EQ("MainQuestRead 0, MainQuestRead 6, MainQuestRead 11, MainQuestRead 16", After(20));
  EXPECT_NE(server->last.npos, server->last.find("repack"));
  // The first and the last find agree, so the text holds the mark once although it was sent four
  // times.
  EXPECT_EQ(server->last.find("repack"), server->last.rfind("repack"));
  server->Answer<proto::ResMainQuestRead>(1, "late");
  EXPECT_EQ("done:late 0, Connection 0", After(20));
}

// The action is taken by value, since a coroutine keeps its parameters across the pause while a
// reference could outlive its target.
Routine InTheNextFrame(ActionDefault act) {
  co_await NextFrame();
  act();
}

// The server would otherwise take the report of a lost fish for that of the next one.
TEST_F(RequestPipeline, GoInTheOrderInWhichTheyWereAsked) {
  const auto during = [this](const ActionDefault& asking) {  // a frame, as taps do
    server->After(0, asking);
    drive::Frames(2);
  };
  server->valid = false;
  during([this] { Ask<proto::ReqFishingFailed, proto::ResFishingFailed>(Arguments(), nullptr); });
  during([this] { Ask<proto::ReqHook, proto::ResHook>(1); });
  during([this] { Ask<proto::ReqBuyEnergy, proto::ResBuyEnergy>(); });
  // Throws away what was noted while the connection was missing; only the sending after it counts.
  server->Taken();
  server->valid = true;
  EXPECT_EQ("FishingFailed 0, Hook 0, BuyEnergy 0", After(0.1F));
  // Also before what is asked in the very frame in which the line is back.
  NetLogin::Instance->start(
      InTheNextFrame([this] { Ask<proto::ReqFishing, proto::ResFishing>(Arguments(), nullptr); }));
  // Connection has to come first, so that the server knows the player again. The three unanswered
  // requests follow in their old order, and the new cast comes last, although it is asked in the
  // same frame.
  server->Happens<proto::PeerConnected>();
  EXPECT_THAT(server->Taken(), ElementsAre("Connection 0", "FishingFailed 0", "Hook 0", "BuyEnergy 0", "Fishing 0"));
}

TEST_F(RequestPipeline, EndOnceHoweverTheyAreAnswered) {
  const std::string account = "my-account";
  // An empty text means that no prompt may appear, and a null one that a prompt must appear but
  // its wording isn't compared. With quits set, the button of the prompt ends the game.
  struct Row {
    int state;
    const char *outcome, *text;
    bool quits = false;
  };
  const Row rows[] = {{1, "done:ab 0", ""},
                      {-104, "failed 0", "_IsGetRewarded"},
                      {-204, "failed 0", "_ExcetionParameter"},
                      {-1, "failed 0", "Protocol :  proto.ResBindAccount  , State : -1"},
                      {-101, "failed 0", "Account_Other_Device", true},
                      {-102, "failed 0", "账号异常，请重新登录", true},  // at the login, before there are texts
                      {-103, "failed 0", "_ExcetionSave", true},
                      {-909, "failed 0", nullptr, true}};
  for (const Row& row : rows) {
    SCOPED_TRACE(row.state);
    Ask<proto::ReqBindAccount, proto::ResBindAccount>(Arguments{{"Account", account}}, nullptr);
    EXPECT_EQ("BindAccount 0", After(0.1F));
    server->Answer<proto::ResBindAccount>(row.state, "a", "b");
    EXPECT_EQ(row.outcome, After(1));
    const Ref<ViewTiny_CommonPrompt> prompt = ViewTiny_CommonPrompt::Instance;
    // True for a null text and for one with letters, false for the empty one: state 1 expects no
    // prompt, -909 expects one with any wording.
    ASSERT_EQ(!row.text || *row.text, prompt && prompt->Running());
    if (!prompt) continue;
    if (row.text) {
      EXPECT_EQ(row.text, prompt->m_lblContent->text());
    }
    // Forgets an earlier quit, which would otherwise count for this row; the prompt is destroyed
    // below for the same reason.
    drive::ForgetLeft();
    EXPECT_TRUE(drive::Tap(prompt->m_btnA));
    EXPECT_EQ(row.quits, !drive::Left().empty() && drive::Left().back() == "quit");
    DestroyNow(prompt->node());
  }
  // An answer that can't be read must still end its request, and the wait display with it, or the
  // player would stay locked out.
  for (const char* unreadable : {"", "no Base64!", "bm8gZ3ppcA=="}) {
    Ask<proto::ReqBuyEnergy, proto::ResBuyEnergy>();
    server->AnswerText<proto::ResBuyEnergy>(unreadable);
    EXPECT_EQ("BuyEnergy 0, failed 0", After(1));
    EXPECT_FALSE(View_Masks::IsShowWait());
  }
  // The state says success but the result is empty, so Act would find no first value; the request
  // has to end in ActFail, and once.
  Ask<proto::ReqBuyEnergy, proto::ResBuyEnergy>();
  server->AnswerText<proto::ResBuyEnergy>(ReplyText::Wrap(R"({"Msg":{"State":1},"Result":[]})"));
  EXPECT_EQ("BuyEnergy 0, failed 0", After(1));
  // The account was sent with each request of the table, yet neither kind of log line may contain
  // it.
  for (const LogKind kind : {LogKind::Info, LogKind::Error}) {
    for (const std::string& line : drive::Lines(kind)) EXPECT_EQ(line.npos, line.find(account)) << line;
  }
}

TEST_F(RequestPipeline, BlockTouchesUntilTheLastAnswer) {
  const Ref<Node> catcher = View_Masks::Instance->node()->FindDeep("m_tmNetCollider");
  ASSERT_TRUE(catcher);
  // The collider catches touches at height 0 and is moved away otherwise.
  const auto blocked = [&] { return catcher->localPosition().y == 0; };
  Ask<proto::ReqNonage, proto::ResNonage>();
  EXPECT_FALSE(blocked());
  Ask<proto::ReqBuyEnergy, proto::ResBuyEnergy>();
  Ask<proto::ReqTutRace, proto::ResTutRace>();
  EXPECT_TRUE(blocked());
  // Two of three are answered. BuyEnergy is still open, so the block must hold: it depends on the
  // open requests and not on the latest answer.
  server->Answer<proto::ResNonage>(1);
  server->Answer<proto::ResTutRace>(1);
  drive::Frames(3);
  EXPECT_TRUE(blocked());
  drive::Run(2);
  EXPECT_TRUE(View_Masks::IsShowWait());
  server->Answer<proto::ResBuyEnergy>(1);
  drive::Frames(2);
  EXPECT_FALSE(blocked() || View_Masks::IsShowWait());
}

// The heartbeat would take seconds.
TEST_F(RequestPipeline, CallAgainAtOnceWhenTheServerHangsUp) {
  Ask<proto::ReqBuyEnergy, proto::ResBuyEnergy>();
  // The connection has to be gone before the event is raised, since a request now finds the peer
  // invalid. The error is noted at second 0, and BuyEnergy isn't sent a second time.
  server->valid = false;
  server->Happens<proto::PeerDisconnected>();
  EXPECT_THAT(server->Taken(), ElementsAre("BuyEnergy 0", "error 0"));
}

TEST_F(RequestPipeline, FishingGoesOnAfterAReconnect) {
  const Arguments place{{"placeName", "lake"}};
  const auto act = [this] { server->Note("fish"); };
  ProtocolCtrl::CacheIt(DATA_TYPE::FishingRetry, {}, nullptr);
  // The cached cast keeps its own action, which is why the answer near the end is noted as "fish"
  // and not as "done".
  ProtocolCtrl::CacheIt(DATA_TYPE::Fishing, act, place);
  Ask<proto::ReqFishing, proto::ResFishing>(place, nullptr);
  server->Taken();
  server->Happens<proto::PeerConnected>();
  EXPECT_THAT(server->Taken(), ElementsAre("Connection 0", "Fishing 0"));  // still the first one
  // Long enough for the first request to be given up. From then on IsFishingErr holds the cached
  // cast back at each reconnect until it is cleared.
  drive::Run(13);
  EXPECT_TRUE(View_Masks::IsFishingErr);
  server->Taken();
  server->Happens<proto::PeerConnected>();
  EXPECT_THAT(server->Taken(), ElementsAre("Connection 0"));  // the player decides
  View_Masks::IsFishingErr = false;
  server->Happens<proto::PeerConnected>();
  EXPECT_THAT(server->Taken(), ElementsAre("Connection 0", "Fishing 0"));
  EXPECT_NE(server->last.npos, server->last.find("lake"));
  server->Answer<proto::ResFishing>(1);
  EXPECT_EQ("fish 0", After(0.1F));
  server->Happens<proto::PeerConnected>();
  EXPECT_THAT(server->Taken(), ElementsAre("Connection 0"));  // answered, so forgotten
}

TEST_F(RequestPipeline, ALostConnectionRepeatsOnlyTheStepItBroke) {
  NetLogin::EConnStage = NetConnStage::Config;
  server->Happens<proto::PeerConnected>();
  EXPECT_THAT(server->Taken(), ElementsAre("Connection 0"));
  NetLogin::Retry();
  EXPECT_THAT(server->Taken(), ElementsAre("reconnect 0"));
  // Once NetErrAct is set it takes the place of the reconnect: the event gives Connection and
  // download, and Retry gives download alone.
  NetLogin::NetErrAct = [this] { server->Note("download"); };
  server->Happens<proto::PeerConnected>();
  NetLogin::Retry();
  EXPECT_THAT(server->Taken(), ElementsAre("Connection 0", "download 0", "download 0"));

  // Before that the player registers again, and the way of a late channel login ends here too.
  NetLogin::EConnStage = NetConnStage::SDKLogin;
  server->Happens<proto::PeerConnected>();
  EXPECT_TRUE(server->Taken().empty());
  NetLogin::EConnStage = NetConnStage::ConnectRoute;
  drive::Frames();
  EXPECT_EQ(NetConnStage::RegistOL, NetLogin::EConnStage);
  // Noted twice, by this call and by the event after it; in this stage a new connection repeats
  // Regist and sends no Connection.
  NetLogin::Instance->Regist({});
  server->Happens<proto::PeerConnected>();
  EXPECT_THAT(server->Taken(), ElementsAre("Regist 0", "Regist 0"));
}

TEST_F(RequestPipeline, OutsideItARequestIsGivenUpToo) {
  const auto reply = Ptr<proto::ResHook>::New();
  View_Masks::Lock(true);
  NetLogin::WaitAndUnRegist(2, reply);
  // The limit is 2 seconds: the lock still holds at 1.5 and is gone at 2.5.
  drive::Run(1.5F);
  EXPECT_TRUE(View_Masks::IsLock());
  drive::Run(1);
  EXPECT_FALSE(View_Masks::IsLock());

  EXPECT_EQ("Valid", NetLogin::IsNetJudge());
  server->valid = false;
  EXPECT_EQ("InValid", NetLogin::IsNetJudge());
  NetLogin::Instance->peer = nullptr;
  EXPECT_EQ("", NetLogin::IsNetJudge());
}

}  // namespace
}  // namespace game
