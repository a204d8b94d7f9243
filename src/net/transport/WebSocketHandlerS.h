// Holds the addresses and intervals of a web-socket service. It opens no connection itself.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

enum class Connection_States { NotConnect, Connecting, Connected };

class WebSocketHandlerS : public Component {
 public:
  static Ref<WebSocketHandlerS> Instance;

  Connection_States ConnectionStates = Connection_States::NotConnect;

  bool ShouldAutoConnectNew() const { return _shouldAutoConnect; }
  void ShouldAutoConnectNew(bool on);
  bool ShouldHeartBeatNew() const { return _shouldHeartBeat; }
  void ShouldHeartBeatNew(bool on) { _shouldHeartBeat = on; }
  // After many errors in a row the second address is taken.
  int ConsecutiveErrorNew() const { return _consecutiveErrors; }
  void ConsecutiveErrorNew(int count);
  // Shortens the intervals.
  float Radio() const { return _radio; }
  void Radio(float value);

  const std::string& Url() const { return url; }
  int ReconnectInterval() const { return m_reconnectInterval; }  // in milliseconds
  int HeartBeatInterval() const { return m_heartBeatInterval; }

 protected:
  void OnCreated() override;
  void OnStarted() override;
  void OnQuit() override { ShouldAutoConnectNew(false); }

 private:
  void realConnect();

  std::string urlMain, urlSub, url;
  float _radio = 1;
  bool _shouldAutoConnect = false, _shouldConnect = false, _shouldHeartBeat = false;
  int _consecutiveErrors = 0;
  int m_reconnectInterval = 0, m_heartBeatInterval = 0;
};

}  // namespace game
