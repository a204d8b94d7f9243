// Short forms: events by name, and records as JSON.
#pragma once

#include "core/zq_EventManager.h"
#include "engine/json.h"

namespace game {

struct U {
  // Subscribes for good, or for the next delivery only.
  static void L(std::string_view event, EventHandler handler);
  static void OL(std::string_view event, EventHandler handler);
  static void ListenerAtOnce(std::string_view event, EventHandler handler) { OL(event, std::move(handler)); }
  // Drops all who listen to the event.
  static void D(std::string_view event) { zq_EventManager::UnSubscriber(event); }

  template <class T>
  static std::string convert(const T& record) {
    return ToJson(record);
  }
  // None when the text cannot be read.
  template <class T>
  static Ptr<T> parse(std::string_view text) {
    return FromJson<T>(text);
  }
  // 0 when the text is no whole number.
  static int i2s(std::string_view text);
};

}  // namespace game
