// The service that gets crash reports. Without the package's number there it hears nothing.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class BuglyPlugin : public Component {
 public:
  static void InitBugly();
  static void SetUserId(const std::string& userId);

  // Its agent. This platform has none: `host` hears the calls, if there is one.
  static inline ActionGeneric<std::string, std::vector<std::string>> host;

 protected:
  void OnCreated() override { s_appId = BUGLY_APP_ID_ANDROID; }

 private:
  static void Tell(const std::string& operation, const std::vector<std::string>& values);
  static inline std::string s_appId;
  std::string BUGLY_APP_ID_ANDROID;
  FIELDS(BuglyPlugin, BUGLY_APP_ID_ANDROID)
};

}  // namespace game
