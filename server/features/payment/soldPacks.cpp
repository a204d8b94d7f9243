// The packs that are sold for money: of a place and in the house. They can be had once.
#include <algorithm>

#include "data/tables/ShopTables.h"
#include "server/Answers.h"
#include "server/features/payment/Products.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

constexpr int kOffered = 0, kBought = 1;

// Makes the map and the entry when they are missing, so even a question leaves a fresh record in
// the save. The reference is to the saved record itself, and callers change it in place.
template <class State>
State& StateOf(SaveData::Dic<Ptr<State>>& all, const std::string& key) {
  Ptr<State>& state = (all ? *all : all.emplace())[key];
  if (!state) state = Ptr<State>::New();
  return *state;
}

// --- The bundles of the house

std::optional<Product> FindBundle(Request& request, const std::string& id) {
  // Rows with other price types are left to the packs for jewels and gold, whose types are 0 and
  // 1.
  constexpr int money = 2;
  const auto row = request.tables.Find("GiftData1", &zq_GiftData1::GiftId, id);
  if (!row || row->PriceType != money) return {};
  Product product;
  // Not divided here, unlike the price in jewels, since orders count in hundredths as well: 600
  // adds 6 to RechargeNum.
  product.price = row->CurrentPrice;
  for (const zq_GiftData1::Item& item : row->items) {
    if (!item.Id.empty() && item.Id != "Empty") product.goods.push_back({item.Id, item.Count});
  }
  product.isSold = StateOf(request.save.GiftInfo, id).Buy > 0;
  // Runs when the money is taken, before the goods come. A second order for the bundle therefore
  // finds it sold even while the first waits for delivery.
  product.paid = [id](Request& buying) { ++StateOf(buying.save.GiftInfo, id).Buy; };
  product.delivered = [id](Request& buying, ResPayResult& told) {
    told.GiftInfo = Ptr<GiftInfo>::New(StateOf(buying.save.GiftInfo, id));
  };
  return product;
}

// --- The offers of the reward table

struct Offer {
  // The member pointers let one finder serve both kinds: places says which map of the save holds
  // the state, and told which field of the reply gets a copy of it.
  const char* begin;  // of its name
  SaveData::Dic<Ptr<MapGifts>> SaveData::* places;
  Ptr<MapGifts> ResPayResult::* told;
};
constexpr Offer kOffers[] = {{"mapgift_", &SaveData::MapGiftInfo, &ResPayResult::MapGift},
                             {"surprise_", &SaveData::SurpriseGiftInfo, &ResPayResult::SurpriseGift}};

std::optional<Product> FindOffer(Request& request, const std::string& id) {
  const auto offer = std::ranges::find_if(kOffers, [&id](const Offer& one) { return id.starts_with(one.begin); });
  if (offer == std::end(kOffers)) return {};
  const auto row = request.tables.Find("RewardsData", &zq_RewardsData::m_ID, id);
  if (!row) return {};
  Product product;
  product.price = row->m_NowPrice;
  product.goods = row->m_arrItem;
  // The place comes from the row, not from the digits of the id. It is the same key that the
  // visits and draws use.
  const std::string place = std::to_string(row->m_DisConTar);
  product.isSold = StateOf(request.save.*(offer->places), place).State == kBought;
  // The offer may be kept as a pointer because kOffers lasts as long as the program. The place is
  // copied, as the closure outlives this call.
  product.paid = [offer, place](Request& buying) { StateOf(buying.save.*(offer->places), place).State = kBought; };
  product.delivered = [offer, place](Request& buying, ResPayResult& told) {
    told.GiftInfo = Ptr<GiftInfo>::New(kBought, 0);
    told.*(offer->told) = Ptr<MapGifts>::New(StateOf(buying.save.*(offer->places), place));
  };
  return product;
}

// Constructing these enters both finders in the list that Products::Find goes through.
const Products bundles(&FindBundle), offers(&FindOffer);

}  // namespace

// Brings a save up to date at login: missing records are made, old offers end and the daily count
// starts over. It can run any number of times, since what is already in order stays as it is.
void OpenOffers(SaveData& save, const Tables& tables, DateTime now) {
  constexpr int ranOut = 2, closed = -1;
  if (!save.FreeGiftInfo) save.FreeGiftInfo.emplace();
  Ptr<FreeGift>& firstPurchase = (*save.FreeGiftInfo)["first_pay"];
  // Only a missing or closed entry is set back to offered; any other state is kept.
  if (!firstPurchase || firstPurchase->State == closed) firstPurchase = Ptr<FreeGift>::New(kOffered);
  for (const Ptr<zq_GiftData1>& row : tables.Rows<zq_GiftData1>("GiftData1")) StateOf(save.GiftInfo, row->GiftId);
  for (int place = 2; place <= LastPlace; ++place) {
    MapGifts& gift = StateOf(save.MapGiftInfo, std::to_string(place));
    const auto end = DateTime::Parse(gift.OutTime);
    // A pack without a time hasn't had its first visit and stays on offer. Its return after a week
    // is left to PackAtVisit.
    if (gift.State == kOffered && end && *end <= now) gift.State = ranOut;
  }
  if (!save.MoneyCardSave) save.MoneyCardSave = Ptr<MoneycardSave>::New();
  if (!save.TrialGiftSave) save.TrialGiftSave = Ptr<TrialGiftSave>::New();
  if (!save.SmallGiftSave) save.SmallGiftSave = Ptr<SmallGiftSave>::New();
  const std::string today = now.date().Text(TimeForm);
  // The count goes back to 0 at the first login of a day, and later logins on that day keep it.
  if (save.SmallGiftSave->LastestTime != today) {
    save.SmallGiftSave->LastestTime = today;
    save.SmallGiftSave->Times = 0;
  }
}

namespace {

const AtLogin opening([](Request& request, Login& login) {
  OpenOffers(request.save, request.tables, request.now);
  // Help after a lost fish: the small gift, and gear to try.
  login.told.AorBSmallGift = login.told.AorBTutTrial = 1;
});

}  // namespace

}  // namespace game::server
