/*
 * Tests the network peer in two steps. The first tests put packed messages directly into its queue
 * and look at delivery and callbacks; the Connections tests let it talk to a real socket server on
 * this machine. Replies and connection events are noted together with the frame they came in.
 * Server and frames are stepped in turn by the test, so nothing arrives at the server or reaches a
 * callback unless Until or a similar loop runs.
 */
#include <gmock/gmock.h>

#include <chrono>

#include "core/Debugger.h"
#include "engine/clock.h"
#include "engine/system/socket_server.h"
#include "engine/testing.h"
#include "net/session/ManageNetUI.h"
#include "net/session/NetLogin.h"
#include "net/session/URL.h"
#include "net/transport/ClientSocket.h"
#include "net/transport/NetworkPeer.h"
#include "net/transport/messages/Messages.h"
#include "net/transport/wire/Packet.h"

namespace game {
namespace {

using ::testing::ElementsAre;

template <class T>
std::uint32_t IdOf() {
  return PeerManager::Instance().MsgMeta.GetByType<T>().id;
}

// The body as it stands inside a packet, encoded and then packed, but without the number and id
// that WritePacket adds.
std::shared_ptr<const Bytes> Packed(const std::string& text) {
  return std::make_shared<Bytes>(SprotoPack::pack(TextMessage(text).encode()));
}

// Notes every event and every reply of a game peer, with the frame.
class Peers : public ::testing::Test {
 protected:
  Peers() {
    Debugger::useLog = true;
    // Static, so an error from an earlier test would otherwise be taken for one of this test.
    ManageNetUI::ErrorPos = 0;
    drive::Frames();
    peer = Node::New("net")->Add<NetworkPeer>();
    Note<proto::PeerConnected>("connected");
    Note<proto::PeerDisconnected>("disconnected");
    Note<proto::PeerConnectError>("connect error");
    Note<proto::PeerRecvError>("receive error");
    Note<proto::PeerSendError>("send error");
    peer->RegisterMessage<proto::ResRead>([this](Ptr<SprotoTypeBase> msg) {
      notes.push_back(msg.As<proto::ResRead>()->Data());
      frames.push_back(Time::frame());
    });
  }
  // The callbacks hold this fixture by pointer, so the peer goes before the notes they write to.
  ~Peers() override { DestroyNow(peer->node()); }

  // Events come through the same registration as replies but carry no message, hence the check for
  // null.
  template <class T>
  void Note(const char* name) {
    peer->RegisterMessage<T>([this, name](Ptr<SprotoTypeBase> msg) {
      EXPECT_FALSE(msg);
      notes.push_back(name);
      frames.push_back(Time::frame());
    });
  }

  Ref<NetworkPeer> peer;
  std::vector<std::string> notes;
  // Runs parallel to notes: entry i is the frame in which note i was made.
  std::vector<std::int64_t> frames;
};

TEST_F(Peers, DeliverOneMessageAFrame) {
  peer->RegisterMessage<proto::ResSign>([] { throw std::runtime_error("broken reply"); });
  peer->PostStream(IdOf<proto::ResRead>(), Packed("a"));
  peer->PostStream(12345, Packed("of no class"));
  peer->PostStream(IdOf<proto::ReqSign>(), Packed("a request"));
  // Bytes that can't be unpacked are logged under the name of the message and must not stop the
  // queue.
  peer->PostStream(IdOf<proto::ResRead>(), std::make_shared<Bytes>(Bytes{0xFF}));
  peer->PostStream(IdOf<proto::ResSign>(), Packed(""));
  peer->PostStream(IdOf<proto::ResRead>(), Packed("b"));
  const std::int64_t first = Time::frame() + 1;
  drive::Frames(6);
  EXPECT_THAT(notes, ElementsAre("a", "b"));
  // The four messages between "a" and "b" reach no note, yet each uses up its own frame, so "b"
  // comes five frames after "a".
  EXPECT_THAT(frames, ElementsAre(first, first + 5));
  EXPECT_TRUE(drive::Logged("proto.ResRead: invalid unpack stream."));
  EXPECT_TRUE(drive::Logged("proto.ResSign: broken reply"));
}

TEST_F(Peers, KeepOneCallbackForEachMessage) {
  int first = 0, second = 0;
  // Kept in a variable, because UnRegisterMessage is given the same callback again.
  const MessageCallback counting = [&second] { ++second; };
  const auto receive = [this] {
    peer->PostStream(IdOf<proto::ResSign>(), Packed(""));
    drive::Frames();
  };
  peer->RegisterMessage<proto::ResSign>([&first] { ++first; });
  // Takes the place of the callback before it; the first must not be called any more.
  peer->RegisterMessage<proto::ResSign>(counting);
  receive();
  EXPECT_EQ(0, first);
  EXPECT_EQ(1, second);
  peer->UnRegisterMessage<proto::ResSign>(counting);
  receive();
  peer->RegisterMessage<proto::ResSign>(counting);
  // Without an argument it removes whatever is registered. The count stays at 1 after both ways of
  // removal.
  peer->UnRegisterMessage<proto::ResSign>();
  receive();
  EXPECT_EQ(1, second);
  // A type that is no message is logged and otherwise ignored.
  peer->RegisterMessage<RequestRow>(counting);
  EXPECT_TRUE(drive::Logged("未注册的消息:RequestRow"));
}

TEST_F(Peers, CanHoldBackWhatArrives) {
  peer->EmulateDelayMS = 500;
  for (const char* text : {"a", "b"}) peer->PostStream(IdOf<proto::ResRead>(), Packed(text));
  // Just short of the 500 milliseconds. At 0.58 both are due, yet they still come in two frames.
  drive::Run(0.48F);
  EXPECT_TRUE(notes.empty());
  drive::Run(0.1F);
  EXPECT_THAT(notes, ElementsAre("a", "b"));
  EXPECT_NE(frames[0], frames[1]);
}

// Derives from the right base but was never registered, so sending it throws.
struct Foreign : proto::SPBase {};

// Against a server on this machine. The test steps it between the frames.
class Connections : public Peers, public Service {
 protected:
  // The server listens before any test connects, and the target gets the port it was given.
  Connections() { URL::Target = Endpoint{"127.0.0.1", server.Listen(*this), ""}; }

