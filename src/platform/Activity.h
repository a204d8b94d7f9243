// What hosts the game on the device. It is asked by the name of a method with a list of texts as JSON, and answers
// later by sending an operation to the start-up object.
//
// Here a stand-in takes its place: the channel's SDK is ready at once. `host` can script it.
#pragma once

#include <string>

#include "core/Callbacks.h"

namespace game {

struct Activity {
  static constexpr const char* Init = "com.pelagor.cast.invoke.Invoke.init";

  static std::string Invoke(const std::string& method, const std::string& arguments);
  static Callback<std::string(std::string, std::string)> host;
};

}  // namespace game
