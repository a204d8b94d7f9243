/*
 * Counts how often each advert place was used today and decides when it may be used again.
 * AdvertsSeen builds the day's picture from the player's notes without storing anything, and
 * SeeAdvert starts from that picture, checks it and writes it back. A gift handler calls SeeAdvert
 * first, because a refusal is thrown and must come before anything is given.
 */
#include "server/features/shop/Adverts.h"

#include "data/constants/zq_CommonValue.h"
#include "net/transport/records/ShopRecords.h"
#include "server/Answers.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

constexpr const char* ForEnergy = "enargy";

struct AdvertNotes {
  std::string Day;
  AdvertInfos Seen;
  FIELDS(AdvertNotes, Day, Seen)
};

std::string Today(const Request& request) { return request.now.date().Text(TimeForm); }

ResFreeGift GiveEnergy(Request& request) {
  constexpr int aDay = 3, minutesBetween = 30, energy = 5;
  ResFreeGift reply;
  reply.Advert = SeeAdvert(request, ForEnergy, aDay, minutesBetween);
  RefillEnergy(request.save.Base, request.now);
  request.Give(zq_CommonValue::ENERGY_ID, energy);
  reply.Base = Ptr<ResBuy>::New();
  reply.Base->Equip = Ptr<Equip>::New();
  reply.Base->Equip->ID = zq_CommonValue::ENERGY_ID;
  reply.Base->Equip->Count = energy;
  return reply;
}

const Answers answers = {{requests::ReqAdvertEnergy, GiveEnergy}};

}  // namespace

AdvertInfos AdvertsSeen(const Request& request) {
  const auto notes = request.player.Note<AdvertNotes>();
  const std::string today = Today(request);
  AdvertInfos seen;
  for (const char* place : {ForEnergy, "king", "silver", "copper"}) {
    // Notes from another day are ignored, so the counts start again at 0 without a separate reset.
    const Ptr<AdvertInfo> known = notes.Day == today ? notes.Seen.value(place) : nullptr;
    // The start of today has always passed already, so the first advert needs no wait.
    seen.Set(place, known ? known : Ptr<AdvertInfo>::New(AdvertInfo{0, today}));
  }
  return seen;
}

Ptr<AdvertInfo> SeeAdvert(Request& request, const std::string& place, int most, int minutes) {
  AdvertNotes notes{Today(request), AdvertsSeen(request)};
  // The place must be one of those that AdvertsSeen fills in.
  const Ptr<AdvertInfo> advert = notes.Seen.at(place);
  if (advert->Count >= most || DateTime::Parse(advert->Times) > request.now) throw Refused{StateUnit::ErrArg};
  ++advert->Count;
  // With a limit of 3 and 30 minutes, an advert at 10:00 allows the next at 10:30, and the third
  // moves the time to the coming midnight.
  const DateTime next = advert->Count < most ? request.now.AddMinutes(minutes) : request.now.date().AddDays(1);
  advert->Times = next.Text(TimeForm);
  // advert points to the record inside notes, so storing notes keeps the new count and time.
  request.player.Note(notes);
  return advert;
}

}  // namespace game::server
