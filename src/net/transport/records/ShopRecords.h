// Replies of the shops and of purchases with money.
#pragma once

#include "net/transport/records/ProgressRecords.h"
#include "payment/GiftSave.h"

namespace game {

// Some other replies here carry this record in a Base pointer. The types are written ::game::Equip
// because the member Equip hides the type's name inside this struct.
struct ResBuy {
  int State = 0, GoldNeed = 0, JewelNeed = 0, GoldPrice = 0, JewelPrice = 0, Gold = 0, Jewel = 0;
  Ptr<::game::Equip> Equip;
  std::vector<Ptr<::game::Equip>> EquipHave;
  // Every member stands here again under its own name; a new member follows the same pattern.
  FIELDS(ResBuy, State, GoldNeed, JewelNeed, GoldPrice, JewelPrice, Gold, Jewel, Equip, EquipHave)
};

struct ResBuyBoost {
  int State = 0, JewelChange = 0, Boosts = 0;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResBuyBoost, State, JewelChange, Boosts, ResADM)
};

// The outcome and the balances are no members of this record but lie behind Base: State is read as
// Base->State, so Base has to be tested first.
struct ResBuyChest {
  int BoxNumber = 0, BoxLimit = 0, BoxLimitHide = 0;
  Ptr<ResBuy> Base;
  std::vector<Ptr<Equip>> GiveEquips;
  Ptr<ResADMInfo> ResADM;
  Ptr<Liveness> Live;
  Ptr<LivenessWeek> LiveWeek;
  Ptr<RewardItemData> BoxNum;
  Ptr<AdvertInfo> Advert;
  FIELDS(ResBuyChest, BoxNumber, BoxLimit, BoxLimitHide, Base, GiveEquips, ResADM, Live, LiveWeek, BoxNum, Advert)
};

// Inherits from ResBuyChest, while that one holds its ResBuy by pointer: BoxNumber is a direct
// member here, but State still lies behind Base. FIELDS names just the two members added here.
struct ResBuyTutChest : ResBuyChest {
  int TutLowBoxOpened = 0, TutHighBoxOpened = 0;
  FIELDS(ResBuyTutChest, TutLowBoxOpened, TutHighBoxOpened)
};

// State lies directly in this record, with no ResBuy in between.
struct ResBuyEnergy {
  int State = 0, NowJewel = 0, NowEnergy = 0, AddEnergy = 0, LostJewel = 0;
  std::string EnergyTime;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResBuyEnergy, State, NowJewel, NowEnergy, AddEnergy, LostJewel, EnergyTime, ResADM)
};

struct ResBuyEquip {
  Ptr<ResBuy> Base;
  bool IsHaveTheID = false;
  int SlotSize = 0, Type = 0;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResBuyEquip, Base, IsHaveTheID, SlotSize, Type, ResADM)
};

// Has Status where ResBuy has State, and no Base, so code written for the one does not fit the
// other. GiftInfo needs its ::game:: prefix for the same reason as Equip in ResBuy.
struct ResBuyGift {
  int Status = 0, Need = 0, Type = 0, Cost = 0;
  std::string ProductID;
  std::vector<Ptr<Equip>> GiveEquips, TotalEquips;
  Ptr<::game::GiftInfo> GiftInfo;
  FIELDS(ResBuyGift, Status, Need, Type, Cost, ProductID, GiveEquips, TotalEquips, GiftInfo)
};

struct ResBuyGold {
  int Crite = 0, Crite3 = 0, Gold = 0, GoldAdd = 0, Jewel = 0, JewelNeed = 0, BC = 0;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResBuyGold, Crite, Crite3, Gold, GoldAdd, Jewel, JewelNeed, BC, ResADM)
};

// What a purchase did to the player's jewels.
struct JewTrade {
  int Cur = 0, Pri = 0, Need = 0;  // what he has now, the price, what was missing
  FIELDS(JewTrade, Cur, Pri, Need)
};

// The jewels are kept apart in Jew. AchvInfo is a list, although it bears the name of a single
// record.
struct ResBuyMap {
  int State = 0;
  Ptr<JewTrade> Jew;
  std::string MapID;
  std::vector<Ptr<::game::AchvInfo>> AchvInfo;
  FIELDS(ResBuyMap, State, Jew, MapID, AchvInfo)
};

struct ResCPBuyNum {
  int C1 = 0, C2 = 0, C3 = 0, C4 = 0, C5 = 0, C6 = 0;
  FIELDS(ResCPBuyNum, C1, C2, C3, C4, C5, C6)
};

struct ResFreeGift {
  Ptr<ResBuy> Base;
  Ptr<ResADMInfo> ResADM;
  std::string Oddstime;
  Ptr<AdvertInfo> Advert;
  FIELDS(ResFreeGift, Base, ResADM, Oddstime, Advert)
};

struct ResForfunteWheel {
  Ptr<ResBuy> Base;
  std::vector<Ptr<Equip>> Moneys, Equips, AllEquips;
  int Rander = 0;
  FIELDS(ResForfunteWheel, Base, Moneys, Equips, AllEquips, Rander)
};

// ResMoneyCardPay derives from this, so a member added here appears in that record too.
struct ResPayResult {
  int Status = 0, Type = 0;
  std::string OrderID, ProductID;
  int RechargeNum = 0;
  std::vector<Ptr<Equip>> GiveEquips, TotalEquips;
  Ptr<::game::GiftInfo> GiftInfo;
  Ptr<MapGifts> MapGift, SurpriseGift;
  FIELDS(ResPayResult, Status, Type, OrderID, ProductID, RechargeNum, GiveEquips, TotalEquips, GiftInfo, MapGift,
         SurpriseGift)
};

struct ResMoneyCardPay : ResPayResult {
  int MoneyCardAmount = 0;
  FIELDS(ResMoneyCardPay, MoneyCardAmount)
};

// Shares its seven fields with ResPayResult but does not derive from it, and has no Status,
// MapGift or SurpriseGift. A change to the common fields has to be made in both.
struct ResFindOrder {
  int Type = 0;
  std::string OrderID, ProductID;
  int RechargeNum = 0;
  std::vector<Ptr<Equip>> GiveEquips, TotalEquips;
  Ptr<::game::GiftInfo> GiftInfo;
  FIELDS(ResFindOrder, Type, OrderID, ProductID, RechargeNum, GiveEquips, TotalEquips, GiftInfo)
};

struct ReqPayOrder {
  int UserID = 0, ChannelID = 0, Count = 0, Level = 0, Version = 0;
  FIELDS(ReqPayOrder, UserID, ChannelID, Count, Level, Version)
};

struct ResAiBeiOrder {
  std::string Transid, Sign;
  FIELDS(ResAiBeiOrder, Transid, Sign)
};

// All fields are text, RespCode and OrderAmount too, so they must be parsed before they are
// compared or added as numbers.
struct ResVivoOrder {
  std::string RespCode, RespMsg, SignMethod, Signature, AccessKey, OrderNumber, OrderAmount;
  FIELDS(ResVivoOrder, RespCode, RespMsg, SignMethod, Signature, AccessKey, OrderNumber, OrderAmount)
};

struct ResMCard {
  int State = 0;
  std::vector<Ptr<::game::Equip>> Equip;
  FIELDS(ResMCard, State, Equip)
};

// Cards are found by an integer key here, while ResMCard holds a plain list. There is no State to
// ask first.
struct ResMCard2 {
  Map<int, Ptr<MonthCardInfo>> MonthCards;
  FIELDS(ResMCard2, MonthCards)
};

}  // namespace game
