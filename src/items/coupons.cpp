/*
 * Puts discount coupons into words and picks one for a purchase. CouponLook splits an item's id
 * and settles whether its count is a discount or a number of coupons; StoryOf builds on that and
 * adds the time left. GetBestCoupon searches the player's own list, with IsCouponFor as its
 * filter.
 */
#include "items/coupons.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/text.h"
#include "payment/GiftSave.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/durations.h"

namespace game {

// The percentage is what remains to be paid, so 0 is free. The text gets both forms: 80 gives 8
// and 80.
std::string ZqUtil::DiscountText(int percent) {
  return percent == 0 ? LocalizationFishS::Get("_Free")
                      : LocalizationFishS::Get("_ItemList_discount", {percent / 10, percent});
}

CouponLook::CouponLook(std::string_view item) {
  const std::vector<std::string> parts = engine::Text::Split(item, ":");
  id = parts[0];
  // Looked for in the id without its discount, so "Coupons_01:10" isn't for ten.
  isForTen = id.find("10") != std::string::npos;
  if (parts.size() > 1) discount = ZqUtil::DiscountText(engine::Text::Int(parts[1]));
  const Ptr<zq_PropData_ETC> row = zq_PropCommon::m_dicPropEtc.value(id);
  icon = row ? row->m_strIcon : id;
}

CouponLook::CouponLook(const Equip& item) : CouponLook(item.ID) {
  // "Coupons_01:80" with Count 3 is three coupons at 80; "Coupons_01" with Count 80 is one coupon
  // at 80.
  if (discount.empty()) {
    discount = ZqUtil::DiscountText(item.Count);
  } else {
    count = item.Count;
  }
}

namespace {

// What the server gives has its end; entries of the tables have their minutes.
std::string TimeOf(const Equip& coupon) {
  const std::string end = coupon.Attr.value(coupon.ID);
  if (end.empty()) return ZqUtil::TimeToString(coupon.UpgLv);
  const TimeSpan left = ToolTime::StringToDate(end) - ToolTime::SerTimeNewest;
  // An end that is just reached counts as expired.
  return left > TimeSpan() ? ZqUtil::TimeToString2(static_cast<int>(left.totalSeconds()))
                           : LocalizationFishS::Get("Mail_Expired");
}

}  // namespace

std::string StoryOf(const Equip& coupon) {
  const CouponLook look(coupon);
  const std::string name = LocalizationFishS::Get(look.id), time = TimeOf(coupon);
  return time.empty() ? LocalizationFishS::Get("BoxCouponDesc2", {name, look.discount})
                      : LocalizationFishS::Get("BoxCouponDesc", {name, look.discount, time});
}

bool CouponDropCtrl::AO() {
  // An empty list gives false.
  return std::ranges::any_of(m_ListCouponDropData, [](const CoupondData& drop) { return drop.fPropbility != 0; });
}

bool ZqUtil::IsCouponFor(const DiscountCoupons& coupon, std::string_view boxName) {
  return coupon.State == 0 && coupon.ID == "Coupons_" + std::string(boxName) && ToolTime::TimeIsExpired(coupon.EndT);
}

Ptr<DiscountCoupons> ZqUtil::GetBestCoupon(std::string_view boxName) {
  Ptr<DiscountCoupons> best;
  for (const Ptr<DiscountCoupons>& coupon : zq_UserInfo::m_listCoupons) {
    // Strictly less, so the first of equal coupons stays.
    if (IsCouponFor(*coupon, boxName) && (!best || coupon->Discount < best->Discount)) best = coupon;
  }
  return best;
}

}  // namespace game
