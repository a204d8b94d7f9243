/*
 * Keeps one table for the whole program, from event names to lists of subscribers. Subscribing
 * appends to a list, notifying walks a copy of it, and a name whose last subscriber leaves is
 * removed.
 */
#include "core/zq_EventManager.h"

#include <algorithm>

namespace game {

namespace {

using Subscribers = std::vector<Ptr<Subscriber>>;

Map<std::string, Subscribers>& Events() {
  static Map<std::string, Subscribers> events;
  return events;
}

}  // namespace

void Subscriber::Unsubscribe() {
  const std::string name = std::exchange(m_subscribeKey, "");
  Subscribers* subscribers = Events().get(name);
  if (!subscribers) return;
  // This can drop the last reference to the object itself, so the steps after it use only the
  // local name.
  std::erase_if(*subscribers, [this](const Ptr<Subscriber>& one) { return one.get() == this; });
  if (subscribers->empty()) Events().erase(name);
}

Ptr<Subscriber> zq_EventManager::Subscribe(std::string_view name) {
  return Events()[name].emplace_back(Ptr<Subscriber>::New(name));
}

void zq_EventManager::Notify(std::string_view name, const std::vector<Any>& args) {
  const std::string event(name);
  // Handlers may subscribe or unsubscribe, which changes the real list; who joins during delivery
  // is first called by the next Notify.
  const Subscribers now = Events().value(event);
  for (const Ptr<Subscriber>& one : now) {
    // Looked up anew for each subscriber, since the handler before may have removed the entry.
    const Subscribers* still = Events().get(event);
    if (!still) return;
    if (std::find(still->begin(), still->end(), one) != still->end()) one->Handler(args);
  }
}

void zq_EventManager::UnSubscriber(std::string_view name) { Events().erase(name); }

}  // namespace game
