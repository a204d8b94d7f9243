// What the server tells of timed events.
#include "server/features/events/activities.h"

#include "engine/json.h"
#include "events/framework/EventKinds.h"
#include "net/transport/records/EventRecords.h"
#include "server/Answers.h"
#include "server/features/events/Festivals.h"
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
    const std::string name = "Discount" + std::to_string(i + 1);
    text += (i == 0 ? "" : ",") + JsonQuoted(name) + ":" + std::to_string(discounts[i]);
  }
  return "{" + text + "}";
}

Told RunAsTold(const ActivityRun& run) {
  constexpr int highestLevel = 100;
  const Activity& event = *run.event;
  Told told;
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

// The international store's game takes what a tier asks for in hundredths of its money, all others in tenths. Days have
// their numbers everywhere.
std::string TierFor(const Request& request, const Activity& event, const std::string& tier) {
  constexpr int international = 90013, tenth = 10;  // the first as in BuildManagerS::GetChannelId
  const Ptr<RequestOne>& from = request.asked.BaseInfo;
  if (!from || from->ChannelID != international || event.kind == CallBoardCSProtocal::ContinueReChaege) return tier;
  auto told = FromJson<com::qx::networking::ActivityInfoData>(tier);
  if (!told) return tier;
  told->Recharge *= tenth;
  return ToJson(*told);
}

// The tabs of events that have begun since the player was here last, as their window counts them from 1, for it to come
// up with; or "0".
std::string NewSince(const Request& request, DateTime before) {
  std::string tabs;
  for (const EventKind& kind : eventKinds::all) {
    if (kind.hub != MainUIType::REWARD) continue;
    const bool hasCode = kind.code != CallBoardCSProtocal::Null;
    const auto run = hasCode ? request.Running(kind.code) : RunningFestival(request, kind.tab);
    if (run && run->start > before) tabs += (tabs.empty() ? "" : ",") + std::to_string(kind.place + 1);
  }
  return tabs.empty() ? "0" : tabs;
}

// Two runs, for who stays. Players below the lowest level get them too, so that they find the event when they reach it.
void Tell(Request& request, Login& login) {
  com::qx::networking::ActivityRes list;
  for (const Ptr<Activity>& event : request.realm.activities.all()) {
    if (event->apart) continue;
    const auto run = Activities::RunOf(event, request.now);
    const auto next = run ? Activities::RunOf(event, run->end) : std::nullopt;
    if (run) list.activitys.push_back(RunAsTold(*run));
    if (next) list.activitys.push_back(RunAsTold(*next));
  }
  login.told.Activity = ToJson(list);
  login.told.ActivityInfo = ActivityDetails(request);
  login.limits.ActivityUIPop = NewSince(request, login.before);
}

// What runs now, of the kinds whose prices and rewards have to be right when the player sees them. The others he knows
// from the login.
ResActivity Running(Request& request) {
  using enum CallBoardCSProtocal;
  ResActivity reply;
  Map<int, JsonText>& running = reply.Activtys.emplace();
  for (const CallBoardCSProtocal kind : {AccReCharge, SigReCharge, AccReChargeSP, ShopActivity, BoxActivity}) {
    const auto run = request.Running(kind);
    if (!run) continue;
    const int number = static_cast<int>(running.size()) + 1;
    running.Set(number,
                {ToJson(com::qx::networking::ActivityData{number, run->event->icon, +kind, run->event->status,
                                                          run->event->isShow, run->start.Text(), run->end.Text()})});
  }
  reply.ActivityInfos = ActivityDetails(request);
  return reply;
}

const AtLogin telling(Tell);
const Answers answers = {{requests::ReqActivityInfo, Running}};

}  // namespace

int TierId(const Activity& event, int place) {
  constexpr int most = 100;
  return event.status * most + place + 1;
}

Map<int, JsonText> ActivityDetails(const Request& request) {
  Map<int, JsonText> details;
  const auto add = [&details](const Activity& event, std::string info, int place) {
    const int number = static_cast<int>(details.size()) + 1;
    details.Set(number, {ToJson(Detail{TierId(event, place), event.status, +event.kind, std::move(info)})});
  };
  for (const Ptr<Activity>& event : request.realm.activities.all()) {
    if (!event->discounts.empty()) add(*event, Percents(event->discounts), 0);
    int place = 0;
    for (const JsonText& tier : event->tiers) add(*event, TierFor(request, *event, tier.text), place++);
  }
  return details;
}

}  // namespace game::server
