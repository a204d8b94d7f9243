/*
 * Keeps listeners by the name of their event and hands them what is posted, after which the event
 * goes on to zq_EventManager. The first component created becomes the shared instance and only
 * then reads the device id and the public key.
 */
#include "web/service/EventManager.h"

#include <algorithm>

#include "boot/BuildManagerS.h"
#include "core/zq_EventManager.h"
#include "engine/device.h"
#include "engine/resources.h"

namespace game::com::qx::networking {

Ref<EventManager> EventManager::instance;
REGISTER(EventManager, Component)

Ref<EventManager> EventManager::Instance() { return instance; }

void EventManager::OnCreated() {
  if (instance) {
    Destroy(this);
    return;
  }
  instance = this;
  deviceId = Device::id();
  if (const auto key = Resources::Load<TextFile>("rsa_public_key")) m_rsaXmlString = key->text;
}

// 0 counts as not yet known, so a channel of 0 is asked for again at each call.
int EventManager::GetChanId() {
  if (_iChannelId == 0) _iChannelId = BuildManagerS::GetChannelId();
  return _iChannelId;
}

EventManager::OnEvent EventManager::addList(const std::string& type, OnEvent listener) {
  Listeners[type].push_back(listener);
  return listener;
}

void EventManager::removeListener(const std::string& type, const OnEvent& listener) {
  std::vector<OnEvent>* const list = Listeners.get(type);
  if (!list) return;
  // Takes out the first match only: a listener that was added twice is still called once.
  if (const auto found = std::ranges::find(*list, listener); found != list->end()) list->erase(found);
}

void EventManager::RemoveRedundancies() {
  for (const std::string& type : Listeners.keys()) {
    std::vector<OnEvent>& list = Listeners.at(type);
    std::erase_if(list, [](const OnEvent& listener) { return !listener; });
    if (list.empty()) Listeners.erase(type);
  }
}

void EventManager::PostNotific(const std::string& type, const Any& sender, const Any& param) {
  const std::vector<OnEvent>* const list = Listeners.get(type);
  if (!list) return;
  // Walks a copy, so that a listener may add or remove others while it is being told.
  for (const OnEvent& listener : std::vector(*list)) {
    if (listener) listener(type, sender, param);
  }
  zq_EventManager::Notify(type, {param});
}

}  // namespace game::com::qx::networking
