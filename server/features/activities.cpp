// What the login tells of timed events.
#include "server/features/activities.h"

#include "engine/json.h"
#include "server/Answers.h"
#include "web/service/ActivityRecords.h"

namespace game::server {

namespace {

using Told = com::qx::networking::Activity;

struct Detail {
  int Id = 0, ActId = 0, Acttype = 0;
  std::string Info;
  FIELDS(Detail, Id, ActId, Acttype, Info)
};

std::string Percents(const std::vector<int>& discounts) {
  std::string text;
  for (std::size_t i = 0; i < discounts.size(); ++i) {
    // Names count from 1: 80 and 90 give {"Discount1":80,"Discount2":90}.
    const std::string name = "Discount" + std::to_string(i + 1);
    text += (i == 0 ? "" : ",") + JsonQuoted(name) + ":" + std::to_string(discounts[i]);
  }
  return "{" + text + "}";
}

Told RunAsTold(const ActivityRun& run) {
  constexpr int highestLevel = 100;
  const Activity& event = *run.event;
  Told told;
  // The highest level comes first, the lowest second.
  told.showLevel = {highestLevel, event.level};
  told.joinLevel = {highestLevel, event.level};
  told.icon = event.icon;
  told.status = event.status;
  told.nextFunction = +event.kind;
  told.nextNet = event.net;
  told.title = event.title;
  told.content = event.content;
  told.mainArg = event.mainArg;
  told.subArg = event.subArg;
  told.isShow = event.isShow;
  told.startTime = run.start.Text();
  told.endTime = run.end.Text();
  return told;
}

// The run that is on and the next one. Players below the lowest level get them too, so that they find the event when
// they reach it.
void Tell(Request& request, Login& login) {
  com::qx::networking::ActivityRes list;
  for (const Ptr<Activity>& event : request.realm.activities.all()) {
    // Only the list leaves these out; ActivityDetails gives theirs all the same.
    if (event->apart) continue;
    // Without a run the event isn't listed at all. One that hasn't begun is itself the next, so a
    // second is sought only from the end of a run that is on.
    const auto run = Activities::RunOf(event, request.now);
    const auto next = run && run->Has(request.now) ? Activities::RunOf(event, run->end) : std::nullopt;
    if (run) list.activitys.push_back(RunAsTold(*run));
    if (next) list.activitys.push_back(RunAsTold(*next));
  }
  login.told.Activity = ToJson(list);
  login.told.ActivityInfo = ActivityDetails(request);
}

const AtLogin telling(Tell);

}  // namespace

// Makes one entry for the discounts of an event and one for each of its tiers, whether it runs now
// or not, since no time is asked here.
Map<int, JsonText> ActivityDetails(const Request& request) {
  Map<int, JsonText> details;
  const auto add = [&details](const Activity& event, std::string info) {
    // One count runs through all events: a first event with discounts and two tiers takes 1 to 3,
    // and the next goes on at 4.
    const int number = static_cast<int>(details.size()) + 1;
    // ActId takes the event's status, the same value that RunAsTold puts into the list.
    details.Set(number, {ToJson(Detail{number, event.status, +event.kind, std::move(info)})});
  };
  for (const Ptr<Activity>& event : request.realm.activities.all()) {
    if (!event->discounts.empty()) add(*event, Percents(event->discounts));
    for (const JsonText& tier : event->tiers) add(*event, tier.text);
  }
  return details;
}

}  // namespace game::server
