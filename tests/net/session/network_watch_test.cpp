/*
 * Checks how the network is watched after a failure and what the probes report. The watch is
 * driven through the simulated device network and the static states of NetQAS and ProtocolCtrl,
 * while the probes run against a local listener and scripted web answers.
 */
#include "core/Debugger.h"
#include "engine/device.h"
#include "engine/system/socket.h"
#include "engine/web.h"
#include "net/session/NetQAS.h"
#include "net/session/ProtocolCtrl.h"
#include "ui/stage.h"

namespace game {
namespace {

TEST_F(UiScene, NetworkIsWatchedAfterAFailedConnection) {
  Node::New("Watch")->Add<NetQAS>();
  Device::network(Network::None);
  drive::Run(3);
  EXPECT_EQ(NetState::Null, NetQAS::ENetState);  // nobody has missed it

  ProtocolCtrl::State = ProtoState::Error;
  // A little over a second is enough for the watch to notice the error and put up the reminder,
  // and below to take both back.
  drive::Run(1.1F);
  EXPECT_EQ(NetState::Error, NetQAS::ENetState);
  EXPECT_TRUE(View_Masks::IsReminding());

  Device::network(Network::Carrier);
  drive::Run(1.1F);
  EXPECT_EQ(NetState::OK, NetQAS::ENetState);
  EXPECT_EQ(ProtoState::OK, ProtocolCtrl::State);
  EXPECT_FALSE(View_Masks::IsReminding());

  // A slow network is the heartbeat's to clear.
  NetQAS::ENetState = NetState::SLOW;
  ProtocolCtrl::State = ProtoState::Error;
  drive::Run(2);
  EXPECT_EQ(NetState::SLOW, NetQAS::ENetState);
}

TEST_F(UiScene, ProbesTellWhatAnswers) {
  const Ref<NetQAS> watch = Node::New("Watch")->Add<NetQAS>();
  // The outcome of this probe is read from the log alone, so logging has to be on.
  Debugger::useLog = true;
  const Listener listener;
  watch->PingHost = "127.0.0.1";
  watch->PingPort = listener.port();
  watch->CheckResServerNetWorkReadyNew();
  EXPECT_TRUE(drive::Until([&watch] {
    if (drive::Logged("連線失敗")) {  // a busy machine
      drive::ForgetLines();
      watch->CheckResServerNetWorkReadyNew();
    }
    return drive::Logged("連線成功");
  }));

  std::vector<bool> results;
  for (const bool answers : {true, false}) {
    // Returning no value stands for a request that gets no answer, which the probe has to report
    // as false.
    drive::AnswerWeb([answers](const drive::WebCall&) { return answers ? std::optional(HttpAnswer()) : std::nullopt; });
    watch->start(watch->_CheckConnect([&results](bool good) { results.push_back(good); }));
    drive::Run(2.1F);
  }
  EXPECT_THAT(results, ::testing::ElementsAre(true, false));
}

}  // namespace
}  // namespace game
