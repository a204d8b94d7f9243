// The stand-ins' talk in the chat while somebody is there: now and then one of them says something to nobody in
// particular. They don't answer.
#pragma once

#include "server/Realm.h"
#include "server/Timers.h"

namespace game::server {

class SmallTalk {
 public:
  explicit SmallTalk(Realm& realm) : m_realm(realm) {}
  void Begin(Timers& timers);  // for good
  void Second();               // one has passed

 private:
  Realm& m_realm;
  std::size_t m_here = 0;
  int m_wait = 0;  // seconds until the next line
  int m_last = 0;
};

}  // namespace game::server
