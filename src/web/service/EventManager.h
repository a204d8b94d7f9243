// The web service's own events, and the key with which it is written to.
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game::com::qx::networking {

class EventManager : public Component {
 public:
  using OnEvent = ActionGeneric<std::string, Any, Any>;  // the event's name, its sender and its parameter

  static constexpr const char* EVENT_TYPE_NETWORK_STATE = "networkState";
  static constexpr const char* EVENT_TYPE_PROTOCOL = "protocol";
  static constexpr const char* EVENT_TYPE_ON_BINDED = "protocol_binded";
  static constexpr const char* EVENT_TYPE_USER_LOGINED = "protocol_user_logined";

  static Ref<EventManager> Instance();

  int GetChanId();
  const std::string& GetRsaXMLStr() const { return m_rsaXmlString; }

  OnEvent addList(const std::string& type, OnEvent listener);
  void removeListener(const std::string& type, const OnEvent& listener);
  void RemoveEventNew(const std::string& type) { Listeners.erase(type); }
  void RemoveRedundancies();  // listeners that have gone, and events without any
  // Tells the listeners, then the bus of named events. Nobody hears of an event that has no list here.
  void PostNotific(const std::string& type, const Any& sender, const Any& param);

  std::string deviceId;
  std::int64_t userId = -1;
  Map<std::string, std::vector<OnEvent>> Listeners;

 protected:
  void OnCreated() override;

 private:
  static Ref<EventManager> instance;
  int _iChannelId = 0;
  std::string m_rsaXmlString;
};

}  // namespace game::com::qx::networking
