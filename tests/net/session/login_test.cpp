// From the first connection to the player's data, against a route server and a game server that answer by script. The
// test steps them between the frames.
#include <deque>

#include "engine/json.h"
#include "engine/system/socket_server.h"
#include "net/session/ManageNetUI.h"
#include "net/session/NetLogin.h"
#include "net/session/NetQAS.h"
#include "net/session/ResAccount.h"
#include "net/session/URL.h"
#include "net/transport/HeartBeat.h"
#include "net/transport/NetworkPeer.h"
#include "net/transport/messages/Messages.h"
#include "net/transport/wire/Packet.h"
#include "player/zq_UserInfo.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;

namespace {

// Gives its answers in their order to the requests of one class, and notes all requests but the reports of how far the
// player has come.
class ScriptedServer : public Service {
 public:
  ScriptedServer(SocketServer& sockets, std::string request, std::string reply)
      : port(sockets.Listen(*this)), m_sockets(sockets), m_request(std::move(request)), m_reply(std::move(reply)) {}

  const int port;
  // One is used up for each matching request. While this is empty, requests are just noted, and a
  // test can send an answer later through Answer.
  std::deque<std::string> answers;
  std::vector<std::string> requests;
  int client = 0;

  // There must be an answer left, as front and pop_front on an empty deque are undefined.
  void Answer() {
    Say(m_reply, answers.front());
    answers.pop_front();
  }
  // Packs the text as the real protocol does and sends it to the client that joined last. Packets
  // are numbered from 1 on each connection.
  void Say(const std::string& message, const std::string& text) {
    Bytes frame;
    WritePacket(frame, ++m_sent, Catalogue::MessageId(message), SprotoPack::pack(TextMessage(text).encode()));
    m_sockets.Send(client, frame);
  }

 private:
  void Joined(int number) override {
    client = number;
    // Half a packet from a broken connection would spoil the first one of the next, so reading and
    // numbering both begin anew.
    m_reader = {};
    m_sent = 0;
  }
  void Received(int, std::span<const std::uint8_t> bytes) override {
    m_reader.Add(bytes);
    // One read may bring several packets or a part of one, so the reader is emptied until it has
    // no complete one left.
    while (const auto packet = m_reader.Next()) {
      const std::string& name = PeerManager::Instance().MsgMeta.GetByID(packet->MsgID).name;
      if (name == "proto.ReqTut") continue;
      requests.push_back(name);
      if (requests.back() == m_request && !answers.empty()) Answer();
    }
  }

  SocketServer& m_sockets;
  const std::string m_request, m_reply;
  PacketReader m_reader;
  std::uint16_t m_sent = 0;
};

// The server's verdict on a registration. The state decides how the client goes on, and the
// arguments fill in the text shown for it.
std::string Registered(int state, std::vector<Any> arguments = {}) {
  ResAccount answer;
  answer.UID = 42;
  answer.Msg = Ptr<ResMsg>::New(state, arguments);
  return ReplyText::Wrap(ToJson(answer));
}

// Brings up the client's connection nodes against both servers. Nothing connects until a test sets
// EConnStage to ConnectRoute, except where the URL is changed to a local server.
class Logins : public UiScene {
 protected:
  Logins() {
    drive::Frames();
    ManageNetUI::CanShowConnErrUI = true;
    URL::Use(ServerMode::OnlineRealease, "127.0.0.1:" + std::to_string(route.port));
    const Ref<Node> node = Node::New("net");
    login = node->Add<NetLogin>();
    login->peer = node->Add<NetworkPeer>();
    login->router = node->Add<NetworkRoute>();
  }
  // The client goes first, while the servers and their sockets, which are members, still exist.
  ~Logins() override { DestroyNow(login->node()); }

