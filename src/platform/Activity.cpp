/*
 * Routes the game's named calls to a replaceable host function, and sends answers back as JSON
 * text to the node registered for the method. The default host hands calls to Sdk, except Init,
 * which it answers itself by a message to PreStart's node. A method must be registered before its
 * answer comes, since Answer drops what has no listener.
 */
#include "platform/Activity.h"

#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "core/JSONObject.h"
#include "engine/device.h"
#include "platform/device/Sdk.h"

namespace game {

namespace {

struct Listener {
  std::string node, operation;
};

Map<std::string, Listener>& Listeners() {
  // Built on first use, so it can be called during static initialization too.
  static Map<std::string, Listener> listeners;
  return listeners;
}

std::string TakeCall(const std::string& method, const std::string& arguments) {
  if (method == Activity::Init) {
    Node::Send(PreStart::Instance->node()->name(), "AndroidInitCallback", "");
  } else {
    Sdk::Take({method, JSONObject(arguments)});
  }
  return "";
}

}  // namespace

Callback<std::string(std::string, std::string)> Activity::host = &TakeCall;

std::string Activity::Invoke(const std::string& method, const std::string& arguments) {
  return host(method, arguments);
}

void Activity::RegisterAsync(const std::string& method, const std::string& node, const std::string& operation) {
  Listeners().Set(method, {node, operation});
  // Comes after the listener is stored, so that an answer sent from within Begin would already
  // find it.
  Sdk::Begin(method);
}

void Activity::Answer(const std::string& method, int state, const std::string& message) {
  const Listener* listener = Listeners().get(method);
  if (!listener) return;
  JSONObject answer = JSONObject::obj();
  answer.SetField("method", method);
  answer.SetField("state", state);
  answer.SetField("message", message);
  Node::Send(listener->node, listener->operation, answer.ToString());
}

std::string Activity::Query(const std::string& name) {
  if (name == "GetPhoneModel") return phoneModel;
  if (name == "IsWifiConnect") return Device::network() == Network::Local ? "1" : "0";
  if (name == "IsIncludeOnline") return "true";
  if (name == "OnlineChannelId") return std::to_string(BuildManagerS::GetChannelId());
  if (name == "GetIMEI") return Device::id();
  if (name == "AvailableSpace" || name == "TotalSpace") return std::to_string(Device::freeMegabytes());
  return "";
}

}  // namespace game
