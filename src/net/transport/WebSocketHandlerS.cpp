/*
 * Keeps one lasting instance that works out the intervals, picks one of two addresses by the error
 * count, and repeats realConnect while auto-connect is on.
 */
#include "net/transport/WebSocketHandlerS.h"

namespace game {

namespace {

constexpr const char* LocalService = "ws://127.0.0.1:8080/game-websocket/api";
constexpr int MaxInterval = 120'000;
constexpr int MostErrors = 10;
constexpr const char* ReconnectCall = "reconnect";

}  // namespace

Ref<WebSocketHandlerS> WebSocketHandlerS::Instance;

REGISTER(WebSocketHandlerS, Component)

void WebSocketHandlerS::OnCreated() {
  // A later instance destroys itself and leaves the first in place.
  if (Instance) return Destroy(Ref<Component>(this));
  Instance = this;
  node()->Persist();
  url = urlMain = urlSub = LocalService;
}

void WebSocketHandlerS::OnStarted() {
  // With the initial _radio of 1 this gives 120000 ms, and 240000 ms for the heartbeat.
  m_reconnectInterval = static_cast<int>(_radio * MaxInterval);
  m_heartBeatInterval = 2 * m_reconnectInterval;
  ConsecutiveErrorNew(0);
  ShouldAutoConnectNew(true);
}

void WebSocketHandlerS::ShouldAutoConnectNew(bool on) {
  _shouldAutoConnect = on;
  // Cancelling first keeps repeated calls from piling up and lets a changed interval take effect.
  CancelCalls(ReconnectCall);
  if (on)
    Every(static_cast<float>(m_reconnectInterval) / 1000, {this, &WebSocketHandlerS::realConnect}, ReconnectCall, 0);
}

void WebSocketHandlerS::ConsecutiveErrorNew(int count) {
  _consecutiveErrors = count;
  // Ten errors still use urlMain, the eleventh switches to urlSub, and a count of 0 switches back.
  url = count > MostErrors ? urlSub : urlMain;
}

void WebSocketHandlerS::Radio(float value) {
  // The value is turned round: 0.25 gives 0.75 and 90000 ms, while 0.75 gives 0.25, a tenth of the
  // base and so 3000 ms. Out of range counts as 0.5, which keeps the full base: 60000 ms.
  _radio = value > 1 || value < 0 ? 0.5F : 1 - value;
  const int base = _radio < 0.5F ? MaxInterval / 10 : MaxInterval;
  m_reconnectInterval = static_cast<int>(static_cast<float>(base) * _radio);
  m_heartBeatInterval = 10 * m_reconnectInterval;
  ShouldAutoConnectNew(_shouldAutoConnect);
}

void WebSocketHandlerS::realConnect() {
  if (_shouldConnect) ConnectionStates = Connection_States::Connecting;
}

}  // namespace game
