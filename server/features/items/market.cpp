// The market makes gear for fish coins: one order at a time, taken when its time has come or at once for jewels. And it
// takes gear apart for them.
#include <algorithm>
#include <cmath>

#include "data/tables/EquipmentTables.h"
#include "data/tables/ShopTables.h"
#include "net/transport/records/MarketRecords.h"
#include "payment/GiftSave.h"
#include "server/Answers.h"
#include "server/Later.h"
#include "server/players/Rules.h"
#include "web/service/ActivityRecords.h"

namespace game::server {

namespace {

constexpr int Most = 10;      // of each order
enum Order { None, Making };  // what the player's save says of it

// The event has gear of its own.
bool IsOffered(const MarketData& row, DateTime now) {
  return row.IsShow == MarketData::Always || (row.IsShow == MarketData::InEvent && MarketEvent(now).Has(now));
}

StructBuyEquip Place(Request& request) {
  const auto row = request.tables.Find("Marketdata", &MarketData::EquipID, request.Text("ItemId"));
  const int count = request.Int("Count");
  if (!row || !IsOffered(*row, request.now) || count < 1 || count > Most) throw Refused{StateUnit::ErrArg};
  Ptr<DecompositionEquipSave>& order = request.save.DecomBuyEquip;
  int& coins = request.save.Base.FishCoin;
  if (order && order->State != None) return {coins, order, 2, nullptr};
  if (coins < count * row->CostCount) return {coins, order, 0, nullptr};
  coins -= count * row->CostCount;
  order = Ptr<DecompositionEquipSave>::New(DecompositionEquipSave{
      row->EquipID, count, request.now.Text(TimeForm), request.now.AddMinutes(row->CostTime).Text(TimeForm), Making});
  return {coins, order, 1, nullptr};
}

// What has been taken already is told once more, for a player who missed the answer.
StructGetReward Take(Request& request, bool forJewels) {
  const Ptr<DecompositionEquipSave> order = request.save.DecomBuyEquip;
  const int& jewels = request.save.Base.Jewel;
  if (!order || order->ItemId != request.Text("ItemId")) return {jewels, nullptr, 2};
  if (order->State != None) {
    const double minutes = (DateTime::Parse(order->EndTime).value_or(request.now) - request.now).totalMinutes();
    const int price = std::max(0, static_cast<int>(std::ceil(minutes)));
    if (!forJewels && price > 0) return {jewels, nullptr, 2};
    if (request.Spend(price) > 0) return {jewels, nullptr, 0};
    request.Give(order->ItemId, order->ItemCount);
    order->State = None;
  }
  return {jewels, request.Owned(std::string_view(order->ItemId).substr(2)), 1};
}

std::string Trade(Request& request) {
  const std::string type = request.Text("Type");
  return type == "0" ? ToJson(Place(request)) : ToJson(Take(request, type == "1"));
}

// What the market's row says of a part; the last row of an item counts.
int CoinsOfPart(const Request& request, const std::string& id) {
  int coins = 0;
  for (const Ptr<MarketData>& row : request.tables.Rows<MarketData>("Marketdata")) {
    if (row->EquipID == "D_" + id) coins = row->DecomCount;
  }
  return coins;
}

template <class Row>
int PriceOf(const Request& request, const char* table, const Equip& item) {
  for (const Ptr<Row>& row : request.tables.Rows<Row>(table)) {
    if (row->m_strID == item.ID && row->Lv == item.UpgLv) return row->SellPrice;
  }
  return 0;
}

// Worn, locked, the last of its kind: it stays.
bool MayGo(const Request& request, const Equip& item) {
  const auto& worn = request.save.EquipOn;
  if (item.Lock != 0 || item.ID == worn.RodID || item.ID == worn.ReelID || (item.UpgLv == 0 && item.Count == 0))
    return false;
  const std::string kind = item.ID.substr(0, item.ID.find('_') + 1);
  return std::ranges::count_if(request.save.HaveItems, [&](const Ptr<Equip>& other) {
           return other->ID.starts_with(kind) && (other->Count > 0 || other->UpgLv > 0);
         }) > 1;
}

StructSellEquip TakeApart(Request& request) {
  int& coins = request.save.Base.FishCoin;
  const Ptr<Equip> item = request.Owned(request.Text("ItemId"));
  const bool isRod = item && item->ID.starts_with("Rod_"), isReel = item && item->ID.starts_with("Sr_");
  if (!(isRod || isReel) || !MayGo(request, *item)) return {item, coins, 0};
  const int price = isRod ? PriceOf<zq_PropData_Rod>(request, "ItemRodData", *item)
                          : PriceOf<zq_PropData_Reel>(request, "ItemReelData", *item);
  const int gain = price + item->Count * CoinsOfPart(request, item->ID);
  if (gain == 0) return {item, coins, 0};
  coins += gain;
  item->UpgLv = item->Count = 0;
  return {item, coins, 1};
}

std::string Sell(Request& request) {
  if (request.Text("MsgType") != "EquipLock") return ToJson(TakeApart(request));
  const Ptr<Equip> item = request.Owned(request.Text("ItemId"));
  if (!item) throw Refused{StateUnit::ErrArg};
  item->Lock = item->Lock == 0 ? 1 : 0;
  return ToJson(*item);
}

// Its event isn't in the file: it runs each weekend. Who is here when one ends learns of the next.
void TellNext(Request& request, const Due&);
const AtTime ending("market", TellNext);

std::string ThisEvent(Request& request) {
  const Period event = MarketEvent(request.now);
  request.Later(ending, "", event.end);
  com::qx::networking::ActivityData told;
  told.ActType = +CallBoardCSProtocal::ActivityDecom;
  told.StartTime = event.start.Text(TimeForm);
  told.EndTime = event.end.Text(TimeForm);
  return ToJson(told);
}

void TellNext(Request& request, const Due&) {
  if (!request.isLogin) request.Push("MarketDays", ThisEvent(request));
}
void TellEvent(Request& request, Login& login) { login.told.NewPlayerAct->Set(1, JsonText{ThisEvent(request)}); }

// An order that would begin later does so now: the clock has been set back.
void BeginOrder(Request& request) {
  const Ptr<DecompositionEquipSave>& order = request.save.DecomBuyEquip;
  const auto begun = DateTime::Parse(order ? order->BuyTime : "");
  const auto end = DateTime::Parse(order ? order->EndTime : "");
  if (!begun || !end || *begun <= request.now) return;
  order->BuyTime = request.now.Text(TimeForm);
  order->EndTime = (request.now + (*end - *begun)).Text(TimeForm);
}

const AtLogin telling(TellEvent), ordering(BeginOrder);
const Answers answers = {{requests::ReqDecomBuyEquip, Trade}, {requests::ReqDecompositionEquip, Sell}};

}  // namespace

}  // namespace game::server
