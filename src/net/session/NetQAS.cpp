#include "net/session/NetQAS.h"

#include "engine/device.h"
#include "engine/time.h"
#include "net/session/ProtocolCtrl.h"
#include "ui/mask/View_Masks.h"

namespace game {

REGISTER(NetQAS, Component)

bool NetQAS::IsNetworks() { return Device::network() != Network::None; }
bool NetQAS::CheckWifiNetwork() { return Device::network() == Network::Local; }
bool NetQAS::CheckDataNetwork() { return Device::network() == Network::Carrier; }

void NetQAS::Tick() {
  fTimer -= Time::delta();
  if (fTimer >= 0 || ProtocolCtrl::State != ProtoState::Error) return;
  fTimer = 1;
  const NetState state = ENetState;
  if (!IsNetworks()) {
    if (state == NetState::Error) return;
    ENetState = NetState::Error;
    View_Masks::NetReminder(true);
  } else if (state != NetState::OK && state != NetState::SLOW) {
    ENetState = NetState::OK;
    ProtocolCtrl::State = ProtoState::OK;
    View_Masks::NetReminder(false);
  }
}

}  // namespace game
