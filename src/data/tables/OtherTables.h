// Rows of tables that the game's own data text doesn't carry. A fix file may bring them; ReadRow reads them.
#pragma once

#include <array>

#include "data/registry/DataText.h"
#include "data/zq_PropType.h"
#include "engine/math.h"

namespace game {

// --- Rods and upgrades
struct RodData {
  // Laid out like the rows of zq_PropData_Rod up to t23, except that t4 is Class here and the star
  // there. This type doesn't derive from zq_PropData, so it can't stand in where one is wanted.
  int id = 0;
  std::string RodId;
  int Lv = 0, Class = 0;
  float RodLen = 0, DMG = 0;
  std::string Add1Name;
  float Add1Value = 0;
  std::string Add2Name;
  float Add2Value = 0;
  std::string Add3Name;
  float Add3Value = 0;
  std::string Add4Name;
  float Add4Value = 0;
  int UpWay = 0, NeedDebrisCnt = 0, NeedGordCnt = 0, NeedMaterialCnt = 0, GoldRepair = 0, MaxNaiJiu = 0, ShowOrder = 0;
  std::string Model, Icon;
  float rofi = 0, crl = 0, angerspeed = 0, angerdamage = 0, dragdamage = 0;
  // The same for all rows and not among FIELDS, so it is neither read nor written.
  zq_PropType m_ePropType = zq_PropType::PT_Rod;
  static constexpr const char* Row = "t1-t23 rofi crl angerspeed angerdamage dragdamage";
  FIELDS(RodData, id, RodId, Lv, Class, RodLen, DMG, Add1Name, Add1Value, Add2Name, Add2Value, Add3Name, Add3Value,
         Add4Name, Add4Value, UpWay, NeedDebrisCnt, NeedGordCnt, NeedMaterialCnt, GoldRepair, MaxNaiJiu, ShowOrder,
         Model, Icon, rofi, crl, angerspeed, angerdamage, dragdamage)
};

struct zq_ItemRodData {
  std::string m_strId;
  int m_nLv = 0;
  float m_fLen = 0;
  int m_nShopOrder = 0, m_nShowOrder = 0;
  std::string m_strModel, m_strIcon;
  int m_nGoldBuy = 0, m_nGoldSell = 0, m_nJewelBuy = 0, m_nStar = 0;
  float m_fDMG = 0;
  int m_nGoldRepair = 0, m_nMaxNaiJiu = 0;
  bool m_bRepairable = false;
  int m_nGoldUPG = 0, m_nCashUPG = 0;
  bool m_bLinkChest = false;
  // Starts at t3, which is the id; the run of eighteen ends with m_bLinkChest at t20, and t1 and
  // t2 aren't read.
  static constexpr const char* Row = "t3-t20";
  FIELDS(zq_ItemRodData, m_strId, m_nLv, m_fLen, m_nShopOrder, m_nShowOrder, m_strModel, m_strIcon, m_nGoldBuy,
         m_nGoldSell, m_nJewelBuy, m_nStar, m_fDMG, m_nGoldRepair, m_nMaxNaiJiu, m_bRepairable, m_nGoldUPG, m_nCashUPG,
         m_bLinkChest)
};

struct zq_UpgradeData {
  int m_nStage = 0;
  float m_fPlusDMG = 0, m_fPlusPrice = 0;
  static constexpr const char* Row = "t1-t3";
  FIELDS(zq_UpgradeData, m_nStage, m_fPlusDMG, m_fPlusPrice)
};

// --- Fish: how rare, where, and how they fight
struct zq_CreateFishRareData {
  // Counted from t0, so the number of a rare column is also its cell: m_fRare7 is t7.
  int m_iCurRatio = 0;
  float m_fRare1 = 0, m_fRare2 = 0, m_fRare3 = 0, m_fRare4 = 0, m_fRare5 = 0;
  float m_fRare6 = 0, m_fRare7 = 0, m_fRare8 = 0, m_fRare9 = 0;
  // The sum of the first five weights. With 10 in each of them and 5 in each of the other four,
  // this gives 50 and Weight() gives 70, so a draw up to this sum must walk the first five and no
  // more.
  float GameWeight() const { return m_fRare1 + m_fRare2 + m_fRare3 + m_fRare4 + m_fRare5; }
  // Builds on GameWeight(), so a change there changes this total too.
  float Weight() const { return GameWeight() + m_fRare6 + m_fRare7 + m_fRare8 + m_fRare9; }
  static constexpr const char* Row = "t0-t9";
  FIELDS(zq_CreateFishRareData, m_iCurRatio, m_fRare1, m_fRare2, m_fRare3, m_fRare4, m_fRare5, m_fRare6, m_fRare7,
         m_fRare8, m_fRare9)
};

struct zq_OddsFishID {
  int Idx = 0, MapIdx = 0;
  std::string ID;
  float B1 = 0, B2 = 0, B3 = 0;
  std::vector<float> arrB;  // the last one first
  static constexpr const char* Row = "Idx MapIdx ID B1-B3";
  // With B1 = 1, B2 = 2 and B3 = 3 the list is 3, 2, 1, so arrB[0] is B3. It is a copy made after
  // reading, and a later change to B1 doesn't reach it.
  void Finish() { arrB = {B3, B2, B1}; }
  FIELDS(zq_OddsFishID, Idx, MapIdx, ID, B1, B2, B3)
};

struct zq_OddsFishIDGrade {
  int Idx = 0, MapIdx = 0;
  std::string ID;
  // What sets this type apart from zq_OddsFishID: the odds are given for a grade of the fish. It
  // comes before B1 both here and in Row.
  int Grade = 0;
  float B1 = 0, B2 = 0, B3 = 0;
  std::vector<float> arrB;
  static constexpr const char* Row = "Idx MapIdx ID Grade B1-B3";
  // Turns the order round as zq_OddsFishID does, so the same index means the same column in both.
  void Finish() { arrB = {B3, B2, B1}; }
  FIELDS(zq_OddsFishIDGrade, Idx, MapIdx, ID, Grade, B1, B2, B3)
};

struct zq_NewFishCSV {
  int ID = 0;
  // Shares most names of columns with the fight values of zq_FishData but has no vsloosentension
  // and no vsdragdamage, so the two lists can't be swapped.
  float hp = 0, vsangerspeed = 0, defend = 0, rofi = 0, vscrl = 0, vscrlmultiple = 0, escape = 0, escaperatio = 0;
  float vsdragtension = 0, vsangerdamage = 0, vsangerpostion = 0, vigor = 0, jump1 = 0, jump2 = 0, state1 = 0,
        state2 = 0;
  std::string skill1, skill2, skill3, skill4, skill5;
  // The data is matched by name, so the spelling here has to stay as it is in the data;
  // skill1-skill5 is a run like the numbered cells.
  static constexpr const char* Row =
      "id hp vsangerspeed defend rofi vscrl vscrlmultiple escape escaperatio vsdragtension vsangerdamage "
      "vsangerpostion vigor jump1 jump2 state1 state2 skill1-skill5";
  FIELDS(zq_NewFishCSV, ID, hp, vsangerspeed, defend, rofi, vscrl, vscrlmultiple, escape, escaperatio, vsdragtension,
         vsangerdamage, vsangerpostion, vigor, jump1, jump2, state1, state2, skill1, skill2, skill3, skill4, skill5)
};

struct zq_BookSubGradeData {
  std::string m_strSubBookGradeID, m_strRewardID;
  int m_iRewardCount = 0;
  int m_iMainBookID = 0;  // stands in no column
  static constexpr const char* Row = "t1-t3";
  FIELDS(zq_BookSubGradeData, m_strSubBookGradeID, m_strRewardID, m_iRewardCount)
};

// --- Levels, water, what others do to a fish
struct zq_LevelData {
  // The cells t2 and t3 are two separate amounts of experience, the one to the next level first.
  // Both are ints, so swapping them would go unnoticed.
  int m_iLevel = 0, m_iNeedExpToNextLv = 0, m_iNeedExpToThisLv = 0;
  float m_fLvDamage = 0, m_fLvLineLength = 0;
  static constexpr const char* Row = "t1-t5";
  FIELDS(zq_LevelData, m_iLevel, m_iNeedExpToNextLv, m_iNeedExpToThisLv, m_fLvDamage, m_fLvLineLength)
};

struct zq_MapWaterData {
  int m_iIndex = 0, m_iTexNum = 0, m_iTotRowNum = 0, m_iTotColumnNum = 0, m_iAniFramePerSec = 0;
  float m_fTotTexSize = 0, m_fUnitTexSize = 0, m_fPadding = 0;
  static constexpr const char* Row = "t1-t8";
  FIELDS(zq_MapWaterData, m_iIndex, m_iTexNum, m_iTotRowNum, m_iTotColumnNum, m_iAniFramePerSec, m_fTotTexSize,
         m_fUnitTexSize, m_fPadding)
};

struct zq_NpcDmgRank {
  int m_iLv = 0;
  int m_iDmg1 = 0, m_iDmg2 = 0, m_iDmg3 = 0, m_iDmg4 = 0, m_iDmg5 = 0;
  int m_iTime1 = 0, m_iTime2 = 0, m_iTime3 = 0, m_iTime4 = 0, m_iTime5 = 0;
  // Each call draws one of the five.
  int m_iDMG() const { return Drawn({m_iDmg1, m_iDmg2, m_iDmg3, m_iDmg4, m_iDmg5}); }
  // Draws anew and apart from m_iDMG(), so a time may come from another place than the damage,
  // m_iDmg2 with m_iTime5 for example. A caller that needs a value twice has to keep it.
  int m_iTime() const { return Drawn({m_iTime1, m_iTime2, m_iTime3, m_iTime4, m_iTime5}); }
  // The level is t0; the damages are t1-t5 and the times t6-t10.
  static constexpr const char* Row = "t0-t10";
  FIELDS(zq_NpcDmgRank, m_iLv, m_iDmg1, m_iDmg2, m_iDmg3, m_iDmg4, m_iDmg5, m_iTime1, m_iTime2, m_iTime3, m_iTime4,
         m_iTime5)

