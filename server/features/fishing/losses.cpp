// Help after a lost fish: what the game offers then, a small gift for money, and gear to try.
#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "net/transport/records/AccountRecords.h"
#include "net/transport/records/EquipmentRecords.h"
#include "server/Answers.h"
#include "server/features/fishing/Catch.h"
#include "server/features/payment/Products.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

using V = zq_CommonValue;

// --- Which window the game shows

// At the sea, for which their gear is made: the first purchase as long as nothing has been bought, then the bundle that
// can be had once. Each fourth time, and when there is neither, a chest.
ResPopup ChooseOffer(Request& request) {
  constexpr int firstPurchase = 1, bundle = 2, chest = 9;
  const auto place = request.tables.Find("MapData", &zq_MapData::m_strID, request.player.Note<CurrentFish>().place);
  const bool isSea = place && place->m_strWaterType == "Ocean";
  if (!isSea || request.Int("failTime") % 4 == 0) return {chest};
  if (request.save.Base.RechargeNum == 0) return {firstPurchase};
  const Ptr<GiftInfo> sold = request.save.GiftInfo ? request.save.GiftInfo->value(V::Gift_01) : nullptr;
  return {sold && sold->Buy == 0 ? bundle : chest};
}

// --- The small gift. It can be bought once at each place.

// Where it was offered last: a payment doesn't say for which place it is.
struct SmallGiftOffer {
  int place = 0;
  FIELDS(SmallGiftOffer, place)
};

SmallGiftSave CountSmallGift(Request& request) {
  SmallGiftSave& shown = *request.save.SmallGiftSave;
  const int place = request.Int("mapid");
  if (request.Int("isPay") != 0 || place < 1 || place > LastPlace) return shown;
  ++shown.Times;
  request.player.Note(SmallGiftOffer{place});
  return shown;
}

std::optional<Product> FindSmallGift(Request& request, const std::string& id) {
  if (id != V::SmallGift) return {};
  const auto row = request.tables.Find("RewardsData", &zq_RewardsData::m_ID, id);
  if (!row) return {};
  Product product;
  product.price = row->m_NowPrice;
  product.goods = row->m_arrItem;
  product.delivered = [](Request& buying, ResPayResult& told) {
    told.GiftInfo = Ptr<GiftInfo>::New(1, 0);
    std::vector<int>& places = buying.save.SmallGiftSave->BuyedYard;
    const int place = buying.player.Note<SmallGiftOffer>().place;
    if (place != 0 && std::ranges::count(places, place) == 0) places.push_back(place);
  };
  return product;
}

const Products products(&FindSmallGift);

// --- Gear to try

ResTrialGift Lend(Request& request) {
  constexpr int most = 2, refused = -1;
  const auto gift = request.tables.Find("RewardsData", &zq_RewardsData::m_ID, request.Text("GiftId"));
  const bool isLent = gift && gift->m_ID == "trialgift";  // and nothing else
  TrialGiftSave& trial = *request.save.TrialGiftSave;
  ResTrialGift reply;
  reply.State = isLent && trial.Times <= most ? 1 : refused;
  if (reply.State != refused) {
    for (const zq_QuestItem& item : gift->m_arrItem) {
      request.Give(item.ID, item.Cont);
      reply.Equips.push_back(request.Told(item.ID, item.Cont));
      const Ptr<Equip>& lent = reply.Equips.back();
      if (!lent->Trials.empty()) trial.LastestTime = lent->Trials.back()->EndT;
    }
    ++trial.Times;
  }
  reply.TrialGift = Ptr<TrialGiftSave>::New(trial);
  return reply;
}

// The lesson on it has come to another item.
ResTrialGift CountLesson(Request& request) {
  ++request.save.TrialGiftSave->TutTrial;
  ResTrialGift reply;
  reply.State = 1;
  reply.TrialGift = Ptr<TrialGiftSave>::New(*request.save.TrialGiftSave);
  return reply;
}

const Answers answers = {{requests::ReqPopupGift, ChooseOffer},
                         {requests::ReqSmallGift, CountSmallGift},
                         {requests::ReqTrialGiftCode, Lend},
                         {requests::ReqTutTrial, CountLesson}};

}  // namespace

}  // namespace game::server