  // Packets are counted for each connection, so a new one starts with an empty reader and from
  // number 1.
  void Joined(int number) override {
    client = number;
    reader = {};
    sent = 0;
  }
  void Received(int, std::span<const std::uint8_t> bytes) override {
    reader.Add(bytes);
    // One call may bring a part of a packet or several of them; the reader keeps the rest for the
    // next call.
    while (auto packet = reader.Next()) {
      requests.push_back(PeerManager::Instance().MsgMeta.GetByID(packet->MsgID).name);
    }
  }
  // Without a tag the reply gets the next number in turn. A tag is sent as it is and leaves the
  // count alone, which makes a reply that the client must refuse.
  Bytes Reply(const std::string& text, int tag = 0) {
    Bytes frame;
    WritePacket(frame, static_cast<std::uint16_t>(tag != 0 ? tag : ++sent), IdOf<proto::ResRead>(), *Packed(text));
    return frame;
  }
  bool Until(const std::function<bool()>& condition) {
    // Measured by the real clock, since sockets don't follow the driven one. After a minute it
    // returns false, so that a test fails instead of hanging.
    const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(60);
    while (!condition()) {
      if (std::chrono::steady_clock::now() > limit) return false;
      server.Step(1);
      drive::Frames();
    }
    return true;
  }
  bool UntilNoted(std::size_t count) {
    return Until([&] { return notes.size() >= count; });
  }
  void Connect() {
    peer->Connect();
    ASSERT_TRUE(UntilNoted(1));
    // The client can be told of the connection before the server has taken it, and a test needs
    // the client's number to send anything.
    ASSERT_TRUE(Until([&] { return client > 0; }));
    ASSERT_THAT(notes, ElementsAre("connected"));
  }

