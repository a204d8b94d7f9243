/*
 * Checks how amounts, prices and ids are written for the player. SinglPay::OnlinePayType is global
 * and picks the form: nil gives the units W and Y, google gives K, M and B. It keeps its value
 * from one check to the next.
 */
#include <gtest/gtest.h>

#include "platform/SinglPay.h"
#include "shop/DiscountData.h"
#include "shop/store.h"
#include "ui/text/amounts.h"

namespace game {
namespace {

TEST(Amounts, AreShortened) {
  struct Case {
    int amount;
    const char *home, *abroad;
  };
  // Digits are cut, not rounded: 1'999'999 is 199W or 1M. Y starts above 100'000'000, so that
  // amount itself is still 10000W.
  for (const Case& one : {Case{999, "999", "999"},
                          {1000, "1000", "1K"},
                          {99'999, "99999", "99K"},
                          {100'000, "10W", "100K"},
                          {1'999'999, "199W", "1M"},
                          {100'000'000, "10000W", "100M"},
                          {100'000'001, "1Y", "100M"},
                          {1'000'000'000, "10Y", "1B"}}) {
    SinglPay::OnlinePayType = PayType_Online::nil;
    EXPECT_EQ(ZqUtil::GetMoneyI32(one.amount), one.home);
    SinglPay::OnlinePayType = PayType_Online::google;
    EXPECT_EQ(ZqUtil::GetMoneyI32(one.amount), one.abroad);
  }
  // One digit stays after the point, also cut, and a zero there is dropped: 10'999 is 1W, not
  // 1.0W.
  for (const Case& one : {Case{999, "999", "999"},
                          {1999, "1999", "1.9K"},
                          {9999, "9999", "9.9K"},
                          {10'999, "1W", "10.9K"},
                          {12'345, "1.2W", "12.3K"}}) {
    SinglPay::OnlinePayType = PayType_Online::nil;
    EXPECT_EQ(ZqUtil::StoreFontChangeFomat(one.amount), one.home);
    SinglPay::OnlinePayType = PayType_Online::google;
    EXPECT_EQ(ZqUtil::StoreFontChangeFomat(one.amount), one.abroad);
  }
  // The loop above left google set, which keeps the cents; nil drops them.
  EXPECT_EQ(ZqUtil::DoPrice2Yuan(99), "0.99");
  EXPECT_EQ(ZqUtil::DoPrice2Yuan(650), "6.50");
  SinglPay::OnlinePayType = PayType_Online::nil;
  EXPECT_EQ(ZqUtil::DoPrice2Yuan(650), "6");
}

TEST(Amounts, DiscountsAndIds) {
  EXPECT_EQ(ZqUtil::GetBoxDisCount(), std::vector(6, 100));
  EXPECT_EQ(ZqUtil::GetShopDisCount(), std::vector(3, 100));

  // 4 is written as A and 7 as E. The way back takes small letters too.
  EXPECT_EQ(ZqUtil::BeautifyID("14750A"), "1AE50A");
  EXPECT_EQ(ZqUtil::BackNumID("1aE50e"), "147507");
}

}  // namespace
}  // namespace game