  bool Until(const std::function<bool()>& condition) {
    return drive::Until([&] {
      // The servers run in the test's own thread. Without this step they would neither see a
      // request nor send an answer.
      sockets.Step(0);
      return condition();
    });
  }
  // Waits for the prompt, presses its button and waits until it has gone.
  bool TryAgain() {
    if (!Until([] { return ViewTiny_CommonPrompt::Instance && ViewTiny_CommonPrompt::Instance->Running(); }))
      return false;
    // A copy follows this one prompt, even if Instance is cleared or set to a newer one by the
    // click.
    const Ref<ViewTiny_CommonPrompt> prompt = ViewTiny_CommonPrompt::Instance;
    Click(prompt->m_btnA);
    return Until([&] { return !prompt; });
  }
  std::string Address() const { return ToJson(ResAddr{1, game.port, "127.0.0.1", "", "", ""}); }
  void Regist() {
    login->Regist([this] { ++accepted; });
  }

  // Declared before the two servers, because they start to listen on it while they are
  // constructed.
  SocketServer sockets;
  ScriptedServer route{sockets, "proto.ReqServerAddr", "ResServerAddr"};
  ScriptedServer game{sockets, "proto.ReqRegist", "ResRegist"};
  Ref<NetLogin> login;
  int accepted = 0;
};

TEST_F(Logins, ReachTheGameThroughAllRefusals) {
  drive::Frames(5);
  EXPECT_FALSE(login->router->Valid());  // nobody has said yet who logs in

  // The first two answers each end in a prompt and cost one TryAgain; the third gives the address.
  // That makes three requests.
  route.answers = {"unreadable", R"({"State":2,"R":"maintenance"})", Address()};
  NetLogin::EConnStage = NetConnStage::ConnectRoute;
  ASSERT_TRUE(TryAgain());
  ASSERT_TRUE(TryAgain());
  ASSERT_TRUE(Until([] { return NetLogin::EConnStage == NetConnStage::RegistOL; }));
  EXPECT_EQ(3U, route.requests.size());
  EXPECT_TRUE(NetLogin::IsRouted());
  EXPECT_TRUE(game.requests.empty());

  // Again two refusals come first. State 3 then calls the callback but logs nobody in, and state
  // 2, left for the second Regist, completes the login.
  game.answers = {"unreadable", Registered(-208), Registered(3), Registered(2)};
  Regist();
  ASSERT_TRUE(TryAgain());
  ASSERT_TRUE(TryAgain());
  ASSERT_TRUE(Until([&] { return accepted == 1; }));
  EXPECT_EQ(StateUnit::ChannelAccount, login->RegistState());
  EXPECT_EQ(NetConnStage::RegistOL, NetLogin::EConnStage);
  EXPECT_FALSE(NetLogin::IsLogin());

  Regist();
  ASSERT_TRUE(Until([&] { return accepted == 2; }));
  EXPECT_EQ(NetConnStage::Config, NetLogin::EConnStage);
  EXPECT_TRUE(NetLogin::IsLogin());
  EXPECT_FALSE(zq_UserInfo::IS_NEW_PLAYER);
  EXPECT_EQ(1, zq_UserInfo::Instance().LoginCount());
  EXPECT_EQ(4U, game.requests.size());
}

TEST_F(Logins, CanBeginAgain) {
  route.answers = {Address(), Address()};
  game.answers = {Registered(1), Registered(2)};
  // Registering before there is a connection is allowed: the request waits until the game server
  // is reached.
  Regist();
  NetLogin::EConnStage = NetConnStage::ConnectRoute;
  ASSERT_TRUE(Until([&] { return accepted == 1; }));
  sockets.Drop(route.client);
  // The loss has to be noticed first, so that ReLogin starts with a route connection that is
  // really gone.
  ASSERT_TRUE(Until([&] { return !login->router->Valid(); }));
  drive::Frames(3);
  login->ReLogin();
  EXPECT_FALSE(NetLogin::IsLogin());
  // Regist is not called again; the callback from the first time has to serve the second login
  // too.
  ASSERT_TRUE(Until([&] { return accepted == 2; }));
  EXPECT_TRUE(NetLogin::IsLogin());
  EXPECT_THAT(game.requests, ElementsAre("proto.ReqRegist", "proto.ReqRegist"));
}

TEST_F(Logins, AskAgainWhenTheAnswerGetsLost) {
  route.answers = {Address()};
  Regist();
  NetLogin::EConnStage = NetConnStage::ConnectRoute;
  ASSERT_TRUE(Until([&] { return game.requests.size() == 1; }));
  const int first = game.client;
  // A sign of life without the awaited answer. The request is then repeated on the same
  // connection, whereas after further silence it comes on a new one.
  game.Say("ResHeartBeat", "");
  ASSERT_TRUE(Until([&] { return game.requests.size() == 2; }));
  EXPECT_EQ(first, game.client);  // there a slow answer still comes
  ASSERT_TRUE(Until([&] { return game.requests.size() == 3; }));
  EXPECT_NE(first, game.client);  // the line was dead

  // On a slow network that still delivers something, 25 seconds must pass without a fourth
  // request.
  NetQAS::ENetState = NetState::SLOW;
  game.Say("ResHeartBeat", "");  // or a part of a long answer
  const double end = Time::real() + 25;
  ASSERT_TRUE(Until([&] { return Time::real() > end; }));
  EXPECT_EQ(3U, game.requests.size());
  // One late answer for each of the three requests. The refusal brings up a prompt, the first
  // acceptance has to take it away, and the second must not call the callback again.
  game.answers = {Registered(-208), Registered(3), Registered(3)};
  game.Answer();
  ASSERT_TRUE(Until([] { return ViewTiny_CommonPrompt::Instance && ViewTiny_CommonPrompt::Instance->Running(); }));
  game.Answer();
  game.Answer();
  EXPECT_TRUE(Until([&] { return accepted > 0; }));
  drive::Run(1);
  EXPECT_EQ(1, accepted);
  EXPECT_FALSE(ViewTiny_CommonPrompt::Instance);
}

// Else each one that breaks would leave a heartbeat to the next, and a server that answers it badly be called ever more
// often.
TEST_F(Logins, SendOneHeartbeatHoweverManyConnectionsCameBefore) {
  login->node()->Add<HeartBeat>();
  route.answers = {Address()};
  NetLogin::EConnStage = NetConnStage::ConnectRoute;
  ASSERT_TRUE(Until([&] { return login->IsKnown(); }));
  for (int i = 0; i < 5; ++i) {
    const int before = game.client;
    login->peer->SocketReConnect(true);
    // Client numbers grow, so a greater one proves that a new connection was made and not that the
    // old one still stands.
    ASSERT_TRUE(Until([&] { return game.client > before && login->IsKnown(); }));
  }
  const double end = Time::real() + 1.5;
  ASSERT_TRUE(Until([&] { return Time::real() > end; }));
  // The list covers all six connections, the first and five more, so a heartbeat left over from an
  // earlier one would show up as a second entry.
  EXPECT_THAT(game.requests, ElementsAre("proto.ReqHeartBeat"));
}

TEST_F(Logins, EndForThoseWhoAreBanned) {
  route.answers = {Address()};
  game.answers = {Registered(-909, {"2024-03-01", "2024-03-11"})};
  Regist();
  NetLogin::EConnStage = NetConnStage::ConnectRoute;
  const auto notice = [] { return ViewTiny_CommonPrompt::Instance; };
  ASSERT_TRUE(Until([&] { return notice() && notice()->Running(); }));
  // The second argument has to appear in the notice, so that the player learns when the ban ends.
  EXPECT_NE(std::string::npos, notice()->m_lblContent->text().find("2024-03-11"));
  EXPECT_EQ(0, accepted);
  // A ban is a verdict and no connection error, so no error may stay marked that would lead to
  // another attempt.
  EXPECT_EQ(0, ManageNetUI::ErrorPos);
}

TEST_F(Logins, TellWhenTheRouteServerGivesNoAnswer) {
  NetLogin::EConnStage = NetConnStage::ConnectRoute;
  for (const std::size_t times : {1, 2}) {
    ASSERT_TRUE(Until([&] { return route.requests.size() == times; }));
    // Both kinds of silence have to lead to the prompt: a connection that breaks and one that
    // stays open without an answer.
    if (times == 1) sockets.Drop(route.client);  // later it keeps silent
    ASSERT_TRUE(TryAgain());
  }
  ASSERT_TRUE(Until([&] { return route.requests.size() == 3 && ViewTiny_CommonPrompt::Instance; }));
  route.answers = {R"({"State":2,"R":"maintenance"})"};
  route.Answer();  // late, but it counts
  // A reference to Instance itself, so it follows when the prompt about the silence gives way to
  // the one with the server's text.
  const auto& prompt = ViewTiny_CommonPrompt::Instance;
  ASSERT_TRUE(Until([&] { return prompt && prompt->m_lblContent->text() == "maintenance"; }));
  ASSERT_TRUE(TryAgain());
  drive::Frames(5);
  EXPECT_FALSE(prompt);
  route.answers = {Address()};
  route.Answer();
  EXPECT_TRUE(Until([] { return NetLogin::EConnStage == NetConnStage::RegistOL; }));
}

TEST_F(Logins, TellWhenTheGameServerHangsUpAtOnce) {
  login->node()->Add<HeartBeat>();
  route.answers = {Address()};
  NetLogin::EConnStage = NetConnStage::ConnectRoute;
  ASSERT_TRUE(Until([&] { return login->IsKnown(); }));
  // The connection breaks before anyone has registered. It still has to be told to the player and
  // repaired by the button.
  sockets.Drop(game.client);
  ASSERT_TRUE(TryAgain());
  EXPECT_TRUE(Until([&] { return login->IsKnown(); }));
}

TEST_F(Logins, GoOnWithoutTheUpdateThoughTheRouteServerHasGone) {
  // State 4 with a complete address offers an update that can be declined.
  route.answers = {ToJson(ResAddr{4, game.port, "127.0.0.1", "", "", ""})};
  NetLogin::EConnStage = NetConnStage::ConnectRoute;
  ASSERT_TRUE(Until([] { return ViewTiny_CommonPrompt::Instance && ViewTiny_CommonPrompt::Instance->Running(); }));
  sockets.Drop(route.client);
  ASSERT_TRUE(Until([] { return ManageNetUI::ErrorPos != 0; }));
  // The address is already known, so declining has to clear the error that the lost route server
  // left and go on to the game server.
  Click(ViewTiny_CommonPrompt::Instance->m_btnNoUpdate);
  EXPECT_EQ(0, ManageNetUI::ErrorPos);
  EXPECT_TRUE(Until([] { return NetLogin::EConnStage == NetConnStage::RegistOL; }));
}

TEST_F(Logins, TellOfAConnectionThatFailedDuringTheChannelsLogin) {
  URL::Use(ServerMode::Local, "127.0.0.1:1");
  ASSERT_TRUE(Until([] { return NetLogin::ConnState == NetLogin::ConnErr; }));
  // While the stage has not begun, the failure is just remembered; the prompt comes once
  // EConnStage asks for the connection.
  EXPECT_FALSE(ViewTiny_CommonPrompt::Instance);
  // The game server's own port: the route server has no answers here, and RegistOL is reached all
  // the same.
  URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(game.port));
  NetLogin::EConnStage = NetConnStage::ConnectRoute;
  ASSERT_TRUE(TryAgain());
  EXPECT_TRUE(Until([] { return NetLogin::EConnStage == NetConnStage::RegistOL; }));
}

}  // namespace
}  // namespace game
