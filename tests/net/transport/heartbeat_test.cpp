// The heartbeat without any socket: what the peer would send is counted, and answers are put into its queue.
#include "net/transport/HeartBeat.h"

#include <gmock/gmock.h>

#include <cmath>

#include "engine/testing.h"
#include "net/session/ManageNetUI.h"
#include "net/session/NetLogin.h"
#include "net/session/NetQAS.h"
#include "net/transport/NetworkPeer.h"
#include "net/transport/messages/Messages.h"

namespace game {
namespace {

using ::testing::Contains;
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::Not;

// Replaces sending and connecting by notes but keeps the real message queue of NetworkPeer, so
// answers take the same way to the heartbeat as those from a socket.
class CountingPeer : public NetworkPeer {
 public:
  void Send(const Ptr<SprotoTypeBase>& msg, const std::type_info&) override {
    if (msg.As<proto::ReqHeartBeat>()) Note("ask");
  }
  void SocketReConnect(bool bForce) override { Note(bForce ? "reconnect" : "connect"); }
  void ErrDeal() override { Note("error"); }
  bool Valid() const override { return valid; }
  std::size_t Received() const override { return received; }

  // Only queues the answer. It is delivered when a frame runs, so a test has to drive at least one
  // before it looks at the state.
  void Answer() {
    const Bytes body = SprotoPack::pack(TextMessage("").encode());
    PostStream(PeerManager::Instance().MsgMeta.GetByType<proto::ResHeartBeat>().id, std::make_shared<Bytes>(body));
  }
  // What happened since the last call, with its second.
  std::vector<std::string> Taken() { return std::exchange(notes, {}); }

  bool valid = true;
  std::size_t received = 0;

 private:
  // Rounds to whole seconds, which hides the few frames by which a beat comes later than its
  // second.
  void Note(const std::string& what) {
    notes.push_back(what + " " + std::to_string(std::lround(Time::game() - start)));
  }
  const double start = Time::game();
  std::vector<std::string> notes;
};

class HeartBeats : public ::testing::Test {
 protected:
  HeartBeats() {
    drive::Frames();
    const Ref<Node> node = Node::New("net");
    peer = node->Add<CountingPeer>();
    node->Add<NetLogin>()->peer = peer;
    beat = node->Add<HeartBeat>();
    // Stage and state are static and changed by these tests, so each one starts from the same
    // values.
    NetLogin::EConnStage = NetConnStage::Game;
    NetQAS::ENetState = NetState::OK;
  }
  ~HeartBeats() override {
    DestroyNow(peer->node());
    // One test stops the game's time; without this the next one would stand still.
    Time::scale(1);
  }

  Ref<CountingPeer> peer;
  Ref<HeartBeat> beat;
};

TEST_F(HeartBeats, AskEveryTwoSecondsWhileAnswered) {
  beat->Beat();
  peer->Answer();
  // The answers come twice as often as the asks, and those for which no ask is open must not
  // change the pace.
  for (int second = 0; second < 7; ++second) {
    drive::Run(1);
    peer->Answer();
  }
  EXPECT_THAT(peer->Taken(), ElementsAre("ask 0", "ask 2", "ask 4", "ask 6"));
  EXPECT_EQ(NetState::OK, NetQAS::ENetState);
}

TEST_F(HeartBeats, ConnectAnewWhenTheServerIsSilent) {
  beat->Beat();
  drive::Run(2.5F);
  EXPECT_EQ(NetState::SLOW, NetQAS::ENetState);
  drive::Run(3);
  peer->valid = false;  // the next one doesn't come about
  drive::Run(5);
  // Unanswered at 2, the heartbeat asks every second and connects anew at 5. The pause of two
  // seconds then begins again, hence 7 and, after three more asks, 10.
  EXPECT_THAT(peer->Taken(), ElementsAre("ask 0", "ask 2", "ask 3", "ask 4", "reconnect 5", "ask 7", "ask 8", "ask 9",
                                         "reconnect 10"));
  peer->valid = true;
  drive::Run(15);  // the next one stands, and the one after it is given more time
  // The attempts at 5 and 10 each got five seconds. The one at 15 finds the peer valid and gets
  // nine, up to 24.
  EXPECT_THAT(peer->Taken(), ElementsAre("ask 12", "ask 13", "ask 14", "reconnect 15", "ask 17", "ask 18", "ask 19",
                                         "ask 20", "ask 21", "ask 22", "ask 23", "reconnect 24"));
}

TEST_F(HeartBeats, ALongMessageOnASlowLineIsNotCutOff) {
  beat->Beat();
  for (int second = 0; second < 9; ++second) {
    // Received grows at seconds 0, 3 and 6, so the silence never reaches five seconds although no
    // answer comes. Nothing arrives after that, and the reconnect must follow by 12.
    if (second % 3 == 0) ++peer->received;  // a part of it
    drive::Run(1);
  }
  EXPECT_THAT(peer->Taken(), Not(Contains(HasSubstr("reconnect"))));
  drive::Run(3);
  EXPECT_THAT(peer->Taken(), Contains(HasSubstr("reconnect")));
}

TEST_F(HeartBeats, ALateAnswerEndsTheSlowState) {
  beat->Beat();
  drive::Run(3.5F);
  peer->Answer();
  drive::Frames();
  EXPECT_EQ(NetState::OK, NetQAS::ENetState);
  drive::Run(4);
  // The answer starts the count again: no reconnect at 5, and after the ask at 4 the next one
  // waits two seconds.
  EXPECT_THAT(peer->Taken(), ElementsAre("ask 0", "ask 2", "ask 3", "ask 4", "ask 6", "ask 7"));
}

TEST_F(HeartBeats, LeaveLostConnectionsToTheSessionBeforeTheGame) {
  NetLogin::EConnStage = NetConnStage::RegistOL;
  NetQAS::ENetState = NetState::Error;
  beat->Beat();
  drive::Run(5.5F);
  // Five silent seconds pass without a reconnect while the peer is valid, and the Error state
  // isn't overwritten with SLOW. Once the peer is invalid, ErrDeal is called instead.
  EXPECT_THAT(peer->Taken(), ElementsAre("ask 0", "ask 2", "ask 3", "ask 4"));
  EXPECT_EQ(NetState::Error, NetQAS::ENetState);
  peer->valid = false;
  drive::Run(5);
  EXPECT_THAT(peer->Taken(), ElementsAre("ask 7", "ask 8", "ask 9", "error 10"));
}

TEST_F(HeartBeats, OneLongFrameIsNoSilence) {
  beat->Beat();
  peer->Answer();
  // A single frame of ten seconds. The queued answer has had no chance to be read before it, so
  // its length must count neither as silence nor as the pause before the next ask.
  drive::Frames(1, 10);
  drive::Frames(10);
  EXPECT_THAT(peer->Taken(), ElementsAre("ask 0"));
}

TEST_F(HeartBeats, FollowTheGamesTime) {
  beat->Beat();
  Time::scale(0);
  drive::Run(5);
  EXPECT_THAT(peer->Taken(), ElementsAre("ask 0"));
}

}  // namespace
}  // namespace game
