// Tells the game at the start of the first scene which package it is, and later starts the channel's SDK. The
// environment's FISHING_PACKAGE makes it another package than the scene says: "oppo", "ios", or "cm;lenovo", a store's
// on the phone of a carrier that takes the money where the store has no till.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class PluginManage : public Component {
 public:
  // The first step of the start-up chain.
  static void Load();

  // The store's customer service, once it has begun.
  static void StartQYSDK();
  static void InitQYSDK();
  static void OpenOfficial();
  // Its SDK. This platform has none: `host` hears the calls, if there is one.
  static ActionGeneric<std::string> serviceHost;

 protected:
  void OnCreated() override;

 private:
  void Become(const std::string& package);

  std::string textSDKType;      // "SDK type;channel"
  std::string textCurrVersion;  // "version;"
  FIELDS(PluginManage, textSDKType, textCurrVersion)
};

}  // namespace game
