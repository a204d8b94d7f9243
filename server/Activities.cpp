/*
 * Keeps the list of timed events and works out from their start, length and interval which run is
 * on or comes next. Read filters the file's entries, and RunOf turns one event and a moment into a
 * run. Running and Next both go through First, which compares the runs of one kind. No run is
 * stored: each question is worked out from the time it is given.
 */
#include "server/Activities.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "engine/json.h"
#include "engine/log.h"
#include "engine/system/files.h"

namespace game::server {

namespace {

struct ActivityFile {
  std::vector<Ptr<Activity>> activities;
  FIELDS(ActivityFile, activities)
};

// RunOf relies on these rules: it takes the parsed start without checking it. An interval shorter
// than the run would make runs of one event overlap.
bool IsGood(const Activity& event) {
  return event.kind != CallBoardCSProtocal::Min && DateTime::Parse(event.start) && event.days > 0 &&
         (event.every == 0 || event.every >= event.days);
}

std::optional<ActivityRun> First(const std::vector<Ptr<Activity>>& all, CallBoardCSProtocal kind, DateTime now,
                                 bool isOn) {
  std::optional<ActivityRun> first;
  for (const Ptr<Activity>& event : all) {
    if (event->kind != kind) continue;
    const auto run = Activities::RunOf(event, now);
    // Without `isOn`, a run that has already begun counts too. Of two with the same start, the one
    // earlier in the list wins.
    if (run && (!isOn || run->Has(now)) && (!first || run->start < first->start)) first = run;
  }
  return first;
}

}  // namespace

std::string ActivityRun::Name() const { return std::to_string(event->status) + " " + start.Text("yyyyMMddHH"); }

void Activities::Read(const std::string& folder) {
  const std::string text = Files::ReadText(folder + "/activities.json").value_or("");
  // A file that can't be read counts as empty text, so losing it clears the list. A changed text
  // also drops what Add has put there.
  if (text == m_text) return;
  m_text = text;
  m_all.clear();
  std::set<int> numbers;
  const Ptr<ActivityFile> file = FromJson<ActivityFile>(text);
  for (const Ptr<Activity>& event : file ? file->activities : std::vector<Ptr<Activity>>()) {
    // The number is claimed last, so a bad entry doesn't block a good one with the same status; of
    // two good ones the first stays.
    if (event && IsGood(*event) && numbers.insert(event->status).second) {
      m_all.push_back(event);
    } else {
      Log::Error("activities.json has an event that can't be used: " + (event ? ToJson(*event) : "null"));
    }
  }
}

std::optional<ActivityRun> Activities::RunOf(const Ptr<Activity>& event, DateTime now) {
  const DateTime first = DateTime::Parse(event->start).value();
  const double passed = (now - first).totalSeconds() / (24 * 3600.0);
  // With 3 days every 7, day 8.5 gives number 1, the run from day 7 to day 10. On day 11 that run
  // is over, so the next one starts on day 14. Before the first start the number is 0.
  double number = event->every > 0 && passed > 0 ? std::floor(passed / event->every) : 0;
  if (passed >= number * event->every + event->days) {
    if (event->every == 0) return {};
    ++number;
  }
  const DateTime start = first.AddDays(number * event->every);
  return ActivityRun{event, start, start.AddDays(event->days)};
}

std::optional<ActivityRun> Activities::Running(CallBoardCSProtocal kind, DateTime now) const {
  return First(m_all, kind, now, true);
}

std::optional<ActivityRun> Activities::Next(CallBoardCSProtocal kind, DateTime now) const {
  return First(m_all, kind, now, false);
}

}  // namespace game::server
