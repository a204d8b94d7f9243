// Phone numbers that the player proves by a code in a text message.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/fields.h"

namespace game {

ENUM(SmsAction, None, GetCode, CommitCode)

struct SMS {
  // Whether this package offers login and binding by phone.
  static bool IsShow();
  static inline std::string Phone;  // the number that is being proven or bound
};

// The service that sends and checks the codes.
struct SmsService {
  // The latest handler gets the answers, on the main thread: what was asked, whether it succeeded, the service's words.
  using Answer = ActionGeneric<SmsAction, bool, std::string>;
  static void setHandler(Answer handler);
  static void getCode(std::string_view phone, std::string_view zone);
  static void commitCode(std::string_view phone, std::string_view zone, std::string_view code);

  // What the service does with a request; it answers from any thread, at once or later.
  struct Request {
    SmsAction action = SmsAction::None;
    std::string phone, zone, code;
  };
  using Reply = ActionGeneric<bool, std::string>;
  static ActionGeneric<Request, Reply> host;
};

}  // namespace game
