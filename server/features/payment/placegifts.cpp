/*
 * Keeps the time of two kinds of offers in the player's save, each by the number of its place as
 * text. PackAtVisit moves a place's own pack between offered and run out whenever the player
 * comes, and DrawSurprise opens a surprise by chance. Nothing runs by a clock: a state changes
 * only when one of them is called.
 */
#include "server/features/payment/placegifts.h"

#include "payment/GiftSave.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

enum State { Offered, Bought, RanOut };
constexpr double kDays = 1, kDaysBetween = 7;

}  // namespace

Ptr<MapGifts> PackAtVisit(Request& request, int place) {
  const Ptr<MapGifts> pack =
      request.save.MapGiftInfo ? request.save.MapGiftInfo->value(std::to_string(place)) : nullptr;
  if (!pack || pack->State == Bought) return pack;
  const auto end = DateTime::Parse(pack->OutTime);
  // Begun on the 1st at noon, a pack ends on the 2nd at noon, is RanOut at visits from then on,
  // and is offered anew from the 9th at noon. A time that can't be parsed counts as a first visit.
  if (!end || end->AddDays(kDaysBetween) <= request.now) {
    pack->State = Offered;
    pack->OutTime = request.now.AddDays(kDays).Text(TimeForm);
  } else if (*end <= request.now) {
    pack->State = RanOut;
  }
  return pack;
}

std::string DrawSurprise(Request& request, int place) {
  constexpr int firstPlace = 2, oneIn = 10;
  if (place < firstPlace || place > LastPlace || request.chance.Range(1, oneIn) != oneIn) return {};
  if (!request.save.SurpriseGiftInfo) request.save.SurpriseGiftInfo.emplace();
  Ptr<MapGifts>& pack = (*request.save.SurpriseGiftInfo)[std::to_string(place)];
  if (!pack) pack = Ptr<MapGifts>::New();
  const auto end = DateTime::Parse(pack->OutTime);
  // A surprise that still runs isn't prolonged by another lucky draw. One that was bought or has
  // ended starts again.
  if (pack->State == Offered && end && *end > request.now) return {};
  pack->State = Offered;
  pack->OutTime = request.now.AddDays(kDays).Text(TimeForm);
  return pack->OutTime;
}

}  // namespace game::server