  SocketServer server;
  PacketReader reader;
  int client = 0, sent = 0;
  std::vector<std::string> requests;
};

TEST_F(Connections, CarryRequestsAndReplies) {
  const auto request = Ptr<proto::ReqRead>::New(100);
  peer->SendMessage(request);  // there is no connection yet: nothing happens
  Connect();
  // A second call on a standing connection is logged and leaves it usable.
  peer->Connect();
  EXPECT_TRUE(drive::Logged("_socket != null"));
  EXPECT_TRUE(peer->Valid());

  peer->SendMessage(request);
  peer->SendMessage(Ptr<proto::ReqHeartBeat>::New());
  EXPECT_THROW(peer->SendMessage(Ptr<Foreign>::New()), std::runtime_error);
  // A null message is logged with its type, unlike the unregistered one, which throws. Neither
  // arrives: the server sees two requests.
  peer->SendMessage(Ptr<proto::ReqSign>());
  EXPECT_TRUE(drive::Logged("type proto.ReqSign send msg == null"));
  ASSERT_TRUE(Until([&] { return requests.size() == 2; }));
  EXPECT_THAT(requests, ElementsAre("proto.ReqRead", "proto.ReqHeartBeat"));

  Bytes replies = Reply("a");
  for (const std::string& text : {std::string(20000, 'b'), std::string("c")}) {
    const Bytes next = Reply(text);
    replies.insert(replies.end(), next.begin(), next.end());
  }
  // Cuts the first packet after three bytes and sends the rest with the two packets behind it, so
  // the client has to join and to split.
  server.Send(client, std::span(replies).first(3));
  server.Step(0);
  server.Send(client, std::span(replies).subspan(3));
  ASSERT_TRUE(UntilNoted(4));
  EXPECT_THAT(notes, ElementsAre("connected", "a", std::string(20000, 'b'), "c"));
  EXPECT_LT(frames[1], frames[2]);
  EXPECT_LT(frames[2], frames[3]);
}

TEST_F(Connections, TellOfErrorsBeforeTheyEnd) {
  NetLogin::EConnStage = NetConnStage::RegistOL;
  Connect();
  // Number 2 where 1 is due. The error has to be told before the end of the connection, and in
  // this stage no new attempt follows.
  server.Send(client, Reply("out of turn", 2));
  ASSERT_TRUE(UntilNoted(3));
  EXPECT_THAT(notes, ElementsAre("connected", "receive error", "disconnected"));
  EXPECT_TRUE(Until([] { return ManageNetUI::ErrorPos == +NetConnStage::RegistOL; }));
  EXPECT_FALSE(ClientSocket::IsReconnect());
  EXPECT_FALSE(peer->Valid());
  peer->SendMessage(Ptr<proto::ReqSign>::New());
  EXPECT_TRUE(drive::Logged("SendPacket _socket = null"));
}

TEST_F(Connections, TellOfFailedAttemptsOnce) {
  NetLogin::EConnStage = NetConnStage::ConnectOL;
  URL::Target = Endpoint{"nowhere", 1, ""};
  peer->Connect();
  ASSERT_TRUE(Until([] { return ManageNetUI::ErrorPos != 0; }));
  // A few more frames, in which a second note of the same failure would appear.
  drive::Frames(3);
  EXPECT_THAT(notes, ElementsAre("connect error"));
}

TEST_F(Connections, ComeBackDuringTheGame) {
  NetLogin::EConnStage = NetConnStage::Game;
  Connect();
  peer->SendMessage(Ptr<proto::ReqSign>::New());
  ASSERT_TRUE(Until([&] { return requests.size() == 1; }));
  server.Send(client, Reply("out of turn", 9));
  // The fourth note is the new connection, which the peer makes by itself in the Game stage.
  ASSERT_TRUE(UntilNoted(4));
  EXPECT_THAT(notes, ElementsAre("connected", "receive error", "disconnected", "connected"));
  EXPECT_FALSE(ClientSocket::IsReconnect());
  EXPECT_EQ("Reconnect", NetLogin::NetDoing.Get());
  peer->SendMessage(Ptr<proto::ReqRead>::New(1));  // counted from 1 again, or the server would refuse it
  EXPECT_TRUE(Until([&] { return requests.size() == 2; }));
}

// One that takes every call and greets, but then hangs up, is called again after a pause that grows.
TEST_F(Connections, LeaveAServerThatHangsUpInPeace) {
  NetLogin::EConnStage = NetConnStage::Game;
  Connect();
  std::vector<double> calls;
  for (int i = 0; i < 7; ++i) {
    const int before = client;
    server.Send(client, Reply("welcome"));
    server.Send(client, Reply("out of turn", 9));
    ASSERT_TRUE(Until([&] { return client > before; }));
    // The moment at which the server gets the new call, so the difference of two entries includes
    // the pauses between them.
    calls.push_back(Clock::Elapsed());
  }
  // Two pauses each time: at least 1.5 seconds together early on and at least 4 later, so they
  // have grown.
  EXPECT_GE(calls[2] - calls[0], 1.5);
  EXPECT_GE(calls[6] - calls[4], 4);
  ASSERT_TRUE(Until([&] { return notes.back() == "connected"; }));
  // A connection that has lasted a while and brought a message ends the growth of the pause.
  drive::Run(2);
  server.Send(client, Reply("a word"));
  ASSERT_TRUE(Until([&] { return notes.back() == "a word"; }));
  const int before = client;
  server.Send(client, Reply("out of turn", 9));
  // No frame is run here, so a pause could not end; the new call must come without one.
  for (int tries = 0; client == before && tries < 10000; ++tries) server.Step(1);  // the clock stands still
  EXPECT_GT(client, before);
}

// Stopped at any moment of an attempt, it leaves nothing behind that disturbs the next one.
TEST_F(Connections, CanBeStoppedWhileConnecting) {
  NetLogin::EConnStage = NetConnStage::Game;
  peer->Connect();
  for (int i = 0; i < 20; ++i) {
    peer->Stop();
    // Takes turns between forced and unforced attempts, each begun right after a stop and without
    // a server step or frame in between.
    peer->SocketReConnect(i % 2 == 0);
  }
  const int before = client;
  ASSERT_TRUE(Until([&] { return peer->Valid() && client > before; }));
  ASSERT_TRUE(Until([&] { return !notes.empty() && notes.back() == "connected"; }));
  // The events must alternate, starting with "connected". A leftover of a stopped attempt would
  // give two of the same kind in a row or another event.
  for (std::size_t i = 0; i < notes.size(); ++i) EXPECT_EQ(i % 2 == 0 ? "connected" : "disconnected", notes[i]);
}

}  // namespace
}  // namespace game
