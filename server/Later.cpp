/*
 * Keeps what is put off in the player's own list and does it when its time has come.
 * Request::Later stores a name, a text and a time; AtTime::Run finds the function that an AtTime
 * has entered under that name.
 */
#include "server/Later.h"

#include <algorithm>

#include "engine/log.h"

namespace game::server {

namespace {

using Action = void (*)(Request&, const Due&);

// Made on first use, because AtTime objects may be constructed before the globals of this file.
Map<std::string, Action>& Actions() {
  static Map<std::string, Action> all;
  return all;
}

}  // namespace

AtTime::AtTime(const char* name, Action action) : name(name) { Actions().Add(name, action); }

void AtTime::Run(Request& request) {
  std::vector<LaterAction>& waiting = request.player.Later;
  while (!waiting.empty()) {
    const auto next = std::ranges::min_element(waiting, {}, &LaterAction::time);
    if (next->time > request.now) return;
    const LaterAction due = *next;
    // Copied and taken out before it runs: the action may call Later, which changes this list.
    waiting.erase(next);
    request.players.Changed(request.player);
    const Action* const action = Actions().get(due.name);
    if (!action) {
      Log::Error("Nobody does what was put off as " + due.name);
      continue;
    }
    Log::Guard(due.name, [&] { (*action)(request, {due.text, due.time}); });
  }
}

void Request::Later(const AtTime& action, const std::string& text, DateTime when) {
  std::vector<LaterAction>& waiting = player.Later;
  std::erase_if(waiting, [&](const LaterAction& one) { return one.name == action.name && one.text == text; });
  waiting.push_back({action.name, text, when});
  players.Changed(player);
}

}  // namespace game::server
