#include "net/transport/HeartBeat.h"

#include <algorithm>
#include <utility>

#include "engine/time.h"
#include "net/session/NetLogin.h"
#include "net/session/NetQAS.h"
#include "net/transport/NetworkPeer.h"
#include "ui/mask/View_Masks.h"

namespace game {

Ref<HeartBeat> HeartBeat::Instance;

REGISTER(HeartBeat, Component)

void HeartBeat::Beat() {
  NetLogin::Instance->RegistHeartBeat({this, &HeartBeat::Answered});
  _bStart = true;
  Ask();
}

void HeartBeat::Ask() { NetLogin::Instance->SendHeatBeat(); }

void HeartBeat::Tick() {
  if (!_bStart) return;
  m_elapsed += Time::delta();
  if (m_elapsed <= static_cast<float>(_itervalTime)) return;
  m_elapsed -= static_cast<float>(_itervalTime);
  const Ref<NetworkPeer> peer = NetLogin::Instance->peer;
  const std::size_t received = peer->Received();
  const bool hasHeard = std::exchange(m_received, received) != received;

  if (_HeartState == HeartState::RESET) {
    _HeartState = HeartState::FIRST;
    _itervalTime = TIME_ONE;
    return Ask();
  }
  // A long message holds the answer up. Cut off, it would only begin anew.
  if (hasHeard) _HeartState = HeartState::FIRST;
  if (_HeartState == HeartState::FOUTH && m_forgiven > 0 && peer->Valid()) {
    --m_forgiven;
  } else {
    _HeartState = static_cast<HeartState>(static_cast<int>(_HeartState) + 1);
  }
  if (_HeartState == HeartState::RESET) {
    _HeartState = HeartState::FIRST;
    _itervalTime = TIME_ONE;
    return Lost();
  }
  _itervalTime = TIME_TWO;
  Ask();
  if (NetQAS::ENetState.load() < NetState::Error) {
    NetQAS::ENetState = NetState::SLOW;
    View_Masks::NetReminder(true);
  }
}

// Before the game the session decides how to go on. A server that has ended the connection in good order is no error
// to the socket, so the session learns of it here.
void HeartBeat::Lost() {
  const Ref<NetworkPeer> peer = NetLogin::Instance->peer;
  if (NetLogin::EConnStage.load() >= NetConnStage::Game) {
    constexpr int most = 16;
    m_forgiven = m_patience = peer->Valid() ? std::min(m_patience + 4, most) : 0;
    peer->SocketReConnect(true);
  } else if (!peer->Valid()) {
    peer->ErrDeal();
  }
}

void HeartBeat::Answered() {
  _HeartState = HeartState::RESET;
  m_forgiven = m_patience = 0;
  if (NetQAS::ENetState != NetState::SLOW) return;
  NetQAS::ENetState = NetState::OK;
  View_Masks::NetReminder(false);
}

}  // namespace game
