// The bus of named events, whose arguments travel as a list. Delivery is immediate, in the order of subscription; who
// is unsubscribed during it is skipped.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/Callbacks.h"

namespace game {

using EventHandler = ActionGeneric<std::vector<Any>>;

// One subscription, which lasts until Unsubscribe even when nobody keeps it.
class Subscriber {
 public:
  explicit Subscriber(std::string_view name) : m_subscribeKey(name) {}
  void Unsubscribe();

  EventHandler Handler;

 private:
  std::string m_subscribeKey;
};

struct zq_EventManager {
  static Ptr<Subscriber> Subscribe(std::string_view name);
  static void Notify(std::string_view name, const std::vector<Any>& args = {});
  // Drops all subscribers of the name.
  static void UnSubscriber(std::string_view name);
};

}  // namespace game
