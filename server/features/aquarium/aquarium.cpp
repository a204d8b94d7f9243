// The player's tanks: bought, widened, and what becomes of the fish in them.
#include <algorithm>

#include "aquarium/sim/growth.h"
#include "aquarium/sim/sizes.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "engine/text.h"
#include "net/transport/records/AquariumRecords.h"
#include "net/transport/records/FishingRecords.h"
#include "quests/QuestType.h"
#include "server/Answers.h"
#include "server/Later.h"
#include "server/features/events/Festivals.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

using Fish = AquaInfo::AquaFish;
using Fishes = std::vector<Ptr<Fish>>;

// What the replies carry as their result. Sell also uses NoJewels, the 0, when no fish was sold.
constexpr int NoJewels = 0, Done = 1, No = -1, NoGold = -2;

Ptr<zq_Data_Aquarium> Tank(const Request& request, const std::string& id) {
  return request.tables.Find("AquariumData", &zq_Data_Aquarium::m_strAquaID, id);
}

bool Owns(const Request& request, const std::string& tank) {
  return std::ranges::find(request.save.Aqua.a, tank) != request.save.Aqua.a.end();
}

// The way from a request to the fish of a tank: an id the player doesn't own ends the request with
// ErrArg, so callers get a list or don't go on.
Fishes& In(const Request& request, const std::string& tank) {
  if (!Owns(request, tank)) throw Refused{StateUnit::ErrArg};
  return request.save.Aqua.p[tank];
}

// A fish is known by its t6, which requests send as its date. The first match counts, and callers
// must compare with the end.
Fishes::iterator Find(Fishes& fishes, const std::string& start) {
  return std::ranges::find_if(fishes, [&start](const Ptr<Fish>& fish) { return fish->t6 == start; });
}

bool AreAllFull(const Request& request) {
  return std::ranges::all_of(request.save.Aqua.a, [&request](const std::string& id) {
    const Ptr<zq_Data_Aquarium> tank = Tank(request, id);
    // A tank without a row counts as full.
    return !tank || std::ssize(request.save.Aqua.p[id]) >= tank->m_iMaxCount;
  });
}

// The growth bonus is that of the tank named in t3, so t3 has to follow the fish; Move and Arrange
// see to that. Without a row for the tank the bonus is 1, and a fish of unknown kind is never
// ripe.
bool IsRipe(const Request& request, const Fish& fish) {
  const Ptr<zq_FishData> kind = request.tables.Find("FishData", &zq_FishData::m_strID, fish.t1);
  const Ptr<zq_Data_Aquarium> tank = Tank(request, fish.t3);
  if (!kind) return false;
  const int minutes = FishGrowth::Minutes(kind->m_iGrowthMinute, kind->m_iGrowthMax, tank ? tank->m_fGrowthBonus : 1);
  return FishGrowth::IsRipe(fish.t6, minutes, FishGrowth::Second(request.now));
}

// --- Tanks

BuyAquaRes Reply(const Request& request, int result, const std::string& what = "") {
  BuyAquaRes reply;
  reply.t1 = result;
  reply.t2 = what;
  reply.t3 = request.save.Base.Gold;
  reply.t4 = request.save.Base.Jewel;
  return reply;
}

// In gold; where that is nothing in jewels, and where that is nothing too it is free.
int Pay(Request& request, const zq_Data_Aquarium& row) {
  // Takes the price at once, so callers settle their other reasons to refuse first. A row with 500
  // gold and 20 jewels costs the gold alone.
  const bool isGold = row.m_iGoldCount > 0;
  const int price = std::max(0, isGold ? row.m_iGoldCount : row.m_iCashCount);
  // A result above 0 from Spend counts as too few jewels.
  if (!isGold) return request.Spend(price) > 0 ? NoJewels : Done;
  if (request.save.Base.Gold < price) return NoGold;
  request.Give(zq_CommonValue::GOLD_ID, -price);
  return Done;
}

BuyAquaRes Buy(Request& request) {
  const std::string id = request.Text("id");
  const Ptr<zq_Data_Aquarium> tank = Tank(request, id);
  // Compared by base id and not by id, so owning one tank bars buying the others of the same base.
  const bool isOwned = std::ranges::any_of(request.save.Aqua.a, [&](const std::string& owned) {
    const Ptr<zq_Data_Aquarium> other = Tank(request, owned);
    return tank && other && other->m_strAquaBaseID == tank->m_strAquaBaseID;
  });
  if (!tank || !tank->m_bCanBuy || isOwned) return Reply(request, No);
  if (const int paid = Pay(request, *tank); paid != Done) return Reply(request, paid);
  request.save.Aqua.a.push_back(id);
  request.save.Aqua.p[id];
  request.Count(QuestType::buyfromaqua, id);
  return Reply(request, Done, id);
}

