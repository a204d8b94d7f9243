// The lucky wheels and the fireworks: what a turn costs, and what it brings.
#include <algorithm>
#include <numeric>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/EventTables.h"
#include "engine/text.h"
#include "net/transport/records/RaceRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "server/Answers.h"
#include "server/features/events/Festivals.h"
#include "server/features/player/rewards.h"

namespace game::server {

namespace {

using Kind = CallBoardCSProtocal;
using Slots = std::vector<Ptr<zq_FortuneWheelData>>;

constexpr int Many = 10;  // turns at once

Slots SlotsOf(const Request& request, Kind wheel) {
  constexpr std::size_t room = 10;
  Slots slots;
  for (const Ptr<zq_FortuneWheelData>& slot : request.tables.Rows<zq_FortuneWheelData>("FortuneWheelData")) {
    if (slot->m_type == +wheel && slots.size() < room) slots.push_back(slot);
  }
  return slots;
}

// As the game reads it from the event's title: "10,90".
int PriceOf(const Activity& event, int turns) {
  const std::vector<std::string> prices = Text::Split(event.title, ",");
  const std::size_t place = turns == Many ? 1 : 0;
  return place < prices.size() ? Text::ToInt(prices[place]).value_or(0) : 0;
}

struct Turned {
  bool isOn = false;  // there is such a wheel, and it turns so often
  int missing = 0;    // of its coins
  Given given;
  std::vector<Ptr<Equip>> won;  // one for each turn
  int Rander = 0;               // where the game lets the wheel stop: the weights up to the rarest thing won
  bool IsDone() const { return !won.empty(); }
};

// Takes the price and draws, or does nothing.
Turned Turn(Request& request, Kind wheel, int turns) {
  Turned turned;
  const auto run = Usable(request, wheel);
  const int price = run ? PriceOf(*run->event, turns) : 0;
  const Slots slots = SlotsOf(request, wheel);
  std::vector<float> weights;
  for (const auto& slot : slots) weights.push_back(static_cast<float>(std::max(slot->m_probability, 0)));
  turned.isOn = price > 0 && (turns == 1 || turns == Many) && std::accumulate(weights.begin(), weights.end(), 0.0F) > 0;
  if (!turned.isOn) return turned;

  const std::string coin = CoinOf(wheel);
  const bool isJewels = coin == zq_CommonValue::JEWEL_ID;
  turned.missing = isJewels ? request.Spend(price) : std::max(0, price - request.Told(coin, 0)->Count);
  if (turned.missing > 0) return turned;
  if (!isJewels) request.Give(coin, -price);

  Map<std::string, int> sums;
  std::size_t rarest = slots.size();
  for (int i = 0; i < turns; ++i) {
    const auto drawn = static_cast<std::size_t>(request.chance.Pick(weights));
    const auto item = turned.won.emplace_back(Ptr<Equip>::New());
    item->ID = slots[drawn]->m_spriteId;
    item->Count = slots[drawn]->m_count;
    sums[item->ID] += item->Count;
    if (rarest == slots.size() || weights[drawn] < weights[rarest]) rarest = drawn;
  }
  for (std::size_t i = 0; i <= rarest; ++i) turned.Rander += static_cast<int>(weights[i]);
  turned.given = GiveAll(request, sums);
  return turned;
}

// --- The answers

ResForfunteWheel Reply(const Request& request, Turned turned, int state) {
  ResForfunteWheel reply;
  reply.Base = Ptr<ResBuy>::New();
  reply.Base->State = state;
  reply.Base->Gold = request.save.Base.Gold;
  reply.Base->Jewel = request.save.Base.Jewel;
  reply.Equips = std::move(turned.won);
  reply.AllEquips = std::move(turned.given.totals);
  reply.Rander = turned.Rander;
  return reply;
}

// For jewels. 0 counts as won here.
ResForfunteWheel TurnLucky(Request& request) {
  constexpr int done = 1, poor = -1, over = -4;
  const Turned turned = Turn(request, Kind::LuckyWheel, request.asked.I);
  ResForfunteWheel reply = Reply(request, turned, turned.IsDone() ? done : turned.isOn ? poor : over);
  reply.Base->JewelNeed = turned.missing;
  return reply;
}

// Two wheels tell the coins that are left as a price, the others as money.
ResForfunteWheel TurnForCoins(Request& request, Kind wheel, int turns) {
  const Turned turned = Turn(request, wheel, turns);
  ResForfunteWheel reply = Reply(request, turned, turned.IsDone());
  const Ptr<Equip> left = request.Told(CoinOf(wheel), 0);
  reply.Base->JewelPrice = left->Count;
  if (wheel != Kind::LuckyWheelActivity && wheel != Kind::MermaidWheel) reply.Moneys = {left};
  return reply;
}

ResForfunteWheel TurnIce(Request& request) { return TurnForCoins(request, Kind::LuckyWheelActivity, request.asked.I); }

ResForfunteWheel TurnFestive(Request& request) {
  const auto wheel = static_cast<Kind>(request.Int("type"));
  if (wheel == Kind::MermaidWheel) return TurnForCoins(request, wheel, std::max(request.Int("count"), 1));
  const bool turnsOnce = wheel == Kind::LuckyWheelNewYear || wheel == Kind{137};
  return turnsOnce ? TurnForCoins(request, wheel, 1) : Reply(request, {}, 0);
}

ResForfunteWheel Ignite(Request& request) { return TurnForCoins(request, Kind::YanHuaNewYear, 1); }

// Of the Kun, for the pearls that the world boss leaves.
ResWBBuy TurnKun(Request& request) {
  Turned turned = Turn(request, Kind::KunWheel, 1);
  ResWBBuy reply;
  reply.State = turned.IsDone();
  reply.CurCurrency = request.Told(CoinOf(Kind::KunWheel), 0)->Count;
  reply.Rander = turned.Rander;
  if (!turned.IsDone()) return reply;
  reply.GiveItem = turned.won.front();
  reply.Item = turned.given.totals.front();
  if (request.save.Psionic) reply.AllPAqua = request.save.Psionic->PsionicAqua;
  return reply;
}

const Answers answers = {{requests::ReqWheel, TurnLucky},
                         {requests::ReqWheelActivity, TurnIce},
                         {requests::ReqWheelNewYear, TurnFestive},
                         {requests::ReqYanHuaNewYear, Ignite},
                         {requests::ReqWBFortuneWheel, TurnKun}};

}  // namespace

}  // namespace game::server
