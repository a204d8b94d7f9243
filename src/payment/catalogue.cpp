// The catalogue's products, and what each of them gives.
#include <algorithm>

#include "boot/BetaModes.h"
#include "core/ToolTime.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/OtherTables.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "items/StanTrade.h"
#include "net/transport/records/ProgressRecords.h"
#include "payment/orders/FaHuoXiTong.h"
#include "payment/zq_ListPayActive.h"
#include "payment/zq_ProductCollection.h"
#include "platform/SinglPay.h"
#include "player/zq_UserInfo.h"
#include "shop/zq_StoreGiftInfo.h"
#include "web/GiftCodes.h"
#include "web/GoUtilS.h"

namespace game {

using All = zq_ProductCollection;
using Row = zq_GiftData;

// Activities that can replace the number of jewels of a product for a time; GetAddCount finds them
// by name.
std::vector<Ptr<zq_ListPayActive>> All::m_ListPayAc;

namespace {

// The order has to match the list in LoadPayData, since Fill pairs them by index: six jewel packs,
// then eleven fixed names. Product_Tuhao at index 6 thus takes the gift_super_ol id. Whoever adds
// or moves a place must do it in both. CheckProductId and JewelRow count on the jewel packs being
// the first six.
std::string* const kOnline[] = {
    &All::Product_Jewel_0,         &All::Product_Jewel_1,          &All::Product_Jewel_2,
    &All::Product_Jewel_3,         &All::Product_Jewel_4,          &All::Product_Jewel_5,
    &All::Product_Tuhao,           &All::Product_Jewel_6,          &All::Product_Jewel_Shibai1,
    &All::Product_Jewel_Shibai16,  &All::Product_Jewel_Shibai31,   &All::Product_Cheap_Gift,
    &All::Product_Gift_Experience, &All::Product_Gift_TengLong,    &All::Product_Gift_SpecialRepairs,
    &All::Product_NewHandGift,     &All::Product_Gift_TengLongTwo,
};
// The same pairing for the phone bill: three jewel packs, then nine fixed names, so that index 3
// takes the gift_super_sms id.
std::string* const kByBill[] = {
    &All::Product_Jewel_Danji_0,
    &All::Product_Jewel_Danji_1,
    &All::Product_Jewel_Danji_2,
    &All::Product_Tuhao_Danji,
    &All::Product_Jewel_Danji_3,
    &All::Product_Jewel_Danji_Shibai,
    &All::Product_Cheap_Danji_Gift,
    &All::Product_Jewel_Union_Danji,
    &All::Product_ExperienceGift_Danji,
    &All::Product_TengLongGift_Danji,
    &All::Product_SpecialRepairsGift_Danji,
    &All::Product_NewHandGift_Danji,
};

// Places beyond the end of the list are emptied, so that no id of an earlier load stays behind;
// ids beyond the last place are ignored.
template <std::size_t N>
void Fill(std::string* const (&places)[N], const std::vector<std::string>& products) {
  for (std::size_t i = 0; i < N; ++i) *places[i] = i < products.size() ? products[i] : "";
}

// Reads the ids as they are now, so it can match only after LoadPayData has filled them. An empty
// product would equal each unfilled place, which is why ParsePaymentInfo turns it away beforehand.
bool IsOneOf(const std::string& product, std::initializer_list<const std::string*> products) {
  return std::ranges::any_of(products, [&product](const std::string* one) { return *one == product; });
}

// --- The packs of old: each has a row with the same places, and shows some of them

struct Part {
  // A pointer to a member, so that one list of parts can be read from whichever row is wanted. It
  // may be null only where instead is set, because Of reads it otherwise.
  std::string Row::* id;
  int Row::* count = nullptr;  // rods and reels have none
  RewardType kind = RewardType::EtcItem;
  const char* instead = nullptr;  // of the row's id
};
// The three kinds of gold share the count column. kGold and kGoldItem take the row's id but differ
// in reward type; kPlainGold ignores that id and uses GOLD_ID.
constexpr Part kRod{&Row::ItemRodId}, kReel{&Row::ItemReelId}, kLine{&Row::ItemLineId, &Row::ItemLineCount},
    kLure{&Row::ItemLureId, &Row::ItemLureCount}, kKey{&Row::ItemKeyId, &Row::ItemKeyCount},
    kSweetOne{&Row::SweetOneId, &Row::SweetOneCount}, kSweetTwo{&Row::SweetTwoId, &Row::SweetTwoCount},
    kGold{&Row::ItemGoldId, &Row::ItemGoldCount, RewardType::gold}, kGoldItem{&Row::ItemGoldId, &Row::ItemGoldCount},
    kPlainGold{nullptr, &Row::ItemGoldCount, RewardType::gold, zq_CommonValue::GOLD_ID};

using Rewards = std::vector<Ptr<RewardItem>>;

void Add(Rewards& rewards, RewardType kind, const std::string& id, int count) {
  const auto reward = Ptr<RewardItem>::New();
  reward->m_eRewardType = kind;
  reward->m_strItemId = id;
  reward->m_iCount = count;
  rewards.push_back(reward);
}

// The rewards come in the order of the parts. A part without a count column gets the count 0, and
// a pack without a row gives an empty list.
Rewards Of(int pack, std::initializer_list<Part> parts) {
  Rewards rewards;
  const Ptr<Row> row = zq_GameData::GetGiftData(pack);
  if (!row) return rewards;
  for (const Part& part : parts) {
    Add(rewards, part.kind, part.instead ? part.instead : (*row).*part.id, part.count ? (*row).*part.count : 0);
  }
  return rewards;
}

// What the player has of the old series becomes the new one, and isn't given once more.
Rewards OfDragon(int level) {
  // Level 15 still gets pack 33, levels 16 to 30 get pack 34, and from 31 on the list is empty.
  if (level > 30) return {};
  if (level > 15) return Of(34, {kRod, kReel, kLine, kSweetOne, kSweetTwo, kLure, kKey, kGoldItem});
  constexpr int pack = 33;
  const Ptr<Row> row = zq_GameData::GetGiftData(pack);
  if (!row) return {};
  Rewards rewards;
  // EvolutionEquip is tried first, and the new piece becomes a reward only if that returns false.
  // The list can therefore lack the rod, the reel or both, and building it may already have
  // changed what the player owns.
  const auto evolve = [&](zq_PropType kind, const char* old, const Part& part) {
    const std::string& id = (*row).*part.id;
    if (!StanTrade::EvolutionEquip(kind, old, id)) Add(rewards, part.kind, id, 0);
  };
  evolve(zq_PropType::PT_Rod, "Rod_0016_01", kRod);
  evolve(zq_PropType::PT_Reel, "Sr_0016_01", kReel);
  std::ranges::move(Of(pack, {kLine, kLure, kKey, kSweetOne, kSweetTwo, kPlainGold}), std::back_inserter(rewards));
  return rewards;
}

Rewards OfLoss(int level) {
  // Level 15 leads to pack 29, level 30 to pack 16 and level 31 to pack 31. The level at the time
  // of this call decides.
  if (level <= 15) return Of(29, {kRod, kLine, kLure, kKey, kSweetOne, kSweetTwo});
  return Of(level <= 30 ? 16 : 31, {kRod, kReel, kLine, kLure});
}

// No value means that the product isn't one of these packs and the caller goes on looking. A list
// ends the search, even an empty one.
std::optional<Rewards> OfPack(const std::string& id) {
  const int level = zq_UserInfo::UserData()->m_nLevel();
  if (IsOneOf(id, {&All::Product_Tuhao, &All::Product_Tuhao_Danji, &All::Product_NewHandGift,
                   &All::Product_NewHandGift_Danji})) {
    // In this pack the key's column holds the number of drinks, while the drink itself is fixed
    // here.
    const Part drink{nullptr, &Row::ItemKeyCount, RewardType::EtcItem, "Drink_0005_01"};
    return Of(SinglPay::OnlinePayType == PayType_Online::qihoo ? 18 : 60,
              {kReel, kLine, kLure, drink, kSweetOne, kSweetTwo});
  }
  if (IsOneOf(id, {&All::Product_Gift_Experience, &All::Product_ExperienceGift_Danji})) {
    return Of(3, {kRod, kReel, kGold, kSweetOne, kLure, kKey});
  }
  if (IsOneOf(id, {&All::Product_Gift_TengLong, &All::Product_TengLongGift_Danji, &All::Product_Gift_TengLongTwo})) {
    return OfDragon(level);
  }
  if (IsOneOf(id, {&All::Product_Gift_SpecialRepairs, &All::Product_SpecialRepairsGift_Danji})) {
    return Of(22, {kLine, kLure, kKey, kSweetOne, kSweetTwo});
  }
  if (IsOneOf(id, {&All::Product_Cheap_Gift, &All::Product_Cheap_Danji_Gift})) {
    return Of(15, {kReel, kLine, kLure, kPlainGold, kKey});
  }
  if (IsOneOf(id, {&All::Product_Jewel_6, &All::Product_Jewel_Danji_3})) {
    Rewards rewards;
    Add(rewards, RewardType::jewel, zq_CommonValue::JEWEL_ID, 700);
    return rewards;
  }
  if (id == All::Product_Jewel_Union_Danji) {
    // This pack uses its columns differently: the lure's count is that of the drinks, and the
    // line's count that of the jewels.
    const Part drink{nullptr, &Row::ItemLureCount, RewardType::EtcItem, "Drink_0002_01"};
    const Part jewels{nullptr, &Row::ItemLineCount, RewardType::jewel, zq_CommonValue::JEWEL_ID};
    return Of(2, {kReel, drink, jewels, kPlainGold, kKey});
  }
  if (IsOneOf(id, {&All::Product_Jewel_Shibai1, &All::Product_Jewel_Shibai16, &All::Product_Jewel_Shibai31,
                   &All::Product_Jewel_Danji_Shibai})) {
    return OfLoss(level);
  }
  return {};
}

// --- Jewels

Ptr<zq_PayData> JewelRow(const std::string& id) {
  // An online pack is found by its place: an id equal to kOnline[4] gives the row with key 4.
  // LoadPayData fills the places in the table's order, so this holds as long as the keys run from
  // 0 without a gap.
  const auto& online = zq_GameData::GetPayDataOnline();
  for (int i = 0; i < 6; ++i) {
    if (*kOnline[i] == id) return online.value(i);
  }
  // When neither condition holds, the first and third pack of the phone bill use online rows 2 and
  // 0. The second one has its row in the bill's table in both cases.
  const bool isByBill = SinglPay::SanWangType != PayType_SanWang::nil || BetaModes::SDKMode != zq_eSDKMode::C_One;
  const auto& byBill = zq_GameData::GetPayDataDanji();
  if (id == All::Product_Jewel_Danji_0) return isByBill ? byBill.value(0) : online.value(2);
  if (id == All::Product_Jewel_Danji_1) return byBill.value(1);
  if (id == All::Product_Jewel_Danji_2) return isByBill ? byBill.value(2) : online.value(0);
  return nullptr;
}

// --- What the server has put into the store

Rewards OfStoreGift(const std::string& id) {
  const Ptr<zq_StoreGiftInfo> gift = zq_NetConfig::Instance().DicGiftStoreInfo().value(id);
  if (!gift) return {};
  // Only a gift with a limit is counted. The count goes up with each call, so a purchase must be
  // looked up just once.
  if (gift->m_iIsBuyCountLimit != 0) gift->BuyCount(gift->BuyCount() + 1);
  GoUtilS::Evt(id + (gift->m_iIsRMB != 0 ? ":Buy:Money" : ":Buy:Jewel"), "1");
  return gift->ListPropReward();
}

}  // namespace

void All::InitOnline(const std::vector<std::string>& products) { Fill(kOnline, products); }
void All::InitDanji(const std::vector<std::string>& products) { Fill(kByBill, products); }

// True for the nine jewel packs alone, not for the gift packs further along in the arrays. The
// test for an empty id is needed because unfilled places are empty too and would match.
bool All::CheckProductId(std::string_view productId) {
  const auto isIt = [productId](const std::string* one) { return *one == productId; };
  constexpr int packs = 6, byBill = 3;
  return !productId.empty() &&
         (std::any_of(kOnline, kOnline + packs, isIt) || std::any_of(kByBill, kByBill + byBill, isIt));
}

// Tries the fixed packs, then the jewel rows, then ids with NetConfig in them; an id that fits
// none gives empty contents. This is more than a lookup: on the way it may evolve gear, set the
// double sign or count a store gift, so call it once for each paid order.
All::Contents All::ParsePaymentInfo(const std::string& productId) {
  Contents goods;
  if (productId.empty()) return goods;
  if (auto rewards = OfPack(productId)) {
    goods.rewards = std::move(*rewards);
  } else if (const Ptr<zq_PayData> row = JewelRow(productId)) {
    if (productId == Product_Jewel_3) zq_UserInfo::_LoadDoublePay(zq_AllJewelSign::DoubleSign_60, false, true);
    const auto jewels = Ptr<exchangeitem>::New();
    jewels->id = zq_CommonValue::JEWEL_ID;
    jewels->total = GetAddCount(*row);
    // Jewels from a row go into both lists with the same number, whereas the other two sources
    // fill the rewards only.
    goods.items.push_back(jewels);
    Add(goods.rewards, RewardType::jewel, jewels->id, jewels->total);
  } else if (productId.find("NetConfig") != productId.npos) {
    goods.rewards = OfStoreGift(productId);
  }
  return goods;
}

// Only the first one for this product counts.
int All::GetAddCount(const zq_PayData& row) {
  const auto activity = std::ranges::find(m_ListPayAc, row.m_strId, [](const auto& one) { return one->name; });
  if (activity == m_ListPayAc.end()) return row.m_iJewel;
  const DateTime now = ToolTime::SerTimeNewest;
  // Both ends are exclusive. The activity's number replaces that of the row and isn't added to it:
  // with 60 in the row and 90 in the activity, the player gets 90 while it is on and 60 before and
  // after.
  const bool isOn =
      ToolTime::StringToDate((*activity)->start_time) < now && now < ToolTime::StringToDate((*activity)->end_time);
  return isOn ? (*activity)->addCount : row.m_iJewel;
}

// By place: six jewel packs online, three by the phone bill, then what has a fixed name.
void FaHuoXiTong::LoadPayData() {
  using enum PayType_Online;
  const PayType_Online store = SinglPay::OnlinePayType;
  // The suffix goes to the super packs alone, so that gift_super_ol becomes gift_super_ol_15 in
  // these stores.
  const bool isCheaper =
      BetaModes::SDKMode == zq_eSDKMode::C_One && (store == baidu || store == qihoo || store == oppo || store == vivo);
  const std::string end = isCheaper ? "_15" : "";
  const auto products = [](const auto& rows, std::size_t places, std::initializer_list<std::string> others) {
    std::vector<std::string> ids;
    for (const auto& [index, row] : rows) ids.push_back(row->m_strId);
    // Pads or cuts the table's ids to the places reserved for them. With only four online rows,
    // places 4 and 5 stay empty and the fixed names still begin at 6; without this they would
    // slide into the jewel places.
    ids.resize(places);
    ids.insert(ids.end(), others);
    return ids;
  };
  All::InitDanji(
      products(zq_GameData::GetPayDataDanji(), 3,
               {"gift_super_sms" + end, "gift_jewel_sms", "gift_failed_1_sms", "gift_cheap_sms", "gift_unionmonth_sms",
                "gift_Experience_sms", "gift_Tenglong_sms", "gift_SpecialRepairs_sms", "gift_NewHandGift_sms"}));
  All::InitOnline(products(zq_GameData::GetPayDataOnline(), 6,
                           {"gift_super_ol" + end, "gift_jewel_ol", "gift_failed_1_ol", "gift_failed_16_ol",
                            "gift_failed_31_ol", "gift_cheap_ol", "gift_Experience_ol", "gift_Tenglong_ol",
                            "gift_SpecialRepairs_ol", "gift_NewHandGift_ol", "gift_TenglongTwo_ol"}));
}

}  // namespace game
