// Hands the results of a reply that came by HTTP to those who wait for them, by the name of their request's code.
#pragma once

#include <string>
#include <string_view>

#include "engine/object.h"
#include "net/transport/wire/Envelopes.h"

namespace game {

class DataStream : public Component {
 public:
  static void ParseM(std::string_view strJson);
  // Shows how the binding of an account has ended.
  static void ParseBind(std::string_view strJson);
  static void MsgOut(std::string_view msg, const std::vector<Any>& arg);
  static bool _parseResState(const ResMsg& msg) { return msg.State == 1; }
};

}  // namespace game
