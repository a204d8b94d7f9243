// Rods, reels, lines, lures and other goods, with their skins, effects, trials, options and debris.
#pragma once

#include "data/registry/DataText.h"
#include "data/zq_PropType.h"

namespace game {

// The base of every equipment row. Rods and reels have one row for each level; the one with `UpWay` 0 stands for the
// item itself.
struct zq_PropData {
  float m_fDMG = 0;
  int m_nStar = 0;
  // The levels of one rod or reel share this text, so it takes Lv as well to pick out one of their
  // rows.
  std::string m_strID;
  int id = 0;
  int Lv = 0;
  // These eight fields alternate name and value, which lets one run of columns fill them: in
  // t7-t14, t7 is Add1Name, t8 is Add1Value and t14 is Add4Value.
  std::string Add1Name;
  float Add1Value = 0;
  std::string Add2Name;
  float Add2Value = 0;
  std::string Add3Name;
  float Add3Value = 0;
  std::string Add4Name;
  float Add4Value = 0;
  int UpWay = 0;
  std::string NeedDebriName;
  int NeedDebrisCnt = 0, NeedGordCnt = 0, NeedMaterialName = 0, NeedMaterialCnt = 0;
  int m_nGoldRepair = 0, m_nMaxNaiJiu = 0, ShowOrder = 0;
  std::string m_strModel, m_strIcon;
  float rofi = 0, crl = 0, angerspeed = 0, angerdamage = 0, dragdamage = 0, circlespeed = 0;
  std::string m_strWaterType;
  float m_fMate = 0, m_fMisMate = 0;
  std::string m_StringDataWater, m_strTensionType;
  float m_fDragTensionSpeed = 0, m_fPutTensionSpeed = 0, m_fTakeUpSpeedRatio = 0;
  // Filled from no column: a Finish() sets it once the cells are in, and where none does it stays
  // PT_Default.
  zq_PropType m_ePropType = zq_PropType::PT_Default;
  std::string m_couponJewel;

