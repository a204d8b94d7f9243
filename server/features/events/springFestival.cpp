// The spring festival: seven tasks a day that pay knots, a red packet a day for these, and fireworks, which are coins.
#include <algorithm>
#include <array>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/EventTables.h"
#include "data/tables/WorldTables.h"
#include "events/EventSave.h"
#include "net/transport/records/RequestRecords.h"
#include "server/Answers.h"
#include "server/Deeds.h"
#include "server/features/events/Festivals.h"
#include "server/features/fishing/Catch.h"
#include "server/features/payment/Products.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// Names both the event that must run for tasks to count and, through CoinOf, the coin that is
// given as fireworks.
constexpr auto kFireworks = CallBoardCSProtocal::YanHuaNewYear;

// What the tasks ask for, in the order of their table. The first two are done anywhere, the others at the furthest
// place to which the player has been.
struct Task {
  QuestType what;
  float least = 0;  // how rare the fish is, or its grade
  bool isFar = true;
};
constexpr float kGradeA = 3, kGradeS = 4;
// The place in this list is also the place in the saved counts and in the rows of XinChunData, so
// all three must keep the same order.
constexpr std::array<Task, 7> kTasks{{{QuestType::fishall, 0, false},
                                      {QuestType::fishall, 0, false},
                                      {QuestType::fishstar, 2},
                                      {QuestType::fishstar, 3},
                                      {QuestType::fishstar, 4},
                                      {QuestType::fishgrade, kGradeA},
                                      {QuestType::fishgrade, kGradeS}}};

// The day whose tasks stand in the save.
struct FestivalDay {
  std::string day;
  FIELDS(FestivalDay, day)
};

// Anything that reads or changes the festival goes through here first, so a new day starts with
// fresh counts. The knots and the dates of opened packets are not cleared and last beyond the day.
SpecialEventData& Today(Request& request) {
  Ptr<SpecialEventData>& festival = request.save.SpeEvData;
  if (!festival) festival = Ptr<SpecialEventData>::New();
  const std::string today = request.now.date().Text(TimeForm);
  if (request.player.Note<FestivalDay>().day != today) {
    request.player.Note(FestivalDay{today});
    festival->SpeCdn.clear();
    festival->SpeRrd.clear();
  }
  // Also done on the same day, so that every task has an entry even when the save held fewer.
  // Added entries are 0, which is why the lists are emptied first when the day changes.
  festival->SpeCdn.resize(kTasks.size());
  festival->SpeRrd.resize(kTasks.size());
  festival->SpItmCnt02 = request.Told(CoinOf(kFireworks), 0)->Count;
  return *festival;
}

// --- Tasks

bool IsAtFurthestPlace(const Request& request) {
  const std::string here = request.player.Note<CurrentFish>().place;
  const Ptr<zq_MapData> place = request.tables.Find("MapData", &zq_MapData::m_strID, here);
  // A player whose furthest place is still 0 is taken to be at place 1. An unknown place never
  // counts.
  return place && place->m_iNO == std::max(1, request.save.PlayData.MaxPlaceIdx);
}

void Count(Request& request, const Deed& deed) {
  // One fish can serve several tasks: one with 3 stars counts for those that ask for 2 and for 3,
  // but not for 4.
  const auto isMeant = [&deed](const Task& task) { return task.what == deed.what && deed.value >= task.least; };
  // Asked before Today, so that deeds that no task wants leave the save alone.
  if (std::ranges::none_of(kTasks, isMeant) || !request.Running(kFireworks)) return;
  std::vector<int>& done = Today(request).SpeCdn;
  for (std::size_t i = 0; i < kTasks.size(); ++i) {
    if (isMeant(kTasks[i]) && (!kTasks[i].isFar || IsAtFurthestPlace(request))) done[i] += deed.amount;
  }
}

const AtDeed counting(Count);

void PayTask(const Request& request, SpecialEventData& festival, int index) {
  // A negative index becomes a huge number here, so the test against the upper bounds refuses it
  // too.
  const auto place = static_cast<std::size_t>(index);
  const auto& rows = request.tables.Rows<zq_XinChunData>("XinChunData");
  if (place >= kTasks.size() || place >= rows.size()) return;
  // Each task pays once a day, and only when its count has reached the demand.
  if (festival.SpeRrd[place] != 0 || festival.SpeCdn[place] < rows[place]->XC_DemandCount) return;
  festival.SpeRrd[place] = 1;
  festival.SpItmCnt01 += rows[place]->XC_rewardCount;
}

// --- Red packets

void OpenPacket(Request& request, SpecialEventData& festival, const std::string& date) {
  using V = zq_CommonValue;
  const auto packet = request.tables.Find("RedPackData", &zq_RedPackData::RP_date, date);
  const auto day = DateTime::Parse(date);
  // A packet can be opened only on its own date, neither earlier nor later.
  if (!packet || !day || day->date() != request.now.date()) return;
  // RrdT holds the dates of the packets already opened, so each one opens a single time. The price
  // in knots must be there in full.
  if (std::ranges::count(festival.RrdT, date) > 0 || festival.SpItmCnt01 < packet->RP_ConsumeCount) return;
  festival.SpItmCnt01 -= packet->RP_ConsumeCount;
  festival.RrdT.push_back(date);
  request.Give(CoinOf(kFireworks), packet->RP_FireworkCount);
  request.Give(V::GOLD_ID, packet->RP_CoinCount);
  request.Give(V::JEWEL_ID, packet->RP_JewelCount);
}

// Every reply is the whole state.
SpecialEventData Celebrate(Request& request) {
  constexpr int redPacket = 99;
  const auto asked = FromJson<zq_ReqXinChunData>(request.text);
  // A request that cannot be read is refused before anything is changed.
  if (!asked) throw Refused{StateUnit::ErrArg};
  SpecialEventData& festival = Today(request);
  // 99 lies outside the places of the seven tasks, so it cannot be mistaken for one of them.
  if (asked->Index == redPacket) {
    OpenPacket(request, festival, asked->AddDate);
  } else if (asked->IsComplete == 1) {
    PayTask(request, festival, asked->Index);
  }
  // Called again because an opened packet may have given fireworks, and their number in the state
  // was read before that.
  return Today(request);
}

const Answers answers = {{requests::ReqXinChunAct, Celebrate, Again::Asked}};
// Clears yesterday's tasks at login, before the player asks for anything.
const AtLogin telling([](Request& request) { Today(request); });

// --- Fireworks for money

struct Fireworks {
  std::string_view id;
  int price, count;
};
constexpr Fireworks kPacks[] = {
    {"gift_newyear_3", 300, 1}, {"gift_newyear_30", 3000, 10}, {"gift_newyear_150", 15000, 50}};

std::optional<Product> Find(Request&, const std::string& id) {
  const auto* const pack = std::ranges::find(kPacks, id, &Fireworks::id);
  // Any other id is not one of these packs, and the empty result says so.
  if (pack == std::end(kPacks)) return {};
  return Product{
      .price = pack->price, .kind = Delivery::Things, .goods = {zq_QuestItem{CoinOf(kFireworks), pack->count, 0}}};
}

const Products products(&Find);

}  // namespace

}  // namespace game::server
