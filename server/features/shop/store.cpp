// The store: hot products, which change twice a day for each player, and packs of gold and energy for jewels.
#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "engine/text.h"
#include "quests/QuestType.h"
#include "server/Answers.h"
#include "server/features/payment/Mall.h"
#include "server/features/shop/Adverts.h"
#include "server/features/shop/Discounts.h"
#include "server/players/Rules.h"
#include "shop/discounts.h"

namespace game::server {

namespace {

using V = zq_CommonValue;
using Entry = Ptr<zq_LimitProduct>;

constexpr const char* Sheet = "StoreData";
constexpr std::size_t HotCount = 6;
constexpr std::size_t GroupSize = 2;
constexpr const char* Present = "D_Rod_0002_01";  // there, and free, until the lesson on the store has given it

// A player's present products, kept as a note. Until is the time of the next change and also tells
// whether the note still holds.
struct HotProducts {
  std::string Until;
  std::vector<Entry> Products;
  FIELDS(HotProducts, Until, Products)
};

// --- The hot products

DateTime NextChange(DateTime now) {
  // At 00:30 the next change is at 01:00, at 09:00 it is at 13:00, and from 13:00 on it is at
  // 01:00 of the next day.
  for (const int hour : {1, 13}) {
    if (now.hour() < hour) return now.date().AddHours(hour);
  }
  return now.date().AddDays(1).AddHours(1);
}

template <class Row>
bool IsOfLevel(const Request& request, const char* table, const std::string& id) {
  const Ptr<Row> row = request.tables.Find<Row, std::string>(table, &Row::m_strID, id);
  // An id that the table doesn't have passes, so Suits can ask the lures and the lines about the
  // same id without knowing which it is.
  return !row || row->m_nLv <= request.save.Base.Level;
}

// What the player can use now is likelier than what he has outgrown; what he can't use yet never comes.
float Suits(const Request& request, const std::string& id) {
  const int level = request.save.Base.Level;
  const Ptr<zq_DebrisData> part = request.tables.Find("DebrisData", &zq_DebrisData::m_strDebrisId, id);
  if (!part) {
    // The truth value becomes the weight: 1 if the level is enough, else 0.
    return IsOfLevel<zq_PropData_Lure>(request, "ItemBaitData", id) &&
           IsOfLevel<zq_PropData_Line>(request, "ItemLineData", id);
  }
  const std::vector<std::string> places = engine::Text::Split(part->m_strPath, "_");  // the first one is none
  // The second piece of the path is the first place where the part is found. Without one it is 0.
  const int first = places.size() > 1 ? engine::Text::Int(places[1]) : 0;
  if (part->m_iLevel > level || first > request.save.PlayData.MaxPlaceIdx) return 0;
  // Whole tens of levels count. At level 25 a part of level 18 keeps the weight 1, one of level 8
  // gets 1/2 and one of level 5 gets 1/3.
  return 1.0F / static_cast<float>(1 + (level - part->m_iLevel) / 10);
}

// Takes the lesson's present first, if it is still due, and fills up by weighted chance.
std::vector<Entry> Draw(const Request& request) {
  const std::vector<Entry>& rows = request.tables.Rows<zq_LimitProduct>(Sheet);
  std::vector<float> weights;
  std::vector<Entry> drawn;
  const auto take = [&](std::size_t place) {
    // Without its weight a row can't be drawn a second time.
    weights[place] = 0;
    // A copy, because group, end, price and stock are changed for this player, and the table's row
    // must stay as it is.
    drawn.push_back(Ptr<zq_LimitProduct>::New(*rows[place]));
    // The first two drawn are group 1, the next two 2 and the last two 3. BuyHot looks up the
    // event's discount by this number.
    drawn.back()->t11 = static_cast<int>((drawn.size() - 1) / GroupSize) + 1;
    drawn.back()->t13 = NextChange(request.now).Text(TimeForm);
  };
  for (const Entry& row : rows) {
    weights.push_back(row->t7 > 0 ? static_cast<float>(row->t7) * Suits(request, row->t4) : 0);
  }
  for (std::size_t i = 0; i < rows.size(); ++i) {
    // The present is taken whatever its weight or the player's level.
    if (rows[i]->t4 == Present && request.save.PlayData.TutLimitShop == 0) take(i);
  }
  while (drawn.size() < HotCount) {
    const int place = request.chance.Pick(weights);
    // Nothing with a weight is left, so there are fewer than six products.
    if (place < 0) break;
    take(static_cast<std::size_t>(place));
  }
  return drawn;
}

HotProducts Hot(Request& request) {
  auto hot = request.player.Note<HotProducts>();
  const std::string until = NextChange(request.now).Text(TimeForm);
  // No timer changes the products. The first request after a change finds another time here and
  // draws anew.
  if (hot.Until != until) {
    hot = {until, Draw(request)};
    request.player.Note(hot);
  }
  // The lesson on the store gives it away.
  for (const Entry& product : hot.Products) {
    if (product->t4 == Present && request.save.PlayData.TutLimitShop == 0) product->t6 = 0;
  }
  return hot;
}

// --- What there is

zq_ShopInfoData Tell(Request& request) {
  zq_ShopInfoData feed;
  feed.LimitShopInfo = Hot(request).Products;
  // Packs stand in the same sheet as the hot products, and t2 tells them apart. They are listed
  // under t1, the id by which Buy finds them.
  for (const Entry& pack : request.tables.Rows<zq_LimitProduct>(Sheet)) {
    if (pack->t2 == +StorePack::Gold) feed.LimitGoldInfo.Set(pack->t1, pack);
    if (pack->t2 == +StorePack::Energy) feed.LimitVitInfo.Set(pack->t1, pack);
  }
  feed.LimitMallInfo = ToJson(Mall(request.tables));
  feed.LimitAdvertInfo = AdvertsSeen(request);
  return feed;
}

// --- Purchases

// False, and the reply tells the price, when the player can't pay it.
bool Pay(Request& request, int moneyType, int price, StructBuyLimitProduct& reply) {
  // The reply is filled for the failure first. On success the caller has to replace the state, and
  // property becomes what is left of the money.
  const bool isJewels = moneyType == +StoreMoney::Jewel;
  int& gold = request.save.Base.Gold;
  reply.moneyType = moneyType;
  reply.state = +StoreResult::TooPoor;
  reply.property = price;
  // Spend has already taken the jewels when it returns 0; gold is taken in the next line.
  if (isJewels ? request.Spend(price) > 0 : gold < price) return false;
  reply.property = isJewels ? request.save.Base.Jewel : gold -= price;
  return true;
}

void BuyHot(Request& request, HotProducts& hot, zq_LimitProduct& product, StructBuyLimitProduct& reply) {
  const int price = Discounted(product.t6, PercentNow(request, CallBoardCSProtocal::ShopActivity, product.t11 - 1));
  if (!Pay(request, product.t3, price, reply)) return;
  request.Count(QuestType::equipBuy, product.t4);
  reply.state = +StoreResult::HotProduct;
  // The product belongs to the list in hot, so the note has to be written back after this, or the
  // stock would be full again at the next request.
  reply.times = --product.t12;
  request.player.Note(hot);
  // Ends the lesson, so that Draw no longer puts the present in first.
  if (product.t4 == Present) request.save.PlayData.TutLimitShop = 1;
  request.Give(product.t4, product.t5);
  // Parts are told as the gear that they are of.
  const std::string& id = product.t4;
  // D_Rod_0002_01 is told as Rod_0002_01, while the save gets the part under its full id.
  reply.equip = request.Told(id.starts_with("D_") ? id.substr(2) : id, product.t5);
}

void BuyPack(Request& request, const zq_LimitProduct& pack, StructBuyLimitProduct& reply) {
  // Energy is refilled up to now before the pack adds to it, and this also happens if the player
  // then can't pay.
  if (pack.t2 == +StorePack::Energy) RefillEnergy(request.save.Base, request.now);
  if (!Pay(request, pack.t3, pack.t6, reply)) return;
  request.Count(QuestType::equipBuy, pack.t4);
  request.Count(pack.t2 == +StorePack::Gold ? QuestType::goldbuy : QuestType::energybuy);
  reply.state = +StoreResult::Pack;
  reply.equip = Ptr<Equip>::New();
  reply.equip->ID = pack.t4;
  // t9 comes on top of t5, and the reply tells the same sum that the save gets.
  reply.equip->Count = pack.t5 + pack.t9;
  request.Give(pack.t4, reply.equip->Count);
}

StructBuyLimitProduct Buy(Request& request) {
  const std::string id = request.Text("id");
  StructBuyLimitProduct reply;
  reply.state = +StoreResult::Gone;
  // Brings the products up to date first. One from before the last change is answered as gone,
  // unless it has been drawn again.
  HotProducts hot = Hot(request);
  const auto product = std::ranges::find(hot.Products, id, [](const Entry& entry) { return entry->t1; });
  const Entry pack = request.tables.Find(Sheet, &zq_LimitProduct::t1, id);
  if (product != hot.Products.end()) {
    // A product that is sold out leaves the state at Gone.
    if ((*product)->t12 > 0) BuyHot(request, hot, **product, reply);
  } else if (pack && (pack->t2 == +StorePack::Gold || pack->t2 == +StorePack::Energy)) {
    BuyPack(request, *pack, reply);
  }
  reply.TutLimitShop = request.save.PlayData.TutLimitShop;
  return reply;
}

const Answers answers = {{requests::ReqLimitShopInfo, Tell}, {requests::ReqBuyLimitProduct, Buy}};

// Lists that the store's offers look into.
const AtLogin preparing([](Request& request) {
  // Creates what an older or new save lacks, and leaves what is there alone.
  if (!request.save.Coupons) request.save.Coupons.emplace();
  if (!request.save.FreeGiftInfo) request.save.FreeGiftInfo.emplace();
  Ptr<FreeGift>& energy = (*request.save.FreeGiftInfo)["tili_01"];
  if (!energy) energy = Ptr<FreeGift>::New();
});

}  // namespace

}  // namespace game::server
