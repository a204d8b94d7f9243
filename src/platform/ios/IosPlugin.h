// What speaks for the device in the IOS package: its store, the store's question for a rating, its language and motor.
// The game reaches it through SingleIOSPluginS. It answers on a later frame, or speaks up by itself, by sending a text
// to an object that has registered for that.
//
// Here a stand-in takes the calls (platform/device/appStore.cpp). A test can do it itself:
//
//   IosPlugin::host = [](const std::string& operation, const IosPlugin::Values&) {
//     if (operation == "ApplePay_Jewel") IosPlugin::Answer("InitIosCallBack", R"({"state":2})");
//   };
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"

namespace game {

struct IosPlugin {
  using Values = std::vector<std::string>;

  static void Call(const std::string& operation, const Values& values = {});  // other packages have no plugin
  // The latest to register under this name gets its texts by the operation.
  static void Register(const std::string& name, const std::string& node, const std::string& operation);

  // --- The device's side
  static ActionGeneric<std::string, Values> host;
  static void Answer(const std::string& name, const std::string& text);
};

}  // namespace game
