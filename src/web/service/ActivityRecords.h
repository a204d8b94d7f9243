// What the web service tells of timed activities and of offers.
#pragma once

#include "payment/zq_FailGiftData.h"
#include "player/save/records.h"
#include "shop/zq_StoreGiftInfo.h"

namespace game::com::qx::networking {

// Who sees an activity, and who takes part.
struct ShowLevelAc {
  // The upper bound stands first, so whoever fills this by position gives the maximum before the
  // minimum.
  int maxLevel = 0, minLevel = 0;
  FIELDS(ShowLevelAc, maxLevel, minLevel)
};
struct JoinLevelAc {
  int maxLevel = 0, minLevel = 0;
  FIELDS(JoinLevelAc, maxLevel, minLevel)
};
// Has the same shape as ChannelLinitAc, but is a type of its own, so the compiler keeps the two
// from being mixed up.
struct VersionLimitAc {
  std::string apkVersion;
  int type = 0, count = 0;
  FIELDS(VersionLimitAc, apkVersion, type, count)
};
struct ChannelLinitAc {
  std::string channelIds;
  int type = 0, count = 0;
  FIELDS(ChannelLinitAc, channelIds, type, count)
};

// The four limits are held by value. One that nothing has filled reads as zeros and empty text,
// which looks the same as a limit of 0.
struct Activity {
  int sort = 0;
  ShowLevelAc showLevel;
  JoinLevelAc joinLevel;
  VersionLimitAc versionLimit;
  ChannelLinitAc channelLimit;
  std::string icon;
  int status = 0, nextFunction = 0;
  std::string nextNet, title, content;
  int mainArg = 0, subArg = 0, isShow = 0;
  std::string startTime, endTime;
  FIELDS(Activity, sort, showLevel, joinLevel, versionLimit, channelLimit, icon, status, nextFunction, nextNet, title,
         content, mainArg, subArg, isShow, startTime, endTime)
};

struct ActivityRes {
  std::vector<Activity> activitys;
  FIELDS(ActivityRes, activitys)
};

// Not interchangeable with Activity: the limits are plain text here, and the times are 64-bit
// numbers where Activity has text.
struct ActivityListEntity {
  int status = 0, sort = 0;
  std::string showLevel, joinLevel, versionLimit, channelLimit, icon, title, content;
  int buttonResult = 0;
  std::int64_t endTime = 0, startTime = 0;
  std::string nextNet;
  FIELDS(ActivityListEntity, status, sort, showLevel, joinLevel, versionLimit, channelLimit, icon, title, content,
         buttonResult, endTime, startTime, nextNet)
};
struct Activity1 {
  // One entity in spite of the plural, and a pointer, so test it before use.
  Ptr<ActivityListEntity> activityListEntities;
  FIELDS(Activity1, activityListEntities)
};

// ActId is spelled ActID in ActivityInfoData. The names stand in FIELDS as well, so a renaming has
// to change both places.
struct ActivityData {
  int Id = 0;
  std::string Name;
  int ActType = 0, ActId = 0, IsShow = 0;
  std::string StartTime, EndTime;
  FIELDS(ActivityData, Id, Name, ActType, ActId, IsShow, StartTime, EndTime)
};

// A step of an activity with up to four rewards: item, count and kind.
struct ActivityInfoData {
  int ID = 0, ActID = 0, ActType = 0, Recharge = 0, MoneyType = 0, MoneyNum = 0;
  // The digit ties a reward together: R2, N2 and T2 belong to the second one. FIELDS lists them
  // reward by reward, the declarations by kind.
  std::string R1, R2, R3, R4;
  int N1 = 0, N2 = 0, N3 = 0, N4 = 0, T1 = 0, T2 = 0, T3 = 0, T4 = 0;
  FIELDS(ActivityInfoData, ID, ActID, ActType, Recharge, MoneyType, MoneyNum, R1, N1, T1, R2, N2, T2, R3, N3, T3, R4,
         N4, T4)
};

struct AutumnActivity {
  std::string name;
  int button = 0;
  FIELDS(AutumnActivity, name, button)
};

struct CouponDropData {
  // The discount is text and has to be converted before anyone reckons with it.
  std::string type, discount;
  float propbility = 0;
  FIELDS(CouponDropData, type, discount, propbility)
};

struct LimitTheShop {
  std::string OnTime, OffTime, UpdateTime;
  FIELDS(LimitTheShop, OnTime, OffTime, UpdateTime)
};

struct GiftPrice {
  std::string name;
  float price = 0, oldPrice = 0;
  std::string productId, payCode;
  FIELDS(GiftPrice, name, price, oldPrice, productId, payCode)
};

struct Common {
  std::string channelIdList;
  // The type needs its namespace here because the member bears the same name and would otherwise
  // change what the name means within the struct.
  Ptr<networking::LimitTheShop> LimitTheShop;
  Ptr<zq_FailGiftData> GiftData16, GiftData31;
  std::vector<zq_CouponVailed> couponValid;
  std::vector<CouponDropData> couponsdrop;
  Ptr<FullGift> fullGift;
  std::vector<Ptr<zq_StoreGiftInfo>> listGiftStoreInfo;
  FIELDS(Common, channelIdList, LimitTheShop, GiftData16, GiftData31, couponValid, couponsdrop, fullGift,
         listGiftStoreInfo)
};

}  // namespace game::com::qx::networking
