// Boxes, shops, gift packs, products for money, and the ways to items.
#pragma once

#include "data/Equip.h"
#include "data/registry/DataText.h"

namespace game {

// One entry of a box, as held in zq_GachaData::m_listItem. The amount is a span from m_iMinCount
// to m_iMaxCount, not one fixed number.
struct zq_GachaItemData {
  std::string m_strBoxID, m_strItemID;
  int m_iMinCount = 0, m_iMaxCount = 0;
  float m_fRatio = 0;
  // Row names the cells in the order in which FIELDS lists the members, so t1 goes to m_strBoxID
  // and t5 to m_fRatio. A member added, dropped or moved in one list has to change in the other
  // too, or the cells after it land in the wrong members.
  static constexpr const char* Row = "t1-t5";
  FIELDS(zq_GachaItemData, m_strBoxID, m_strItemID, m_iMinCount, m_iMaxCount, m_fRatio)
};

struct zq_GachaData {
  std::string m_strID;
  int m_iType = 0;  // 1 king, 3 copper, 7 challenge; the store passes its chest kinds
  int m_iMinLevel = 0, m_iJewelPrice = 0, m_iJewelPriceTen = 0, m_iGoldPrice = 0, m_iGoldPriceTen = 0, m_iKeyPrice = 0;
  float m_fPcount = 0;
  std::string str_SimpleRate, str_TenRate;
  std::vector<int> list_SimpleRate, list_TenRate;  // six percentages each, or none
  // Has no column of its own, and Finish leaves it alone; the zq_GachaItemData rows have to be put
  // in separately.
  std::vector<Ptr<zq_GachaItemData>> m_listItem;
  // Column t10 is skipped: m_fPcount is t9, but str_SimpleRate is t11 and str_TenRate t12.
  static constexpr const char* Row = "t1-t9 t11 t12";
  void Finish();
  FIELDS(zq_GachaData, m_strID, m_iType, m_iMinLevel, m_iJewelPrice, m_iJewelPriceTen, m_iGoldPrice, m_iGoldPriceTen,
         m_iKeyPrice, m_fPcount, str_SimpleRate, str_TenRate)
};

struct MarketData {
  static constexpr int Always = 1, InEvent = 2;
  int ID = 0;
  int IsShow = 0;
  std::string EquipID;
  int CostCount = 0, CostTime = 0, DecomCount = 0;
  static constexpr const char* Row = "t1-t6";
  FIELDS(MarketData, ID, IsShow, EquipID, CostCount, CostTime, DecomCount)
};

// Up to four things to pay and four to receive, each a pair of id and count in the row, which
// Finish gathers into two lists.
struct ActShopData {
  int Idx = 0, ActType = 0;
  std::string MType1;
  int MCout1 = 0;
  std::string MType2;
  int MCout2 = 0;
  std::string MType3;
  int MCout3 = 0;
  std::string MType4;
  int MCout4 = 0;
  std::string RItem1;
  int RCout1 = 0;
  std::string RItem2;
  int RCout2 = 0;
  std::string RItem3;
  int RCout3 = 0;
  std::string RItem4;
  int RCout4 = 0;
  std::string GiftIcon;
  // The times of RItem1 to RItem4, in columns of their own at the end of the row. Things to pay
  // have none.
  int RTm1 = 0, RTm2 = 0, RTm3 = 0, RTm4 = 0;
  // Pairs whose id is "Empty" are left out, so a place in these lists is not the number of a
  // column: with MType1 "Empty", MType2 becomes entry 0.
  std::vector<zq_QuestItem> m_arrMoneyItem, m_arrRewardItem;
  static constexpr const char* Row = "t1-t19 Tm1-Tm4";
  void Finish();
  FIELDS(ActShopData, Idx, ActType, MType1, MCout1, MType2, MCout2, MType3, MCout3, MType4, MCout4, RItem1, RCout1,
         RItem2, RCout2, RItem3, RCout3, RItem4, RCout4, GiftIcon, RTm1, RTm2, RTm3, RTm4)
};

struct zq_LimitTheShop {
  std::string m_strGroup;
  int m_iLevel = 0;
  std::string m_strItemIdx;
  int m_iUpGradeLev = 0;
  std::string m_strAttrBute1, m_strAttrBute2, m_strAttrBute3, m_strAttrBute4, m_strAttrBute5;
  int m_iItemCnt = 0, m_iItemType = 0, m_iItemPrice = 0;
  float m_fWeight = 0;
  bool GetIsCash() const { return m_iItemType == 1; }
  // The table holds the weight in hundredths: a cell of 250 gives 2.5.
  float GetWeigth() const { return m_fWeight / 100; }
  static constexpr const char* Row = "t1-t13";
  FIELDS(zq_LimitTheShop, m_strGroup, m_iLevel, m_strItemIdx, m_iUpGradeLev, m_strAttrBute1, m_strAttrBute2,
         m_strAttrBute3, m_strAttrBute4, m_strAttrBute5, m_iItemCnt, m_iItemType, m_iItemPrice, m_fWeight)
};

struct zq_PresentData {
  std::string m_MapId, m_RewardId;
  float m_BossRatioOriginal = 0, m_BossRatioAddition = 0;
  static constexpr const char* Row = "t1-t4";
  FIELDS(zq_PresentData, m_MapId, m_RewardId, m_BossRatioOriginal, m_BossRatioAddition)
};

// By which ways an item can be had.
struct zq_GetRoadData {
  int Index = 0;
  std::string EquipID;
  int Road01 = 0, Road02 = 0, Road03 = 0, Road04 = 0, Road05 = 0, Road06 = 0, Road07 = 0, Road08 = 0, Road09 = 0;
  std::vector<int> ListRoad;  // those that are none
  static constexpr const char* Row = "t1-t11";
  // Packs the roads that are not 0 into ListRoad in column order: 2, 0, 5 and then zeros become 2,
  // 5.
  void Finish();
  FIELDS(zq_GetRoadData, Index, EquipID, Road01, Road02, Road03, Road04, Road05, Road06, Road07, Road08, Road09)
};

// One step of enlarging the bag, from m_iBeforeBagSize to m_iAfterBagSize, with a price in gold
// and one in cash. The id is text here, while zq_GameData keeps these rows under an int key.
struct zq_InvenExtendData {
  std::string m_strID;
  int m_iBeforeBagSize = 0, m_iAfterBagSize = 0, m_iGoldPrice = 0, m_iCashPrice = 0;
  static constexpr const char* Row = "t1-t5";
  FIELDS(zq_InvenExtendData, m_strID, m_iBeforeBagSize, m_iAfterBagSize, m_iGoldPrice, m_iCashPrice)
};

// A gift pack of up to eight items for a range of levels.
struct zq_GiftData1 {
  struct Item {
    std::string Id;
    int Count = 0, EnhancedLv = 0, RewardType = 0;
    FIELDS(Item, Id, Count, EnhancedLv, RewardType)
  };
  // Tied to the layout of the row: Finish reads t12 to t35 as eight triples and t36 to t43 as
  // eight reward types. Another maximum would shift what those columns mean.
  static constexpr int GIFT_ITEM_MAX = 8;
  std::string GiftId;
  int Group = 0;  // 0: none
  std::string IconIndex;
  int GiftUI = 0, LvMin = 0, LvMax = 0, PriceType = 0, OriginalPrice = 0, CurrentPrice = 0;
  std::vector<Item> items;
  // By the levels that see it: below 0 when this one stands before the other.
  int CompareTo(const zq_GiftData1& other) const {
    // The lower LvMin comes first, and LvMax decides only between equals: 10-15 against 10-20
    // gives -5, 10-15 against 5-50 gives 5. Packs with the same range give 0, so their order is
    // left to the sort.
    return LvMin == other.LvMin ? LvMax - other.LvMax : LvMin - other.LvMin;
  }
  // Columns t2 and t4 are skipped, and the items are not named here because Finish fetches their
  // cells itself.
  static constexpr const char* Row = "t1 t3 t5-t11";
  void Finish(DataRow row);
  FIELDS(zq_GiftData1, GiftId, Group, IconIndex, GiftUI, LvMin, LvMax, PriceType, OriginalPrice, CurrentPrice)
};

struct zq_ShowGiftData {
  int SceneIndex = 0, GiftMax = 0;
  // Stays text in this record; whoever shows the shelf has to split it at the underscores and keep
  // the order.
  std::string GroupQueue;  // "3_1_2"
  static constexpr const char* Row = "t1-t3";
  FIELDS(zq_ShowGiftData, SceneIndex, GiftMax, GroupQueue)
};

struct zq_PayData {
  int m_iType = 0;  // 0 online, 1 carrier billing, 2 the other store
  int m_iIdx = 0;
  std::string m_strId;
  float m_iRMB = 0;
  int m_iJewel = 0, m_iOrginalJewel = 0;
  bool m_bHot = false;
  // Counts from t0, unlike the other tables here, so m_iIdx is t1 and m_bHot t6.
  static constexpr const char* Row = "t0-t6";
  FIELDS(zq_PayData, m_iType, m_iIdx, m_strId, m_iRMB, m_iJewel, m_iOrginalJewel, m_bHot)
};

// A card has two prices, each with a product id of its own: RMB goes with ProductId, RMBSale with
// ProductSaleId.
struct MonthCardData {
  int Id = 0, Day = 0;
  std::string Item1;
  int Num1 = 0;
  std::string Item2;
  int Num2 = 0, RMB = 0, Jewel = 0;
  std::string ProductId;
  int RMBSale = 0;
  std::string ProductSaleId;
  static constexpr const char* Row = "t1-t11";
  FIELDS(MonthCardData, Id, Day, Item1, Num1, Item2, Num2, RMB, Jewel, ProductId, RMBSale, ProductSaleId)
};

// An offer that shows, can be taken and closes under conditions.
struct zq_RewardsData {
  std::string m_ID, m_DisplayCon;
  int m_DisConTar = 0;
  std::string m_ReceiveCon;
  int m_ReceiveConTar = 0;
  std::string m_Item1;
  int m_ItemNum1 = 0;
  std::string m_Item2;
  int m_ItemNum2 = 0;
  std::string m_Item3;
  int m_ItemNum3 = 0;
  std::string m_Item4;
  int m_ItemNum4 = 0;
  std::string m_CloseCon, m_CloseConTar;
  int m_OldPrice = 0;
  std::string m_OldPriceTy;
  int m_NowPrice = 0;
  std::string m_NowPriceTy;
  // FIELDS has to keep this order, which puts t21 into m_IT2 and t22 into m_IT1; sorting the two
  // by number would swap the times of the items.
  int m_ReceiveConTar1 = 0, m_IT2 = 0, m_IT1 = 0;  // the second item's time comes first
  std::vector<zq_QuestItem> m_arrItem;
  // The condition cells split into their parts by Finish; a cell of "Empty" gives an empty list.
  std::vector<std::string> m_DisplayCons, m_ReceiveCons, m_CloseCons, m_CloseConTars;
  static constexpr const char* Row = "t1-t22";
  void Finish();
  FIELDS(zq_RewardsData, m_ID, m_DisplayCon, m_DisConTar, m_ReceiveCon, m_ReceiveConTar, m_Item1, m_ItemNum1, m_Item2,
         m_ItemNum2, m_Item3, m_ItemNum3, m_Item4, m_ItemNum4, m_CloseCon, m_CloseConTar, m_OldPrice, m_OldPriceTy,
         m_NowPrice, m_NowPriceTy, m_ReceiveConTar1, m_IT2, m_IT1)
};

}  // namespace game
