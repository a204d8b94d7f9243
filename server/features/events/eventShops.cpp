// What the coins of events buy.
#include "events/festival/shops/offers.h"
#include "net/transport/records/ShopRecords.h"
#include "server/Answers.h"
#include "server/features/events/Festivals.h"
#include "server/features/player/rewards.h"

namespace game::server {

namespace {

// Trades event coins for goods in a single request. Exchange looks the offer up by the number
// asked, IsForSale decides, then the costs are taken and the rewards given. A refused request
// changes nothing and still gets an answer, with State 0 and the present gold and jewels.
bool CanPay(const Request& request, const ActShopData& offer) {
  for (const zq_QuestItem& cost : offer.m_arrMoneyItem) {
    if (cost.Cont < 1 || request.Told(cost.ID, 0)->Count < cost.Cont) return false;
  }
  // An offer that lists no costs can't be bought, rather than being free.
  return !offer.m_arrMoneyItem.empty();
}

// Nobody pays twice for a look.
bool IsForSale(const Request& request, const ActShopData& offer) {
  return Usable(request, static_cast<CallBoardCSProtocal>(offer.ActType)) && CanPay(request, offer) &&
         !(request.save.EquipSkin && HasNothingNew(offer, *request.save.EquipSkin));
}

// All costs are taken, or none.
ResForfunteWheel Exchange(Request& request) {
  ResForfunteWheel reply;
  reply.Base = Ptr<ResBuy>::New();
  const Ptr<ActShopData> offer = request.tables.Find("ActShopData", &ActShopData::Idx, request.asked.I);
  const bool isSold = offer && IsForSale(request, *offer);
  if (isSold) {
    Map<std::string, int> bought;
    // Entries with the same ID are added up: 2 and 3 of one item become a single 5.
    for (const zq_QuestItem& item : offer->m_arrRewardItem) bought[item.ID] += item.Cont;
    for (const zq_QuestItem& cost : offer->m_arrMoneyItem) request.Give(cost.ID, -cost.Cont);
    // A loop of its own, so that the balances told are those after all costs are taken.
    for (const zq_QuestItem& cost : offer->m_arrMoneyItem) reply.Moneys.push_back(request.Told(cost.ID, 0));
    Given given = GiveAll(request, bought);
    reply.Equips = std::move(given.items);
    reply.AllEquips = std::move(given.totals);
  }
  reply.Base->State = isSold;
  reply.Base->Gold = request.save.Base.Gold;
  reply.Base->Jewel = request.save.Base.Jewel;
  return reply;
}

const Answers answers = {{requests::ReqActShop, Exchange}};

}  // namespace

}  // namespace game::server
