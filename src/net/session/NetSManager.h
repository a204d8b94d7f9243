// What is left of an older connection to the server: texts that name what they carry.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

class NetSManager : public Component {
 public:
  // Hands on the answer to a gift code.
  void OnPacket(const std::string& text);
};

}  // namespace game