BuyAquaRes Widen(Request& request) {
  const std::string id = request.Text("id"), next = TankSizes::Next(id);
  const Ptr<zq_Data_Aquarium> price = Tank(request, TankSizes::Following(id));
  // The price stands in the row of Following(id), the new tank in that of Next(id), and both must
  // be there. A request sent twice fails the second time, as the old id is no longer owned, and so
  // isn't charged again.
  if (!Owns(request, id) || request.Text("newid") != next || !price || !Tank(request, next)) return Reply(request, No);
  if (const int paid = Pay(request, *price); paid != Done) return Reply(request, paid);
  AquaInfo& aquarium = request.save.Aqua;
  // The id is the key, so the map is built anew with that one key changed and the fish moved over.
  // The old id must then also go from the spirits, the list of owned tanks and the main tank.
  decltype(aquarium.p) tanks;
  for (auto& [tank, fishes] : aquarium.p) tanks.Set(tank == id ? next : tank, std::move(fishes));
  aquarium.p = std::move(tanks);
  if (request.save.Psionic && request.save.Psionic->PsionicAqua) {
    auto& spirits = *request.save.Psionic->PsionicAqua;
    if (PsionicFishMap* const there = spirits.get(id)) {
      // AquaId is set while the list is still in place; the next step moves it away.
      for (auto& [name, fish] : *there) fish->AquaId = next;
      spirits.Set(next, std::move(*there));
      spirits.erase(id);
    }
  }
  std::erase(aquarium.a, id);
  aquarium.a.push_back(next);
  // Otherwise the main tank would be one that is no longer owned.
  if (aquarium.id == id) aquarium.id = next;
  request.Count(QuestType::expandaqua, next);
  return Reply(request, Done, next);
}

std::string SetMain(Request& request) {
  const std::string id = request.Text("id");
  if (!Owns(request, id)) return "not owned";
  request.save.Aqua.id = id;
  return "ok";
}

// --- Fish

template <class Sells>
BuyAquaRes Sell(Request& request, QuestType kind, Sells sells) {
  const std::string tank = request.Text("aquaId");
  Fishes& fishes = In(request, tank);
  std::vector<std::string> sold;
  int gold = 0, ripe = 0;
  // Asked before the sale, which makes room.
  const bool isFull = AreAllFull(request);
  std::erase_if(fishes, [&](const Ptr<Fish>& fish) {
    const bool isRipe = IsRipe(request, *fish);
    // Fish marked by Love are kept, whichever sale asks.
    if (fish->t10 > 0 || !sells(*fish, isRipe)) return false;
    gold += FishGrowth::Worth(fish->t8, isRipe);
    ripe += isRipe;
    sold.push_back(fish->t6);
    return true;
  });
  if (sold.empty()) return Reply(request, NoJewels);
  const int times = GoldTimes(request);
  request.Give(zq_CommonValue::GOLD_ID, gold * times);
  // Selling three fish with SellAll, one of them ripe, counts aquasell 3, maturesell 1 and allsell
  // 1. SellOne comes with aquasell itself, which is counted here and so left out below.
  request.Count(QuestType::aquasell, "", 0, static_cast<int>(sold.size()));
  if (ripe > 0) request.Count(QuestType::maturesell, "", 0, ripe);
  if (kind != QuestType::aquasell) request.Count(kind);
  // Adds 1 for a sale made while all tanks were full, however many fish went.
  request.save.PlayData.Aquafsellcnt += isFull;
  BuyAquaRes reply = Reply(request, Done, Text::Join(sold, ","));
  reply.t5 = request.save.PlayData.Aquafsellcnt;
  reply.M = times;
  return reply;
}

BuyAquaRes SellOne(Request& request) {
  return Sell(request, QuestType::aquasell,
              [date = request.Text("date")](const Fish& fish, bool) { return fish.t6 == date; });
}
BuyAquaRes SellAll(Request& request) {
  return Sell(request, QuestType::allsell, [](const Fish&, bool) { return true; });
}
BuyAquaRes SellRipe(Request& request) {
  return Sell(request, QuestType::allmaturesell, [](const Fish&, bool isRipe) { return isRipe; });
}

std::string Move(Request& request) {
  // The reply is the new tank's id when the move worked, else one of these: full when the table
  // has a next size, fullForGood when it has none.
  constexpr const char *unknown = "0", *full = "-233", *fullForGood = "-232";
  const std::string from = request.Text("id"), to = request.Text("newid");
  // The same tank twice has to be refused here: push_back below could otherwise move the very list
  // into which fish points.
  if (!Owns(request, from) || !Owns(request, to) || from == to) return unknown;
  Fishes& fishes = In(request, from);
  const auto fish = Find(fishes, request.Text("date"));
  const Ptr<zq_Data_Aquarium> tank = Tank(request, to);
  if (fish == fishes.end() || !tank) return unknown;
  Fishes& target = In(request, to);
  if (std::ssize(target) >= tank->m_iMaxCount) return Tank(request, TankSizes::Next(to)) ? full : fullForGood;
  (*fish)->t3 = to;
  (*fish)->t7 = request.now.Text(TimeForm);
  target.push_back(*fish);
  fishes.erase(fish);
  return to;
}

