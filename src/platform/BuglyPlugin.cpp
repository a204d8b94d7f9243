/*
 * Sets up the Bugly crash reporter through host: first the settings, then the start with the app
 * id, then the exception handler. While s_appId is empty Tell drops everything, so it must be set
 * beforehand.
 */
#include "platform/BuglyPlugin.h"

#include "boot/BuildManagerS.h"

namespace game {

REGISTER(BuglyPlugin, Component)

void BuglyPlugin::Tell(const std::string& operation, const std::vector<std::string>& values) {
  if (!s_appId.empty()) host(operation, values);
}

void BuglyPlugin::InitBugly() {
  Tell("ConfigDebugMode", {"false"});
  Tell("ConfigAutoQuitApplication", {"false"});
  // Channel, version, user, delay.
  Tell("ConfigDefault", {std::to_string(BuildManagerS::GetChannelId()), BuildManagerS::GetVersion(), "", "0"});
  Tell("InitWithAppId", {s_appId});
  Tell("EnableExceptionHandler", {});
}

void BuglyPlugin::SetUserId(const std::string& userId) { Tell("SetUserId", {userId}); }

}  // namespace game
