// Small records that the player's state keeps and saves.
#pragma once

#include "engine/fields.h"

namespace game {
using namespace engine;

// A key with a number, as in the history of the lucky wheel.
struct GeneralKVI {
  std::string ID;
  int Val = 0;
  const std::string& Key() const { return ID; }
  FIELDS(GeneralKVI, ID, Val)
};

// A key with a text: places entered, events done, states of lessons and challenges.
struct GeneralKVS {
  std::string ID, Value;
  const std::string& KeyNew() const { return ID; }
  FIELDS(GeneralKVS, ID, Value)
};

// The best catch of one species.
struct FishingRec {
  std::string ID;
  int Grade = 0;
  float Length = 0, Weight = 0;
  std::string Date;  // "yyyy-MM-dd HH:mm:ss"
  int RewardGrade = 0;
  int Catches = 0;
  FIELDS(FishingRec, ID, Grade, Length, Weight, Date, RewardGrade, Catches)
};

// The step of the collection reward that was paid for a place.
struct BookCollectReward {
  std::string m_strMapID;
  int m_iCollectionNum = 0;
  FIELDS(BookCollectReward, m_strMapID, m_iCollectionNum)
};

ENUM(CouponType, Null, Coupon_Chest, Coupon_Upgrade, Coupon_Refit)

// A coupon for boxes, upgrades or refits.
struct CouponQuanDataS {
  std::string m_strCouponID;
  int m_iCouponNum = 0;
  std::string m_strOverDueTime;
  int m_iCouponType = 1;
  std::string m_strDiscountNum;
  FIELDS(CouponQuanDataS, m_strCouponID, m_iCouponNum, m_strOverDueTime, m_iCouponType, m_strDiscountNum)
};

// A coupon of any kind.
struct zq_CouponData {
  std::string m_strCouponID;
  int m_iCouponNum = 0;
  std::string m_strOverDueTime, m_strDiscountNum;
  FIELDS(zq_CouponData, m_strCouponID, m_iCouponNum, m_strOverDueTime, m_strDiscountNum)
};

// The fish that a head picture shows.
struct HeadFish {
  std::string m_newFishId;
  FIELDS(HeadFish, m_newFishId)
};

// The discount of the coupon that drops next.
struct CoupondData {
  std::string strCouponType, strDiscountNum;
  float fPropbility = 0;
  FIELDS(CoupondData, strCouponType, strDiscountNum, fPropbility)
};

// How long a dropped coupon stays valid.
struct zq_CouponVailed {
  std::string CouponID;
  int ValidTime = 0;  // days
  FIELDS(zq_CouponVailed, CouponID, ValidTime)
};

}  // namespace game
