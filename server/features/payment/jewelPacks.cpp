// The gift packs of the house that cost jewels or gold. Each can be had once.
#include "data/constants/zq_CommonValue.h"
#include "data/tables/ShopTables.h"
#include "net/transport/records/ShopRecords.h"
#include "server/Answers.h"
#include "server/features/payment/Products.h"

namespace game::server {

namespace {

// Sell compares this with the PriceType column of GiftData1, so Jewels has to stay 0 and Gold 1.
enum PriceType { Jewels, Gold };
enum Status { TooLittle = -1, NotForHim, Bought };

// Gold that just equals the price is enough. The check comes first, because the price is taken as
// a negative gift and nothing here would stop the sum from falling below zero.
bool TakeGold(Request& request, int gold) {
  if (request.save.Base.Gold < gold) return false;
  request.Give(zq_CommonValue::GOLD_ID, -gold);
  return true;
}

// Every check stands before the payment, and the pack is marked and handed out only after it. A
// pack that was had before leaves with NotForHim too, while TooLittle means that only the money
// was missing.
ResBuyGift Sell(Request& request, PriceType paidIn) {
  constexpr int hundredths = 100;
  ResBuyGift reply;
  reply.Status = NotForHim;
  const auto row = request.tables.Find("GiftData1", &zq_GiftData1::GiftId, request.Text("ProductID"));
  const int level = request.save.Base.Level;
  if (!row || row->PriceType != paidIn || level < row->LvMin || level > row->LvMax) return reply;
  if (!request.save.GiftInfo) request.save.GiftInfo.emplace();
  Ptr<GiftInfo>& state = (*request.save.GiftInfo)[row->GiftId];
  if (!state) state = Ptr<GiftInfo>::New();
  if (state->Buy > 0) return reply;
  // The table counts in hundredths and the division drops the rest: 1250 becomes a price of 12.
  const int price = row->CurrentPrice / hundredths;
  // Spend answers with what is missing, so 0 means that the jewels have been taken.
  const bool isPaid = paidIn == Jewels ? request.Spend(price) == 0 : TakeGold(request, price);
  if (!isPaid) {
    reply.Status = TooLittle;
    return reply;
  }
  ++state->Buy;
  reply.Status = Bought;
  reply.Cost = price;
  reply.Type = static_cast<int>(Delivery::Pack);
  reply.ProductID = row->GiftId;
  reply.GiftInfo = Ptr<GiftInfo>::New(*state);
  for (const zq_GiftData1::Item& item : row->items) {
    if (item.Id.empty() || item.Id == "Empty") continue;
    request.Give(item.Id, item.Count);
    const auto given = Ptr<Equip>::New();
    given->ID = item.Id;
    given->Count = item.Count;
    reply.GiveEquips.push_back(given);
  }
  // A second pass, so that Told is asked only when everything in the pack has been given.
  for (const Ptr<Equip>& given : reply.GiveEquips) reply.TotalEquips.push_back(request.Told(given->ID, given->Count));
  return reply;
}

ResBuyGift ForJewels(Request& request) { return Sell(request, Jewels); }
ResBuyGift ForGold(Request& request) { return Sell(request, Gold); }

const Answers answers = {{requests::ReqJewelGift, ForJewels}, {requests::ReqGoldGift, ForGold}};

}  // namespace

}  // namespace game::server
