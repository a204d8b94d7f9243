#include "engine/device.h"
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

}  // namespace
}  // namespace game
