/*
 * Subscribes handlers to named events, for good or for one delivery, and reads whole numbers with
 * 0 in place of a failure.
 */
#include "core/U.h"

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "engine/text.h"

namespace game {

void U::L(std::string_view event, EventHandler handler) {
  zq_EventManager::Subscribe(event)->Handler = std::move(handler);
}

void U::OL(std::string_view event, EventHandler handler) {
  const Ptr<Subscriber> once = zq_EventManager::Subscribe(event);
  // A plain pointer, because the subscription holds this handler; a delivery keeps the subscription.
  once->Handler = [handler = std::move(handler), self = once.get()](const std::vector<Any>& args) {
    // Its destructor runs even when the handler throws, so the subscription ends either way.
    struct Ending {
      Subscriber* self;
      ~Ending() { self->Unsubscribe(); }
    } ending{self};
    handler(args);
  };
}

int U::i2s(std::string_view text) {
  const int number = Text::Int(text, 0);
  // 0 may be a real value, so "0" and the empty text pass silently; "00" is reported although it
  // gives the same result.
  if (zq_DebugSwitch::GameLog && number == 0 && !text.empty() && Text::Trim(text) != "0") {
    Debugger::LogError("No whole number: " + std::string(text));
  }
  return number;
}

}  // namespace game
