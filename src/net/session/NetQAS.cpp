/*
 * Ties a failed connection to the reminder on the screen and takes it away once the device reports
 * a network again. Tick works on two states: ProtocolCtrl::State, where Error makes it look, and
 * ENetState, which holds what it found last. The two probes stand apart from this and change
 * neither state.
 */
#include "net/session/NetQAS.h"

#include "core/Debugger.h"
#include "engine/device.h"
#include "engine/system/socket.h"
#include "engine/system/threads.h"
#include "engine/time.h"
#include "engine/web.h"
#include "net/session/ProtocolCtrl.h"
#include "ui/mask/View_Masks.h"

namespace game {

REGISTER(NetQAS, Component)

bool NetQAS::IsNetworks() { return Device::network() != Network::None; }
bool NetQAS::CheckWifiNetwork() { return Device::network() == Network::Local; }
bool NetQAS::CheckDataNetwork() { return Device::network() == Network::Carrier; }

void NetQAS::Tick() {
  fTimer -= Time::delta();
  // While nothing has failed the timer runs on below zero, so a failure after a quiet time is
  // looked at in the next frame, not a second later.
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

namespace {

constexpr float kProbeSeconds = 2, kStep = 0.1F;

// Connects beside the game; the flag is set when it stands.
std::shared_ptr<std::atomic<bool>> Reach(const std::string& host, int port) {
  // The thread and the waiting routine both own the flag, so a connection that stands only after
  // the wait has ended still writes to living memory.
  const auto reached = std::make_shared<std::atomic<bool>>(false);
  RunBeside([reached, host, port] {
    Socket().Connect(Address::LookUp(host).at(0), port);
    *reached = true;
  });
  return reached;
}

}  // namespace

Routine NetQAS::PingConnectNew() {
  const double start = Time::real();
  const auto reached = Reach(PingHost, PingPort);
  while (!*reached && Time::real() - start < kProbeSeconds) co_await RealSeconds(kStep);
  Debugger::Log(*reached ? "連線成功" : "連線失敗 : " + std::to_string(Time::real() - start));
}

Routine NetQAS::_CheckConnect(ActionGeneric<bool> result) {
  const double start = Time::real();
  const Ptr<WebRequest> page = WebRequest::Get(PageAddress);
  while (!page->done() && Time::real() - start < kProbeSeconds) co_await NextFrame();
  // A page that is still loading at the limit counts as failed.
  result(page->done() && page->error().empty());
}

}  // namespace game
