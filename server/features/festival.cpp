// The spring festival: a red packet each day, for knots.
#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/EventTables.h"
#include "events/EventSave.h"
#include "net/transport/records/RequestRecords.h"
#include "server/Answers.h"

namespace game::server {

namespace {

constexpr int kTasks = 7, kRedPacket = 99;

// Takes the first row dated today whose packet has not been opened, so one request opens one
// packet at most. With none to open, or too few knots, the state stays as it is and no error is
// raised.
void OpenPacket(Request& request, SpecialEventData& festival) {
  using V = zq_CommonValue;
  for (const Ptr<zq_RedPackData>& packet : request.tables.Rows<zq_RedPackData>("RedPackData")) {
    const auto day = DateTime::Parse(packet->RP_date);
    // Compares the table's own text, not the parsed day: a date written differently later would
    // count as not yet taken.
    const bool isTaken = std::ranges::count(festival.RrdT, packet->RP_date) > 0;
    if (!day || day->date() != request.now.date() || isTaken) continue;
    // Checked before anything changes, so the count can't fall below zero: with 4 held and a price
    // of 5, nothing is taken.
    if (festival.SpItmCnt01 < packet->RP_ConsumeCount) return;
    festival.SpItmCnt01 -= packet->RP_ConsumeCount;
    festival.SpItmCnt02 += packet->RP_FireworkCount;
    festival.RrdT.push_back(packet->RP_date);
    request.Give(V::GOLD_ID, packet->RP_CoinCount);
    request.Give(V::JEWEL_ID, packet->RP_JewelCount);
    return;
  }
}

// Every reply is the whole state.
SpecialEventData Celebrate(Request& request) {
  const auto asked = FromJson<zq_ReqXinChunData>(request.text);
  if (!asked) throw Refused{StateUnit::ErrArg};
  // A reference into the save, so a state created here is kept there.
  Ptr<SpecialEventData>& festival = request.save.SpeEvData;
  if (!festival) festival = Ptr<SpecialEventData>::New();
  // Entries already there keep their values; a shorter list is filled up to seven.
  festival->SpeCdn.resize(kTasks);
  festival->SpeRrd.resize(kTasks);
  if (asked->Index == kRedPacket) OpenPacket(request, *festival);
  return *festival;
}

const Answers answers = {{requests::ReqXinChunAct, Celebrate}};

}  // namespace

}  // namespace game::server
