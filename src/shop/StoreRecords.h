// What the server offers in the store, and what it answers to a purchase.
#pragma once

#include "net/transport/records/ProgressRecords.h"
#include "payment/GiftSave.h"

namespace game {

ENUM(StoreMoney, Gold = 1, Jewel, RealMoney)
ENUM(StorePack, Gold = 2, Energy, Jewel)
// What a purchase came to: an entry is Gone when the hot products have changed.
ENUM(StoreResult, HotProduct = 1, TooPoor, Gone, Pack)

struct zq_LimitProduct {
  std::string t1;      // the entry's id, which a purchase names
  int t2 = 0;          // StorePack
  int t3 = 0;          // StoreMoney
  std::string t4;      // item
  int t5 = 0;          // count
  int t6 = 0;          // price
  int t7 = 0;          // how likely it is among the hot products
  int t8 = 0, t9 = 0;  // kind and count of what is added for nothing
  int t10 = 0;
  int t11 = 0;      // place in its section, from 1; of a hot product also that of its discount
  int t12 = 0;      // how often it can still be bought
  std::string t13;  // when the hot products change
  static constexpr const char* Row = "t1-t12";
  FIELDS(zq_LimitProduct, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13)
};

// By the place of the advert: "enargy", and "king", "silver", "copper" for the chests.
using AdvertInfos = Map<std::string, Ptr<AdvertInfo>>;

struct zq_ShopInfoData {
  std::vector<Ptr<zq_LimitProduct>> LimitShopInfo;                     // hot products
  Map<std::string, Ptr<zq_LimitProduct>> LimitGoldInfo, LimitVitInfo;  // packs of gold and energy
  std::string LimitMallInfo;                                           // JSON of a PayMallRes
  AdvertInfos LimitAdvertInfo;
  FIELDS(zq_ShopInfoData, LimitShopInfo, LimitGoldInfo, LimitVitInfo, LimitMallInfo, LimitAdvertInfo)
};

struct StructBuyLimitProduct {
  int state = 0;             // StoreResult
  Ptr<::game::Equip> equip;  // of a hot product what the player has now, of a pack what it adds
  int moneyType = 0;         // StoreMoney
  int property = 0;          // of that money what he has now; when it isn't enough, the price
  int times = 0;             // how often the hot product can still be bought
  Ptr<ResADMInfo> ResADM;
  Ptr<Liveness> Live;
  Ptr<LivenessWeek> LiveWeek;
  int TutLimitShop = 0;
  FIELDS(StructBuyLimitProduct, state, equip, moneyType, property, times, ResADM, Live, LiveWeek, TutLimitShop)
};

}  // namespace game
