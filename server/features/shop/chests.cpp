// The store's chests: one gives ten pieces of an item, and a pack of ten one more item, of the grade for which the
// chest stands. Free ones, coupons and the event make them cheaper.
#include "data/constants/zq_CommonValue.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/GiftSave.h"
#include "quests/QuestType.h"
#include "server/Answers.h"
#include "server/features/shop/Adverts.h"
#include "server/features/shop/ChestPool.h"
#include "server/features/shop/Discounts.h"
#include "shop/chests/ChestOffer.h"
#include "shop/discounts.h"

namespace game::server {

namespace {

// The failures are below 0 so that Percent can return one of them in place of a percentage.
enum State { Bought = 1, NoJewels = -1, NoGold = -2, NoneLeft = -9, CouponOver = -12, CouponUsed = -13 };
constexpr int WithoutCoupon = -1;

// Kind and number come from the request, and the code below uses kind - 1 as a place in arrays, so
// an offer that isn't there is refused before anything else.
ChestOffer Asked(const Request& request) {
  const ChestOffer offer{request.Int("ChestType"), request.Int("Times")};
  if (!offer.isThere()) throw Refused{StateUnit::ErrArg};
  return offer;
}

// The numbers run against the kinds: kind 1 has BoxFree03 and kind 3 has BoxFree01. It returns a
// reference, so that Buy can count down in the save itself.
int& FreeOnes(SaveData& save, const ChestOffer& offer) {
  constexpr int UserConst::* counts[] = {&UserConst::BoxFree03, &UserConst::BoxFree02, &UserConst::BoxFree01};
  return save.OtherConst.*counts[offer.kind - 1];
}

Ptr<DiscountCoupons> Coupon(const Request& request, int index) {
  if (!request.save.Coupons) return nullptr;
  for (const Ptr<DiscountCoupons>& coupon : *request.save.Coupons) {
    if (coupon->Index == index) return coupon;
  }
  return nullptr;
}

// What the player pays, or a state below 0 in which he gets nothing.
int Percent(const Request& request, const ChestOffer& offer, const Ptr<DiscountCoupons>& coupon) {
  // A coupon takes the place of the event's discount; the two are not combined.
  if (request.Int("Index") == WithoutCoupon)
    return PercentNow(request, CallBoardCSProtocal::BoxActivity, offer.index());
  // A coupon that isn't found, or that is for another offer, is answered like a used one.
  if (!coupon || coupon->State != 0 || coupon->ID != "Coupons_" + offer.name()) return CouponUsed;
  // An end that can't be read counts as over.
  const auto end = DateTime::Parse(coupon->EndT);
  return end && *end > request.now ? coupon->Discount : +CouponOver;
}

// False when he can't.
bool Pay(Request& request, const ChestOffer& offer, int price, ResBuy& reply) {
  UserBase& base = request.save.Base;
  // Spend takes the jewels itself and returns how many are missing, while gold is only compared
  // here and taken further down. With 250 gold and a price of 300, 50 are missing and nothing is
  // taken.
  const int missing = offer.costsGold() ? price - base.Gold : request.Spend(price);
  if (missing > 0) {
    reply.State = offer.costsGold() ? NoGold : NoJewels;
    (offer.costsGold() ? reply.GoldNeed : reply.JewelNeed) = missing;
    return false;
  }
  if (offer.costsGold()) base.Gold -= price;
  (offer.costsGold() ? reply.GoldPrice : reply.JewelPrice) = price;
  reply.State = Bought;
  return true;
}

// Draws from the pool of the player's present level, puts each item into the save and lists it for
// the reply.
void Open(Request& request, const ChestOffer& offer, std::vector<Ptr<Equip>>& given) {
  const ChestPool pool = ChestPool::For(request.tables, offer.kind, request.save.Base.Level);
  const auto give = [&](const Ptr<zq_GachaItemData>& item) {
    // A draw has no item when nothing in the pool fits, such as no part of the bonus grade.
    if (!item) return;
    const auto won = Ptr<Equip>::New();
    won->ID = item->m_strItemID;
    won->Count = request.chance.Range(item->m_iMinCount, item->m_iMaxCount);
    request.Give(won->ID, won->Count);
    given.push_back(won);
  };
  for (int i = 0; i < offer.times; ++i) give(pool.Draw(request.chance));
  if (offer.times > 1) give(pool.DrawOfGrade(request.chance, offer.bonusGrade()));
  // The quest counts chests and not items: a pack adds 10, though it gives up to eleven.
  request.Count(QuestType::attendbox, "", 0, offer.times);
}

// The order matters: everything that can fail comes before the free chest or the coupon is used
// up, and the items come last.
ResBuyChest Buy(Request& request) {
  const ChestOffer offer = Asked(request);
  const auto row = request.tables.Find("GachaData", &zq_GachaData::m_iType, offer.kind);
  if (!row) throw Refused{StateUnit::ErrArg};
  ResBuyChest reply;
  reply.Base = Ptr<ResBuy>::New();
  const Ptr<DiscountCoupons> coupon = Coupon(request, request.Int("Index"));
  const int percent = Percent(request, offer, coupon);
  if (percent < 0) {
    reply.Base->State = percent;
    return reply;
  }
  int& free = FreeOnes(request.save, offer);
  // With a coupon the free chest is kept for another time, and a pack of ten is never free.
  const bool isFree = offer.times == 1 && free > 0 && !coupon;
  // A free chest goes through Pay too, with the price 0, so that the reply is filled in the same
  // way.
  if (!Pay(request, offer, isFree ? 0 : Discounted(offer.PriceIn(*row), percent), *reply.Base)) return reply;
  if (isFree) {
    --free;
    reply.BoxNum = Ptr<RewardItemData>::New();
    // Kind 1 is told as le_Box_3 and kind 3 as le_Box_1, the same turned order as in FreeOnes. The
    // count is what is left after this one.
    reply.BoxNum->RewardID = "le_Box_" + std::to_string(4 - offer.kind);
    reply.BoxNum->RewardCnt = free;
  }
  if (coupon) coupon->State = 1;
  request.Count(QuestType::equipBuy);
  Open(request, offer, reply.GiveEquips);
  return reply;
}

// One chest of each kind a day.
ResBuyChest GiveForAdvert(Request& request) {
  constexpr const char* places[] = {"king", "silver", "copper"};
  const ChestOffer offer = Asked(request);
  if (offer.times != 1) throw Refused{StateUnit::ErrArg};
  ResBuyChest reply;
  // Comes before Open, since it may refuse the advert, and then no item may have been given.
  reply.Advert = SeeAdvert(request, places[offer.kind - 1], 1, 0);
  reply.Base = Ptr<ResBuy>::New();
  reply.Base->State = Bought;
  Open(request, offer, reply.GiveEquips);
  return reply;
}

// The lesson on chests gives one of each kind that it shows, once.
ResBuyTutChest GiveInLesson(Request& request) {
  // Ties a kind of chest to its mark in the save and to its fixed item. No chance is involved
  // here, unlike in Open.
  struct Lesson {
    int kind;
    int PlayData::* opened;
    const char* item;
  };
  constexpr Lesson lessons[] = {{1, &PlayData::TutHighBoxOpened, "D_Sr_0002_01"},
                                {3, &PlayData::TutLowBoxOpened, "D_Rod_0002_01"}};
  constexpr int pieces = 10;
  const ChestOffer offer = Asked(request);
  PlayData& play = request.save.PlayData;
  ResBuyTutChest reply;
  reply.Base = Ptr<ResBuy>::New();
  // This answer stands unless a lesson below fits: for kind 2, for a pack of ten, and for a chest
  // that has been opened before.
  reply.Base->State = NoneLeft;
  for (const Lesson& lesson : lessons) {
    if (lesson.kind != offer.kind || offer.times != 1 || play.*lesson.opened != 0) continue;
    play.*lesson.opened = 1;
    request.Give(lesson.item, pieces);
    reply.GiveEquips = {request.Told(lesson.item, pieces)};
    reply.Base->State = Bought;
    request.Count(QuestType::attendbox);
  }
  // Both marks are told in every case, also when nothing was given.
  reply.TutLowBoxOpened = play.TutLowBoxOpened;
  reply.TutHighBoxOpened = play.TutHighBoxOpened;
  return reply;
}

const Answers answers = {{requests::ReqBuyBoxKing, Buy},
                         {requests::ReqAdvertBoxKing, GiveForAdvert},
                         {requests::ReqTutBuyBoxKing, GiveInLesson}};

}  // namespace

}  // namespace game::server
