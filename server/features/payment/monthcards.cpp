// Cards that are bought for some days and pay something on each of them.
#include <algorithm>

#include "data/tables/ShopTables.h"
#include "server/Answers.h"
#include "server/features/payment/Products.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

struct Card {
  std::string begin, end;  // its first day, and the first one after it
  std::string taken;       // the last day whose reward has been taken
  bool isKnown = false;    // to the player, who has had one
  FIELDS(Card, begin, end, taken, isKnown)
};
struct Cards {
  Map<int, Card> all;
  FIELDS(Cards, all)
};

// As the player is told. Today counts.
MonthCardInfo InfoOf(const Card& card, int id, DateTime now) {
  MonthCardInfo info;
  info.Id = id;
  info.Buyed = card.isKnown ? 1 : 0;
  const DateTime today = now.date();
  const auto begin = DateTime::Parse(card.begin), end = DateTime::Parse(card.end);
  if (!begin || !end || *end <= today) return info;
  info.Buy = 1;
  info.NowDay = (today - *begin).days() + 1;
  info.OddDay = (*end - today).days();
  info.Receive = card.taken == today.Text(TimeForm) ? 1 : 0;
  return info;
}
MonthCardInfo InfoOf(const Request& request, int id) {
  return InfoOf(request.player.Note<Cards>().all.value(id), id, request.now);
}

// --- They are sold

// One that hasn't ended gets longer.
void AddDays(Request& request, const MonthCardData& row) {
  auto cards = request.player.Note<Cards>();
  Card& card = cards.all[row.Id];
  const DateTime today = request.now.date();
  if (InfoOf(card, row.Id, request.now).Buy == 0) card = {today.Text(TimeForm), today.Text(TimeForm), "", true};
  card.end = DateTime::Parse(card.end).value_or(today).AddDays(row.Day).Text(TimeForm);
  request.player.Note(cards);
}

// Its last days, in which it can be had anew for less. A game that has run over midnight still offers what held
// yesterday.
bool IsEnding(const Request& request, int id) {
  constexpr int lastDays = 5;
  const Card card = request.player.Note<Cards>().all.value(id);
  return std::ranges::any_of(std::initializer_list{0, -1}, [&](int day) {
    const int left = InfoOf(card, id, request.now.AddDays(day)).OddDay;
    return left >= 1 && left <= lastDays;
  });
}

std::optional<Product> FindCard(Request& request, const std::string& id) {
  for (const Ptr<MonthCardData>& row : request.tables.Rows<MonthCardData>("MonthCard")) {
    const bool isRenewal = row->RMBSale > 0 && row->ProductSaleId == id;
    if (id.empty() || (row->ProductId != id && !isRenewal)) continue;
    Product product{.price = isRenewal ? row->RMBSale : row->RMB, .kind = Delivery::MonthCard, .goods = {}};
    if (row->Jewel > 0) product.goods.push_back({"Ie_jewel_01", row->Jewel, 0});
    product.isSold = isRenewal && !IsEnding(request, row->Id);
    product.delivered = [row](Request& buying, ResPayResult&) { AddDays(buying, *row); };
    return product;
  }
  return {};
}

const Products cards(&FindCard);

// --- They pay

enum Result { Given = 1, Unknown = 0, Taken = -1, NotBought = -2 };

ResMCard Pay(Request& request) {
  ResMCard reply;
  const int id = request.Int("Id");
  const auto row = request.tables.Find("MonthCard", &MonthCardData::Id, id);
  if (!row) return reply;
  const MonthCardInfo info = InfoOf(request, id);
  reply.State = info.Buy == 0 ? NotBought : info.Receive != 0 ? Taken : Given;
  if (reply.State != Given) return reply;
  auto cards = request.player.Note<Cards>();
  cards.all[id].taken = request.now.date().Text(TimeForm);
  request.player.Note(cards);
  RefillEnergy(request.save.Base, request.now);
  for (const auto& [item, count] : {std::pair(row->Item1, row->Num1), {row->Item2, row->Num2}}) {
    if (item.empty() || item == "Empty" || count < 1) continue;
    request.Give(item, count);
    reply.Equip.push_back(Ptr<Equip>::New());
    reply.Equip.back()->ID = item;
    reply.Equip.back()->Count = count;
  }
  return reply;
}

ResMCard2 Tell(Request& request) {
  ResMCard2 reply;
  for (const Ptr<MonthCardData>& row : request.tables.Rows<MonthCardData>("MonthCard")) {
    reply.MonthCards.Set(row->Id, Ptr<MonthCardInfo>::New(InfoOf(request, row->Id)));
  }
  return reply;
}

const Answers answers = {{requests::ReqMonthCardReward, Pay}, {requests::ReqGetMCardData, Tell}};
const AtLogin telling([](Request& request, Login& login) { login.told2.MonthCards = Tell(request).MonthCards; });

}  // namespace

}  // namespace game::server
