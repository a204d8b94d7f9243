/*
 * Watch compares the server's date with the last one seen and calls the listeners when it differs;
 * the first date is only stored.
 */
#include "core/timers/NewDate.h"

#include <set>

#include "core/ToolTime.h"
#include "engine/log.h"

namespace game {

ActionDefault& NewDate::Begins() {
  static ActionDefault listeners;
  return listeners;
}

void NewDate::Follow(void (*begin)()) {
  static std::set<void (*)()> known;
  if (known.insert(begin).second) Begins() += begin;
}

void NewDate::Watch() {
  static DateTime today;
  const DateTime date = ToolTime::SerTimeNewest.date();
  if (date == today) return;
  const bool isFirst = today == DateTime();
  // Stored before the listeners run, so they hear of each change once.
  today = date;
  if (!isFirst) Log::Guard("a new date", [] { Begins()(); });
}

}  // namespace game