  // Lets a rod or a lure be deleted through a pointer to zq_PropData with its own members
  // destroyed too.
  virtual ~zq_PropData() = default;
  // The order here is part of how rows are read. A run such as t7-t14 fills fields as they follow
  // one another, so a field put into the middle of a run shifts the cells of those behind it.
  FIELDS(zq_PropData, m_fDMG, m_nStar, m_strID, id, Lv, Add1Name, Add1Value, Add2Name, Add2Value, Add3Name, Add3Value,
         Add4Name, Add4Value, UpWay, NeedDebriName, NeedDebrisCnt, NeedGordCnt, NeedMaterialName, NeedMaterialCnt,
         m_nGoldRepair, m_nMaxNaiJiu, ShowOrder, m_strModel, m_strIcon, rofi, crl, angerspeed, angerdamage, dragdamage,
         circlespeed, m_strWaterType, m_fMate, m_fMisMate, m_StringDataWater, m_strTensionType, m_fDragTensionSpeed,
         m_fPutTensionSpeed, m_fTakeUpSpeedRatio, m_ePropType, m_couponJewel)
};

// What rod and reel rows have in common; t5 is left out because rods alone read it, as their
// length. The blank at the end counts: the literals are joined as they stand, and without it "t32"
// would run into the first word of the next piece.
#define LEVEL_ROW                                                                                                      \
  "id=t1 m_strID=t2 Lv=t3 m_nStar=t4 m_fDMG=t6 Add1Name=t7-t14 UpWay=t15 NeedDebrisCnt=t16 NeedGordCnt=t17 "           \
  "NeedMaterialCnt=t18 m_nGoldRepair=t19 m_nMaxNaiJiu=t20 ShowOrder=t21 m_strModel=t22 m_strIcon=t23 "                 \
  "NeedDebriName=t24 NeedMaterialName=t25 rofi=rofi crl=crl angerspeed=angerspeed angerdamage=angerdamage "            \
  "dragdamage=dragdamage circlespeed=circlespeed m_fTakeUpSpeedRatio=takeupspeedratio m_strWaterType=t26 m_fMate=t27 " \
  "m_fMisMate=t28 m_StringDataWater=t29 m_fDragTensionSpeed=t30 m_fPutTensionSpeed=t31 m_strTensionType=t32 "

struct zq_PropData_Rod : zq_PropData {
  float m_fLen = 0, m_fCrlmultiple = 0;
  float DMGMin = 0, DMGMax = 0, CtrmultipleMin = 0, CtrmultipleMax = 0;
  float AngerspeedMin = 0, AngerspeedMax = 0, AngerdamageMin = 0, AngerdamageMax = 0;
  int StrengthValue = 0, SellPrice = 0;
  // Naming m_fLen moves on to the rod's own fields, and the columns after it follow from there:
  // crlmultiple fills m_fCrlmultiple, t33 DMGMin, t34 DMGMax, and so on to t41 StrengthValue and
  // t42 SellPrice.
  static constexpr const char* Row = LEVEL_ROW "m_fLen=t5 crlmultiple t33-t42";
  void Finish() { m_ePropType = zq_PropType::PT_Rod; }
  FIELDS(zq_PropData_Rod, m_fLen, m_fCrlmultiple, DMGMin, DMGMax, CtrmultipleMin, CtrmultipleMax, AngerspeedMin,
         AngerspeedMax, AngerdamageMin, AngerdamageMax, StrengthValue, SellPrice)
};

struct zq_PropData_Reel : zq_PropData {
  // Not the same as m_fTakeUpSpeedRatio of the base: this one comes from the column takeupspeed,
  // the other from takeupspeedratio.
  float takeUpSpeed = 0;
  float RofiMin = 0, RofiMax = 0, CrlMin = 0, CrlMax = 0;
  float DragdamageMin = 0, DragdamageMax = 0, TakeupspeedMin = 0, TakeupspeedMax = 0;
  int StrengthValue = 0, SellPrice = 0;
  // The cells t33-t42 mean other things than in a rod's row: t33 is RofiMin here and DMGMin there.
  // Only the last two agree, StrengthValue and SellPrice.
  static constexpr const char* Row = LEVEL_ROW "takeUpSpeed=takeupspeed t33-t42";
  void Finish() { m_ePropType = zq_PropType::PT_Reel; }
  FIELDS(zq_PropData_Reel, takeUpSpeed, RofiMin, RofiMax, CrlMin, CrlMax, DragdamageMin, DragdamageMax, TakeupspeedMin,
         TakeupspeedMax, StrengthValue, SellPrice)
};
#undef LEVEL_ROW

struct zq_PropData_Line : zq_PropData {
  float m_fLen = 0, m_fLineTension = 0;
  // The level of a line goes to m_nLv. The base's Lv has no column in this Row and stays 0, so
  // code that holds a line as zq_PropData can't take the level from Lv.
  int m_nCashBuy = 0, m_nGoldBuy = 0, m_nCnt = 0, m_nShowOrder = 0, m_nLv = 0, m_nLineColor = 0, m_nOpenChestLv = 0;
  int m_nPriority = 0, m_nGoldSell = 0, m_nShopOrder = 0;
  float m_nLenMin = 0, m_nLenMax = 0;
  // The columns look shuffled because they follow the fields, not the table: after m_fLen=t6 come
  // t5 for m_fLineTension, t13 for m_nCashBuy and t11 for m_nGoldBuy, down to t19 for m_nLenMax.
  static constexpr const char* Row =
      "m_strID=t2 m_strModel=t9 m_strIcon=t10 m_nStar=t15 m_fLen=t6 t5 t13 t11 t4 t8 t3 t14 t17 t16 t12 t7 t18 t19";
  void Finish() { m_ePropType = zq_PropType::PT_Line; }
  FIELDS(zq_PropData_Line, m_fLen, m_fLineTension, m_nCashBuy, m_nGoldBuy, m_nCnt, m_nShowOrder, m_nLv, m_nLineColor,
         m_nOpenChestLv, m_nPriority, m_nGoldSell, m_nShopOrder, m_nLenMin, m_nLenMax)
};

struct zq_PropData_Lure : zq_PropData {
  // The size for 100 is declared before 25, 50 and 75, so Row gives t15 first and then t12, t13
  // and t14.
  float m_fFishRareAdd = 0, m_fFishSize100 = 0, m_fFishSize25 = 0, m_fFishSize50 = 0, m_fFishSize75 = 0;
  float m_fFishWeightAdd = 0;
  int m_nLureType = 0, m_nJewelBuy = 0, m_nGoldBuy = 0, m_nCnt = 0, m_nShowOrder = 0, m_nLv = 0, m_nNO = 0;
  int m_nOpenChestLv = 0, m_nRare = 0, m_nGoldSell = 0, m_nShopOrder = 0, m_iDelicious = 0;
  float m_nShowRare = 0, m_nShowWeight = 0;
  std::string m_strMap;
  int Rare1 = 0, Rare2 = 0, Rare3 = 0, Rare4 = 0, Rare5 = 0;
  int Weight1 = 0, Weight2 = 0, Weight3 = 0, Weight4 = 0, Weight5 = 0;
  float m_nRareMin = 0, m_nRareMax = 0, m_nWeightMin = 0, m_nWeightMax = 0;
  // The closing run t31-t44 fills fourteen fields: t31-t35 are Rare1 to Rare5, t36-t40 are Weight1
  // to Weight5, and t41-t44 are the two pairs of least and greatest.
  static constexpr const char* Row =
      "m_strID=t2 m_strModel=t7 m_strIcon=t8 m_nStar=t16 m_fFishRareAdd=t17 t15 t12 t13 t14 t18 m_nLureType=t21 t11 t9 "
      "t4 t6 t3 t1 t22 t19 t10 t5 t23 t24 t25 t20 t31-t44";
  void Finish() { m_ePropType = zq_PropType::PT_Lure; }
  FIELDS(zq_PropData_Lure, m_fFishRareAdd, m_fFishSize100, m_fFishSize25, m_fFishSize50, m_fFishSize75,
         m_fFishWeightAdd, m_nLureType, m_nJewelBuy, m_nGoldBuy, m_nCnt, m_nShowOrder, m_nLv, m_nNO, m_nOpenChestLv,
         m_nRare, m_nGoldSell, m_nShopOrder, m_iDelicious, m_nShowRare, m_nShowWeight, m_strMap, Rare1, Rare2, Rare3,
         Rare4, Rare5, Weight1, Weight2, Weight3, Weight4, Weight5, m_nRareMin, m_nRareMax, m_nWeightMin, m_nWeightMax)
};

struct zq_PropData_ETC : zq_PropData {
  // No column of this Row fills it, so it is 0 after reading.
  float takeUpSpeed = 0;
  static constexpr const char* Row = "id=t1 m_strID=t2 Lv=t3 m_strModel=t7 m_strIcon=t8 m_couponJewel=t10 m_nStar=t11";
  void Finish() { m_ePropType = zq_PropType::PT_ETC; }
  FIELDS(zq_PropData_ETC, takeUpSpeed)
};

// Looks of a rod or reel (`m_strID`) that add to its values; whole numbers except the speed.
struct EquipLookData : zq_PropData {
  float CrlMultiple = 0, takeUpSpeed = 0;
  // Skins and effects inherit this, and ReadRow finds it in them as if it were their own. A
  // Finish() added to one of them would hide it and would have to call it.
  void Finish();
  FIELDS(EquipLookData, CrlMultiple, takeUpSpeed)
};
// Leaves out t3, which each kind of look reads as its own id; in the rows of rods and reels the
// same cell is the level. The blank at the end keeps the joined pieces apart.
#define LOOK_ROW                                                                                                  \
  "id=t1 m_strID=t2 m_nStar=t4 m_strModel=t22 m_strIcon=t23 m_fDMG=t6 circlespeed=circlespeed rofi=rofi crl=crl " \
  "angerspeed=angerspeed angerdamage=angerdamage dragdamage=dragdamage CrlMultiple=crlmultiple "                  \
  "takeUpSpeed=takeupspeed "
struct EquipSkinData : EquipLookData {
  std::string SkinId;
  static constexpr const char* Row = LOOK_ROW "SkinId=t3";
  FIELDS(EquipSkinData, SkinId)
};
struct EquipEffectData : EquipLookData {
  std::string EffectId;
  static constexpr const char* Row = LOOK_ROW "EffectId=t3";
  FIELDS(EquipEffectData, EffectId)
};
#undef LOOK_ROW

struct EquipTrialData : zq_PropData {
  int Index = 0;
  std::string ItemID, TrialID;  // the lent equipment, and the trial item itself
  // Index is named so that the run starts at this struct's fields and not among those of the base:
  // t1 is Index, t2 ItemID, t3 TrialID. The base's m_strID stays empty.
  static constexpr const char* Row = "Index=t1-t3";
  FIELDS(EquipTrialData, Index, ItemID, TrialID)
};

struct zq_RodOptionData {
  std::string ID;
  float LV1 = 0, LV2 = 0, LV3 = 0, LV4 = 0, LV5 = 0;
  // A second copy of the five values, found by name. It isn't among FIELDS, so RowText doesn't
  // write it, and a later change to LV1 doesn't reach it.
  Map<std::string, float> listLV;
  static constexpr const char* Row = "id lv1-lv5";
  // The keys are in capitals although the columns are lv1 to lv5.
  void Finish() { listLV = {{"LV1", LV1}, {"LV2", LV2}, {"LV3", LV3}, {"LV4", LV4}, {"LV5", LV5}}; }
  FIELDS(zq_RodOptionData, ID, LV1, LV2, LV3, LV4, LV5)
};

struct zq_DebrisData : zq_PropData {
  std::string m_strDebrisId, m_strEqpId;
  int m_iNeedCnt = 0, m_iLevel = 0;
  int m_iType = 0;  // 1 of a rod, 2 of a reel
  int m_iSaleCnt = 0;
  std::string m_strPath, m_strPashGacha;
  // The run covers this struct's eight fields and nothing of the base, so a piece of debris is
  // known by m_strDebrisId while m_strID stays empty.
  static constexpr const char* Row = "m_strDebrisId=t1-t8";
  FIELDS(zq_DebrisData, m_strDebrisId, m_strEqpId, m_iNeedCnt, m_iLevel, m_iType, m_iSaleCnt, m_strPath, m_strPashGacha)
};

}  // namespace game
