// What hosts the game on the device, and with it the SDK of the package's store. It is asked by the name of a method
// with a list of values as JSON, and answers on a later frame, or speaks up by itself, by sending a text to an object
// that has registered for that method.
//
// Here stand-ins answer in place of the SDKs (platform/device/Sdk.h). A test can take the calls itself:
//
//   Activity::host = [](const std::string& method, const std::string&) {
//     Activity::Answer(method, 7, "no");
//     return std::string();
//   };
#pragma once

#include <string>

#include "core/Callbacks.h"

namespace game {

struct Activity {
  static constexpr const char* Init = "com.pelagor.cast.invoke.Invoke.init";

  static std::string Invoke(const std::string& method, const std::string& arguments);
  static void InvokeAsync(const std::string& method, const std::string& arguments) { Invoke(method, arguments); }
  // The node gets {"method", "state", "message"} by the operation. A method has one listener, the latest.
  static void RegisterAsync(const std::string& method, const std::string& node, const std::string& operation);
  // What it tells of itself: "GetPhoneModel", "TotalSpace" … Empty where it knows nothing.
  static std::string Query(const std::string& name);

  // --- The device's side
  static Callback<std::string(std::string, std::string)> host;
  static void Answer(const std::string& method, int state, const std::string& message = "");
  static inline std::string phoneModel;  // "123", "456" or "789" by the phone's carrier
};

}  // namespace game
