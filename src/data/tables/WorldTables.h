// Places, player levels, and the special rounds fought there.
#pragma once

#include "data/registry/DataText.h"

namespace game {

// The name alone is enough here, since zq_MapFishData holds only a Ptr to it; code that reads the
// fish needs the full type.
struct zq_FishData;

// One fish at one place.
struct zq_MapFishData {
  std::string m_strMapID, m_strFishID;
  float m_fFleeDistFactor = 0;
  int m_iRetryCashPrice = 0;
  float m_RDGM = 0;
  int m_iTypeGroup = 0;
  // Not a cell, and therefore in neither Row nor FIELDS. Until it is linked, only m_strFishID
  // tells which fish is meant.
  Ptr<zq_FishData> m_fishData;  // once all tables are in
  // Mixes numbered and named columns, and the order still decides: RD fills m_RDGM, and t4 and t5
  // are not read.
  static constexpr const char* Row = "t2 t3 t6 t7 RD TypeGroup";
  FIELDS(zq_MapFishData, m_strMapID, m_strFishID, m_fFleeDistFactor, m_iRetryCashPrice, m_RDGM, m_iTypeGroup)
};

// A place to fish, with what it takes to enter and cast there. Its fish are rows of another table,
// so m_fishes stays empty while this row is read.
struct zq_MapData {
  int m_iNO = 0;
  std::string m_strID;
  int m_iReqJewel = 0;
  std::string m_strFileName;
  int m_iRequireLv = 0, m_iRequiresCastingEnergy = 0;
  std::string m_strBossHandBookID, m_strMainHandBookID, m_strBossFishID, m_strPreOpenPlaceID, m_strWaterType;
  float m_fMinHP = 0, m_fMaxHP = 0;
  std::vector<Ptr<zq_MapFishData>> m_fishes;  // once all tables are in
  static constexpr const char* Row = "t1-t10 WaterType hpmin hpmax";
  FIELDS(zq_MapData, m_iNO, m_strID, m_iReqJewel, m_strFileName, m_iRequireLv, m_iRequiresCastingEnergy,
         m_strBossHandBookID, m_strMainHandBookID, m_strBossFishID, m_strPreOpenPlaceID, m_strWaterType, m_fMinHP,
         m_fMaxHP)
};

// One level of the player.
struct zq_NewPersionCSV {
  // Both are totals, not the amount for one level: with exp 100 and expnext 300, a player at 150
  // has done 50 of 200, a quarter of the level.
  int Lv = 0, exp = 0, expnext = 0;  // total experience at which it and the next level start
  float dmg = 0, rofi = 0, crl = 0, angerspeed = 0, angerdamage = 0, dragdamage = 0, angerpostion = 0, crlmultiple = 0;
  float takeupspeed = 0, takeupspeedratio = 0, dragtensionspeed = 0, line = 0;
  std::string skill1, skill2, skill3, skill4, skill5;
  std::string funcopen;  // the feature that opens here
  // These columns go by name, but the names still pair with FIELDS by position; func_open, for
  // one, fills funcopen.
  static constexpr const char* Row =
      "lv exp expnext dmg rofi crl angerspeed angerdamage dragdamage angerpostion crlmultiple takeupspeed "
      "takeupspeedratio dragtensionspeed line skill1-skill5 func_open";
  FIELDS(zq_NewPersionCSV, Lv, exp, expnext, dmg, rofi, crl, angerspeed, angerdamage, dragdamage, angerpostion,
         crlmultiple, takeupspeed, takeupspeedratio, dragtensionspeed, line, skill1, skill2, skill3, skill4, skill5,
         funcopen)
};

// What the automatic test player uses at a level, and how it fights.
struct zq_FightRobot {
  int ID = 0, Lv = 0, Map = 0;
  std::string FishID;
  int FishGrade = 0;
  std::string RodID;
  int RodLv = 0;
  std::string SrID;
  int SrLv = 0;
  std::string LineID, BaitID;
  int Times = 0;
  // Each bound of the tension is itself a span: the lower one lies between MinTentionMin and
  // MinTentionMax, the upper one between MaxTentionMin and MaxTentionMax.
  float MinTentionMin = 0, MinTentionMax = 0, MaxTentionMin = 0, MaxTentionMax = 0, MaxTentionMiss = 0;
  float AngerUse = 0, DragUse = 0;
  static constexpr const char* Row =
      "ID Lv Map FishID FishGrade RodID RodLv SrID SrLv LineID BaitID Times MinTentionMin MinTentionMax MaxTentionMin "
      "MaxTentionMax MaxTentionMiss AngerUse DragUse";
  FIELDS(zq_FightRobot, ID, Lv, Map, FishID, FishGrade, RodID, RodLv, SrID, SrLv, LineID, BaitID, Times, MinTentionMin,
         MinTentionMax, MaxTentionMin, MaxTentionMax, MaxTentionMiss, AngerUse, DragUse)
};

struct zq_ActHeroConfig {
  // The day serves as a key in zq_GameData, where the look-up by day throws when there is no row
  // for it, so a week needs all seven.
  std::string Week;  // "Sunday" to "Saturday"
  int Type = 0;      // the monsters of that day
  static constexpr const char* Row = "week type";
  FIELDS(zq_ActHeroConfig, Week, Type)
};

struct zq_ActHeroData {
  int ID = 0, MonsterIndex = 0, Difficulte = 0;
  std::string MonsterName;
  int MonsterGrade = 0, MapSeceneID = 0;
  std::string item1, item2, item3, item4, item5, item6;
  int Exp_Reward = 0, Gold_Reward = 0;
  // The six item cells as one list, in column order, for code that would otherwise name each
  // member.
  std::vector<std::string> ShowItemsList;
  static constexpr const char* Row = "t1-t14";
  // Keeps all six places, even for a cell that names no item, so entry 0 is always item1.
  // Assigning instead of appending means a second call does not lengthen the list.
  void Finish() { ShowItemsList = {item1, item2, item3, item4, item5, item6}; }
  FIELDS(zq_ActHeroData, ID, MonsterIndex, Difficulte, MonsterName, MonsterGrade, MapSeceneID, item1, item2, item3,
         item4, item5, item6, Exp_Reward, Gold_Reward)
};

struct zq_EquipChallengeData {
  int ID = 0, ChallengeType = 0, DifficultyType = 0, publicOpenID = 0;
  std::string FishID;
  int MapIndex = 0;
  std::string Item1ID, Item2ID;
  // That is t9 for the maximum and t10 for the minimum, whereas the second group has its minimum
  // in t14 and its maximum in t15. Putting both groups in the same order would swap the bounds of
  // one.
  int Group1MaxNum = 0, Group1MinNum = 0, Group1Pro = 0;  // this group names its maximum first
  std::string Item3ID, Item4ID;
  int Group2MinNum = 0, Group2MaxNum = 0, Group2Pro = 0, FishGrade = 0;
  static constexpr const char* Row = "t1-t17";
  FIELDS(zq_EquipChallengeData, ID, ChallengeType, DifficultyType, publicOpenID, FishID, MapIndex, Item1ID, Item2ID,
         Group1MaxNum, Group1MinNum, Group1Pro, Item3ID, Item4ID, Group2MinNum, Group2MaxNum, Group2Pro, FishGrade)
};

// One reward of a world boss, picked by several cells together: the fish with its level and grade,
// RewardGear and PeopleNum. Two pairs of item and count follow.
struct WBossRewardData {
  int ID = 0, FishLv = 0;
  std::string FishID;
  int Grade = 0, RewardGear = 0, PeopleNum = 0;
  std::string Item1;
  int Count1 = 0;
  std::string Item2;
  int Count2 = 0;
  static constexpr const char* Row = "t1-t10";
  FIELDS(WBossRewardData, ID, FishLv, FishID, Grade, RewardGear, PeopleNum, Item1, Count1, Item2, Count2)
};

struct WBShopData {
  std::string shopID;
  int shopType = 0, moneyType = 0;
  std::string itemID;
  int count = 0, price = 0, times = 0, lv = 0;
  // The row is read with gaps: price is t6, but times is t12 and lv t14.
  static constexpr const char* Row = "t1-t6 t12 t14";
  FIELDS(WBShopData, shopID, shopType, moneyType, itemID, count, price, times, lv)
};

}  // namespace game
