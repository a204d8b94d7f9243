// Prices and amounts of gift offers by their names. What the list below has goes before the tables, and those before a
// fixed value.
//
//   GiftPriceData::GP(GiftPriceData::TengLongGift, false)
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct ListGiftPrice {
  std::string name;
  float price = 0, oldPrice = 0;  // what is charged, and what it was before
  std::string productId, payCode;
  FIELDS(ListGiftPrice, name, price, oldPrice, productId, payCode)
};

struct GiftPriceData {
  using Name = std::string_view;
  static constexpr const char *TengLongGift = "TengLongGift", *TengLongGiftTwo = "TengLongGiftTwo",
                              *GreenHandGift = "GreenHandGift", *FailedGift = "FaildGift", *ExpEGift = "ExpeGift",
                              *SpecialRepairsTime = "SpecialRepairsTime";
  static constexpr const char *DPC_Lv1 = "dpcLv1", *DPC_Lv2 = "dpcLv2", *DPC_Lv3 = "dpcLv3",
                              *DPCOMMON_Lv1 = "dpcommonLv1", *DPCOMMON_Lv2 = "dpcommonLv2",
                              *DPCOMMON_Lv3 = "dpcommonLv3";
  static constexpr const char *ACTGOLDADD = "actgold_add", *ACTDPC_Lv1 = "actdpcLv1", *ACTDPC_Lv2 = "actdpcLv2",
                              *ACTDPC_Lv3 = "actdpcLv3", *FailGiftCoupon_100 = "failgiftcoupon_100",
                              *FailGiftCoupon_200 = "failgiftcoupon_200";

  static std::vector<ListGiftPrice> m_ListGiftPrice;  // of two with one name the first counts

  static float GP(Name name, bool bOld);  // the price of a gift pack, or the one before
  static int SPT(Name name);
  static float DPCV1(Name name) { return Amount(name, 3); }
  static float DPCV2(Name name) { return Amount(name, 2); }
  static float DPCV3(Name name) { return Amount(name, 1); }
  static float DPCOMMONV1(Name name) { return Amount(name, 3); }
  static float DPCOMMONV2(Name name) { return Amount(name, 2); }
  static float DPCOMMONV3(Name name) { return Amount(name, 1); }
  static int ACTGOLD_ADD(Name name) { return Whole(name, 10); }
  static int ACTDPCV1(Name name) { return Whole(name, 3); }
  static int ACTDPCV2(Name name) { return Whole(name, 2); }
  static int ACTDPCV3(Name name) { return Whole(name, 1); }
  static int FGC100(Name name) { return Whole(name, 30); }
  static int FGC200(Name name) { return Whole(name, 5); }

 private:
  static float Amount(Name name, float otherwise);  // never below 0
  static int Whole(Name name, int otherwise);       // rounded up
};

}  // namespace game
