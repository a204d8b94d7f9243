// What the server sends unasked. Each push names the class that handles it; a new object of it gets the content.
//
//   struct MailPush : CommonRes { void DoRes(const Content& resContent) override; };
//   REGISTER(MailPush, CommonRes)                     in its .cpp; a push can reach registered handlers only
//
// The session hands the text of each proto::ResCommon to Receive.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

class CommonRes : public Component {
 public:
  using Content = std::optional<std::string>;  // absent or empty: some tell them apart

  virtual void DoRes(const Content& resContent) = 0;

  // Hands a push to its class. Whatever goes wrong is logged, and the push dropped.
  static void Receive(std::string_view data);
};

}  // namespace game
