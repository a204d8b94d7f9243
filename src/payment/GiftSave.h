// Gifts, offers, cards and coupons in the player's save.
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

// Times are kept as text in these records, and a new record starts with empty ones and with zeros
// for its numbers. Each member is named again in FIELDS, so a renamed one has to be changed in
// both places.
struct DecompositionEquipSave {
  std::string ItemId;
  int ItemCount = 0;
  std::string BuyTime, EndTime;
  int State = 0;
  FIELDS(DecompositionEquipSave, ItemId, ItemCount, BuyTime, EndTime, State)
};

struct SmallGiftSave {
  std::string LastestTime;
  int Times = 0;
  // One record holds several numbers here, and none at the start.
  std::vector<int> BuyedYard;
  FIELDS(SmallGiftSave, LastestTime, Times, BuyedYard)
};

struct TrialGiftSave {
  std::string LastestTime;
  int Times = 0, TutTrial = 0;
  FIELDS(TrialGiftSave, LastestTime, Times, TutTrial)
};

struct MoneycardSave {
  int State = 0;
  std::string ItemId;
  int Amount = 0;
  std::string StartTime, EndTime;
  FIELDS(MoneycardSave, State, ItemId, Amount, StartTime, EndTime)
};

struct GiftInfo {
  int Buy = 0, PopUp = 0;
  FIELDS(GiftInfo, Buy, PopUp)
};

struct FreeGift {
  int State = 0;
  FIELDS(FreeGift, State)
};

struct MapGifts {
  int State = 0;
  std::string OutTime;
  FIELDS(MapGifts, State, OutTime)
};

// A new coupon has State 0 and so counts as not used yet.
struct DiscountCoupons {
  int Index = 0;
  std::string ID;
  int Discount = 0, State = 0;  // 1: used
  std::string EndT;
  FIELDS(DiscountCoupons, Index, ID, Discount, State, EndT)
};

// All six are plain numbers that start at 0; unlike the money card's record, this one holds no
// time as text.
struct MonthCardInfo {
  int Id = 0, Buy = 0, NowDay = 0, OddDay = 0, Receive = 0, Buyed = 0;
  FIELDS(MonthCardInfo, Id, Buy, NowDay, OddDay, Receive, Buyed)
};

struct AdvertInfo {
  int Count = 0;
  std::string Times;
  FIELDS(AdvertInfo, Count, Times)
};

}  // namespace game
