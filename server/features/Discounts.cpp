/*
 * Picks the shop and chest events that run now out of the board's JSON, keeps their percents and
 * ends in the shared sales, and numbers their details for the login. Of two running events of one
 * kind the later in the list sets the sale, though both get details.
 */
#include "server/features/Discounts.h"

#include "engine/json.h"
#include "events/framework/Commondata_Act.h"

namespace game::server {

namespace {

struct Event {
  int status = 0, nextFunction = 0;
  std::string startTime, endTime;
  std::vector<int> discounts;
  FIELDS(Event, status, nextFunction, startTime, endTime, discounts)
};
struct Events {
  std::vector<Event> activitys;
  FIELDS(Events, activitys)
};

// Info is itself JSON, quoted as a string: discounts 80 and 90 give
// {"Discount1":80,"Discount2":90} with its quotes escaped.
JsonText DetailsOf(const Event& event) {
  std::string percents;
  for (std::size_t i = 0; i < event.discounts.size(); ++i) {
    percents +=
        (i == 0 ? "" : ",") + JsonQuoted("Discount" + std::to_string(i + 1)) + ":" + std::to_string(event.discounts[i]);
  }
  return {"{\"ActId\":" + std::to_string(event.status) + ",\"Info\":" + JsonQuoted("{" + percents + "}") + "}"};
}

}  // namespace

Map<int, JsonText> Discounts::Read(const std::string& events, DateTime now) {
  // Emptied first, so that a sale no longer in the list doesn't stay.
  shop = chests = {};
  Map<int, JsonText> details;
  const Ptr<Events> list = FromJson<Events>(events);
  for (const Event& event : list ? list->activitys : std::vector<Event>()) {
    const bool isShop = event.nextFunction == +CallBoardCSProtocal::ShopActivity;
    const auto start = DateTime::Parse(event.startTime), end = DateTime::Parse(event.endTime);
    if (!isShop && event.nextFunction != +CallBoardCSProtocal::BoxActivity) continue;
    // A start equal to now is still too early, an end equal to now already too late.
    if (!start || !end || *start >= now || now >= *end) continue;
    (isShop ? shop : chests) = {event.discounts, *end};
    details.Set(static_cast<int>(details.size()) + 1, DetailsOf(event));
  }
  return details;
}

}  // namespace game::server