Rescollectfish Love(Request& request) {
  // The request names no tank, so they are searched one after the other.
  for (auto& [tank, fishes] : request.save.Aqua.p) {
    const auto fish = Find(fishes, request.Text("StartDate"));
    if (fish == fishes.end()) continue;
    (*fish)->t10 = request.Int("love") > 0 ? 1 : 0;
    return {(*fish)->t10};
  }
  throw Refused{StateUnit::ErrArg};
}

// The events whose coins grown fish bring.
constexpr CallBoardCSProtocal kCoinEvents[] = {CallBoardCSProtocal::LuckyWheelActivity,
                                               CallBoardCSProtocal::LuckyWheelNewYear,
                                               CallBoardCSProtocal::CollectNewYear, CallBoardCSProtocal::MermaidWheel};

struct CoinEvent {
  std::string run;  // for which the fish have paid
  FIELDS(CoinEvent, run)
};

// In the next event they all pay again.
void BeginCoinEvent(Request& request) {
  for (const CallBoardCSProtocal event : kCoinEvents) {
    const auto run = request.Running(event);
    // A run already noted leaves the marks of the fish as they are.
    if (!run || run->Name() == request.player.Note<CoinEvent>().run) continue;
    request.player.Note(CoinEvent{run->Name()});
    for (auto& [tank, fishes] : request.save.Aqua.p) {
      for (const Ptr<Fish>& fish : fishes) fish->t11 = 0;
    }
  }
}

// Each has one for the player. Who asks again hears what he has.
AquaActivityRes PayCoin(Request& request) {
  const auto event = static_cast<CallBoardCSProtocal>(request.Int("aquatype"));
  // The cast takes any number, so it is checked against the list before use.
  if (std::ranges::count(kCoinEvents, event) == 0) throw Refused{StateUnit::ErrArg};
  BeginCoinEvent(request);  // it may have begun this very second
  Fishes& fishes = In(request, request.Text("aquaId"));
  const auto fish = Find(fishes, request.Text("date"));
  AquaActivityRes reply;
  // The test for the end comes first, since later ones look into the fish. When one fails, no coin
  // is given and the reply only tells the count.
  if (fish != fishes.end() && (*fish)->t11 == 0 && Usable(request, event) && IsRipe(request, **fish)) {
    (*fish)->t11 = 1;
    request.Give(CoinOf(event), 1);
    reply.t1 = 1;
  }
  // Read after Give, so that a coin just paid is in it.
  reply.t2 = request.Told(CoinOf(event), 0)->Count;
  return reply;
}

// Also for who is here when it begins.
void AwaitCoinEvent(Request& request);
// This and AwaitCoinEvent need each other, hence the declaration above. At login it does nothing,
// because beginning calls AwaitCoinEvent then anyway and the timer would be set twice.
const AtTime midnight("coins", [](Request& request, const Due&) {
  if (!request.isLogin) AwaitCoinEvent(request);
});

void AwaitCoinEvent(Request& request) {
  BeginCoinEvent(request);
  // Sets the next one each time, so that it goes on from midnight to midnight; at 14:00 it is due
  // in ten hours.
  request.Later(midnight, "", request.now.date().AddDays(1));
}

// Every tank of the shop has its place in the save; fish in one that has been widened learn its new name.
void Arrange(Request& request) {
  GiveTanks(request.save, request.tables);
  for (auto& [tank, fishes] : request.save.Aqua.p) {
    // The key of the map decides; IsRipe finds the tank's bonus through t3.
    for (const Ptr<Fish>& fish : fishes) fish->t3 = tank;
  }
}

const AtLogin arranging(Arrange), beginning(AwaitCoinEvent);
const Answers answers = {{requests::ReqBuyAqua, Buy},
                         {requests::ReqIncreaseAqua, Widen},
                         {requests::ReqSetMainAqua, SetMain},
                         {requests::ReqSaleAquaFish, SellOne},
                         {requests::ReqSaleAquaAllFish, SellAll},
                         {requests::ReqSaleAllMatureFish, SellRipe},
                         {requests::ReqMoveAquaFish, Move},
                         {requests::Reqcollectfish, Love},
                         {requests::ReqActivityCoin, PayCoin}};

}  // namespace

}  // namespace game::server
