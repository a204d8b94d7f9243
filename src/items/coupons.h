// Discount coupons for chests: what they show, and which one serves.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/values.h"
#include "player/save/records.h"

namespace game {
using namespace engine;

struct DiscountCoupons;
struct Equip;

// What a cell shows of a coupon item. Its id may end in its discount, "Coupons_01:80", else its count is that.
struct CouponLook {
  explicit CouponLook(const Equip& item);
  explicit CouponLook(std::string_view id);  // without an own discount it shows none

  std::string id;  // of the coupon alone
  std::string icon;
  std::string discount;  // in words; empty when it isn't known
  bool isForTen = false;
  int count = 1;
};

// What it is good for, and how long.
std::string StoryOf(const Equip& coupon);

// The coupons that may drop, and whether any can.
struct CouponDropCtrl {
  static inline std::vector<CoupondData> m_ListCouponDropData;
  static bool AO();
};

namespace ZqUtil {

// "8折" for 80 per cent of the price, or that it is free.
std::string DiscountText(int percent);
// Not used yet, not over, and for this purchase: "Shop_Box_A_10".
bool IsCouponFor(const DiscountCoupons& coupon, std::string_view boxName);
// The one with which the player pays least; none when he has none for it.
Ptr<DiscountCoupons> GetBestCoupon(std::string_view boxName);

}  // namespace ZqUtil

}  // namespace game