 private:
  // The last one comes a hair less often.
  static int Drawn(const std::array<int, 5>& values) {
    // Whole division turns the draw into an index: 25317 / 10000 is 2, which gives the third
    // value. Even 49999 gives 4, so the index stays within the five.
    return values[static_cast<std::size_t>(Random::Range(0, 49999) / 10000)];
  }
};

struct zq_NpcDmgPARM {
  int m_iLevel = 0;
  float m_fFishLengthD = 0, m_fFishLengthAdd = 0, m_fWightAdd = 0, m_fHpD = 0;
  static constexpr const char* Row = "t1-t5";
  FIELDS(zq_NpcDmgPARM, m_iLevel, m_fFishLengthD, m_fFishLengthAdd, m_fWightAdd, m_fHpD)
};

// --- Awards, coupons and packs
struct zq_stPropInfo {
  // Finish() of the award fills this by position, as id, least number, greatest number and chance.
  // The last three are all ints, so a new order here would mix them up without an error.
  std::string m_propID;
  int m_propIDMinNum = 0, m_propIDMaxNum = 0, m_propIDProbability = 0;
};

struct zq_PropAwardData {
  std::string PropID;
  int PropProbability = 0;
  std::string m_desc;
  // The size is the number of prizes read, since Finish() loops over the whole array. It isn't
  // among FIELDS, so RowText writes an award without its prizes.
  std::array<zq_stPropInfo, 4> Propinfo;
  // t41 is the description. Finish() starts at t3 because t1 and t2 are taken here.
  static constexpr const char* Row = "t1 t2 t41";
  void Finish(DataRow row);
  FIELDS(zq_PropAwardData, PropID, PropProbability, m_desc)
};

struct zq_ItemCouponData {
  std::string m_strCouponType, m_strItemID;
  // The two bounds and m_fRatio come from t3, t4 and t5, in that order.
  int m_iMinCount = 0, m_iMaxCount = 0;
  float m_fRatio = 0;
  static constexpr const char* Row = "t1-t5";
  FIELDS(zq_ItemCouponData, m_strCouponType, m_strItemID, m_iMinCount, m_iMaxCount, m_fRatio)
};

// The gift packs of old, by level.
struct zq_GiftData {
  int GiftLevel = 0;
  std::string ItemRodId, ItemReelId, ItemKeyId;
  int ItemKeyCount = 0;
  std::string ItemGoldId;
  int ItemGoldCount = 0;
  std::string ItemLineId;
  int ItemLineCount = 0;
  std::string ItemLureId;
  int ItemLureCount = 0;
  int Price = 0, PriceRatio = 0;  // the full price, and the one to pay
  std::string SweetOneId;
  int SweetOneCount = 0;
  std::string SweetTwoId;
  int SweetTwoCount = 0;
  float RodDmg = 0, ReelDmg = 0;
  // t12-t14 and t17-t21 aren't read. t15 is Price, t16 PriceRatio, and t22-t25 are the two sweets
  // with their counts. t2_dmg and t3_dmg go with the rod in t2 and the reel in t3.
  static constexpr const char* Row = "t0 t2-t11 t15 t16 t22-t25 t2_dmg t3_dmg";
  FIELDS(zq_GiftData, GiftLevel, ItemRodId, ItemReelId, ItemKeyId, ItemKeyCount, ItemGoldId, ItemGoldCount, ItemLineId,
         ItemLineCount, ItemLureId, ItemLureCount, Price, PriceRatio, SweetOneId, SweetOneCount, SweetTwoId,
         SweetTwoCount, RodDmg, ReelDmg)
};

struct zq_DropData {
  std::string m_strDropId, m_strMapId;
  int m_iR = 0, m_iOrder = 0;
  static constexpr const char* Row = "t1-t4";
  FIELDS(zq_DropData, m_strDropId, m_strMapId, m_iR, m_iOrder)
};

// --- Quests and blocked players
struct zq_QuestDataPeck {
  int taskId = 0, taskProgress = 0;
  std::string taskMapId, taskRewardId1;
  int taskRewardCount1 = 0;
  std::string taskRewardId2;
  int taskRewardCount2 = 0;
  // taskProgress is the second field, so its far column t14 comes second here, before t2 for the
  // map. The rewards follow as id and count, t4 with t5 and t6 with t7.
  static constexpr const char* Row = "t1 t14 t2 t4-t7";
  FIELDS(zq_QuestDataPeck, taskId, taskProgress, taskMapId, taskRewardId1, taskRewardCount1, taskRewardId2,
         taskRewardCount2)
};

struct zq_TalkData {
  int m_iIndex = 0;
  std::string m_strType, m_strQuestID;
  // Numbers and not bools, so they can tell apart more than two cases; a missing cell reads as 0.
  int m_iAcceptOrComplete = 0, m_iCanAward = 0;
  std::string m_strNPCID, m_strDesc;
  static constexpr const char* Row = "t1-t7";
  FIELDS(zq_TalkData, m_iIndex, m_strType, m_strQuestID, m_iAcceptOrComplete, m_iCanAward, m_strNPCID, m_strDesc)
};

struct BlackPacketSigData {
  std::string m_strSigID;
  // One cell is still a row object with a member t1, not a bare text in the list.
  static constexpr const char* Row = "t1";
  FIELDS(BlackPacketSigData, m_strSigID)
};

struct BlackUserData {
  std::string m_strUserID;
  static constexpr const char* Row = "t1";
  FIELDS(BlackUserData, m_strUserID)
};

}  // namespace game
