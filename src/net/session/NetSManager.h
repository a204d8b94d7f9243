// What is left of an older connection to the server: texts that name what they carry.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

struct ErrorBeans {
  int state = 0;
  std::string transcode, message;
  FIELDS(ErrorBeans, state, transcode, message)
};

class NetSManager : public Component {
 public:
  // Hands on the answer to a gift code: the event "CEP0001" carries true and the answer, or false and the error.
  void OnPacket(const std::string& text);
  static bool IsUserLoginend() { return false; }  // nobody logs in by it any more
};

}  // namespace game
