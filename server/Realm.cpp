/*
 * Queues messages for players and hands them out when they are there. Pass first runs what is due
 * for those present, then delivers, so that what these actions push leaves at once.
 */
#include "server/Realm.h"

#include <algorithm>
#include <utility>

#include "engine/log.h"
#include "server/Later.h"

namespace game::server {

namespace {

constexpr std::size_t MostWaiting = 1000;

}  // namespace

void Realm::Push(int uid, const std::string& handler, const std::string& content) {
  m_waiting.push_back({uid, handler, content});
  // The limit is for all players together; the oldest message goes first, whoever it is for.
  if (m_waiting.size() > MostWaiting) m_waiting.pop_front();
}

void Realm::PushToAll(const std::string& handler, const std::string& content) { Push(0, handler, content); }

void Realm::Deliver() {
  if (m_waiting.empty()) return;
  const std::vector<int> here = lines ? lines->Here() : std::vector<int>();
  // The queue is emptied before the loop, so messages put back aren't met again and keep their
  // order. Without lines nobody is here, and those for all are dropped.
  for (Message& message : std::exchange(m_waiting, {})) {
    const bool isForAll = message.uid == 0;
    if (!isForAll && std::ranges::count(here, message.uid) == 0) {
      m_waiting.push_back(std::move(message));
      continue;
    }
    for (const int uid : here) {
      if (isForAll || uid == message.uid) lines->Tell(uid, message.handler, message.content);
    }
  }
}

void Realm::Forget(int uid) {
  std::erase_if(m_waiting, [uid](const Message& message) { return message.uid == uid; });
}

void Realm::Pass(DateTime now) {
  for (const int uid : lines ? lines->Here() : std::vector<int>()) {
    Player* const player = players.Find(uid);
    if (!player || player->Later.empty()) continue;
    Request request(*this, *player, now);
    AtTime::Run(request);
  }
  Deliver();
}

}  // namespace game::server
