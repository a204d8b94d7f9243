// The events for signing in day by day: for jewels and other things, or until a mermaid comes.
#include <algorithm>

#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "engine/text.h"
#include "events/framework/Commondata_Act.h"
#include "net/transport/records/EventRecords.h"
#include "server/Answers.h"
#include "server/features/aquarium/psionic.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

Ptr<Equip> Amount(const std::string& id, int count) {
  const auto item = Ptr<Equip>::New();
  item->ID = id;
  item->Count = count;
  return item;
}

// --- Jewels

std::string Today(const Request& request) { return request.now.Text("yyyy-MM-dd"); }

// How far the player is in the run that is on; a new one begins at 0. None while there is none.
Sign* Signed(const Request& request) {
  const auto run = request.Running(CallBoardCSProtocal::DailyReward30);
  if (!run) return nullptr;
  Sign& days = request.save.Sign;
  if (days.SignStarActiv != run->Name()) days = {run->Name(), "", 0, 0};
  return &days;
}

// What he can sign in for now, or none.
Ptr<zq_SignJewelData> Open(const Request& request) {
  const Sign* const days = Signed(request);
  if (!days || days->Signtime == Today(request)) return nullptr;
  const auto& rows = request.tables.Rows<zq_SignJewelData>("SignJewelData");
  const int length = request.Running(CallBoardCSProtocal::DailyReward30)->event->status;
  const bool isLeft = days->SignDay >= 0 && days->SignDay < std::min(length, static_cast<int>(rows.size()));
  return isLeft ? rows[static_cast<std::size_t>(days->SignDay)] : nullptr;
}

ResRevSignDay TellDay(Request& request) {
  const Sign* const days = Signed(request);
  return {days ? days->SignDay : 0, Open(request) ? 1 : 0};
}

ResRevSign SignIn(Request& request) {
  const Ptr<zq_SignJewelData> gift = Open(request);
  if (!gift) return {};
  Sign& days = *Signed(request);
  ++days.SignDay;
  days.Signtime = Today(request);
  // A coupon's id ends in what is left of the price, which is its count.
  const std::vector<std::string> id = Text::Split(gift->m_ItemID, ":");
  const int count = id.size() > 1 ? Text::Int(id[1]) : gift->m_ItemCount;
  request.Give(id[0], count);
  return {1, {Amount(gift->m_ItemID, gift->m_ItemCount)}, {request.Told(id[0], count)}};
}

// --- The mermaid

// Kept in the player's file.
struct SevenDays {
  std::string run;   // of the event
  int next = 1;      // the day to be claimed
  std::string from;  // when
  FIELDS(SevenDays, run, next, from)
};

SevenDays DaysOf(const Request& request) {
  const auto run = request.Running(CallBoardCSProtocal::DailyReward7);
  auto days = request.player.Note<SevenDays>();
  if (run && days.run != run->Name()) {
    // Who began too late for the last day goes on where he was.
    const bool isLeft = request.tables.Find("SevenDayRewards", &SevenDaysSignData::ID, days.next) != nullptr;
    days = {run->Name(), isLeft ? days.next : 1, run->start.Text(TimeForm)};
  }
  if (!run) days.from = request.now.date().AddDays(1).Text(TimeForm);  // not today
  return days;
}

ResPSignData TellDays(Request& request) {
  const SevenDays days = DaysOf(request);
  ResPSignData reply;
  reply.Num = days.next;
  reply.Date = days.from;
  return reply;
}

ResPSignData ClaimDay(Request& request) {
  enum { No, NewFish, PartsOfIt, Thing };
  constexpr int parts = 10;
  SevenDays days = DaysOf(request);
  const auto gift = request.tables.Find("SevenDayRewards", &SevenDaysSignData::ID, days.next);
  if (!gift || DateTime::Parse(days.from).value_or(request.now) > request.now) return TellDays(request);
  ++days.next;
  days.from = request.now.date().AddDays(1).Text(TimeForm);
  request.player.Note(days);

  ResPSignData reply = TellDays(request);
  if (request.tables.Find("PsionicFishData", &PsionicFishData::FishId, gift->Item1)) {
    reply.State = HasSpiritFish(request, gift->Item1) ? PartsOfIt : NewFish;
    SpiritFish(request, gift->Item1).Debris += reply.State == PartsOfIt ? parts : 0;
    reply.AllPAqua = request.save.Psionic->PsionicAqua;
  } else {
    reply.State = Thing;
    request.Give(gift->Item1, gift->Item1Cnt);
    reply.Equip = Amount(gift->Item1, gift->Item1Cnt);
  }
  return reply;
}

const Answers answers = {{requests::ReqSignDay, TellDay},
                         {requests::ReqSign, SignIn},
                         {requests::ReqPFishSignInfo, TellDays},
                         {requests::ReqPFishSignIn, ClaimDay}};

}  // namespace

}  // namespace game::server
