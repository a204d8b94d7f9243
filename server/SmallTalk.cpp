#include "server/SmallTalk.h"

#include <algorithm>

#include "engine/json.h"
#include "engine/text.h"
#include "social/StandIns.h"
#include "social/records.h"

namespace game::server {

namespace {

constexpr int Greeting = 30, Shortest = 180, Longest = 360;  // seconds
constexpr int Words = 20;                                    // _Chat_Word_01 and so on

}  // namespace

void SmallTalk::Begin(Timers& timers) {
  Second();
  // Sets itself up again, so one call from outside is enough.
  timers.After(1, [this, &timers] { Begin(timers); });
}

void SmallTalk::Second() {
  const std::size_t here = m_realm.lines ? m_realm.lines->Here().size() : 0;
  // A newcomer can shorten the wait but not lengthen it.
  if (here > m_here) m_wait = m_here == 0 ? Greeting : std::min(m_wait, Greeting);
  m_here = here;
  const auto& others = m_realm.tables.Rows<StandIn>(StandIn::Sheet);
  if (here == 0 || others.empty() || --m_wait > 0) return;

  // The step of 1 to 19 never comes full circle: after 20, a 1 gives word 1.
  const int word = (m_last + m_realm.chance.Range(1, Words - 1) - 1) % Words + 1;  // not the same again
  m_last = word;
  m_wait = m_realm.chance.Range(Shortest, Longest);
  const StandIn& speaker =
      *others[static_cast<std::size_t>(m_realm.chance.Range(0, static_cast<int>(others.size()) - 1))];
  const zq_ChatPushData push{speaker.uid, speaker.head, speaker.name, Text::Format("_Chat_Word_{0:00}", {word}),
                             speaker.level};
  m_realm.PushToAll("zq_ChatPush", ToJson(push));
  m_realm.Deliver();
}

}  // namespace game::server
