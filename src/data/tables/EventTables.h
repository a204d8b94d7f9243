// Quests, achievements, sign-in calendars, wheels, festivals and the season pass.
#pragma once

#include "data/Equip.h"
#include "data/registry/DataText.h"

namespace game {

struct zq_QuestData {
  std::string m_strID;
  int m_iRewardExp = 0, m_iRewardGold = 0, m_iRewardJewel = 0;
  std::string m_strRewardItem1;
  int m_strRewardItemCont1 = 0;
  std::string m_strRewardItem2;
  int m_strRewardItemCont2 = 0;
  std::string m_strNPCId;
  int m_iMap = 0, m_iCategory = 0;
  std::string m_strPerformCondition;
  float m_iPerformTarget = 0, m_iPerformParam = 0;
  int m_iCompleteByCash = 0;
  std::string m_strNextQuestID;  // "Empty" after the last
  std::string m_strEvent;
  int m_iStyle = 0, m_iStory = 0, m_Item1Time = 0, m_Item2Time = 0;
  // Not among FIELDS, so no column fills it and RowText leaves it out; the rewards as read stand
  // in the single fields above.
  std::vector<zq_QuestItem> m_arrQuestItem;
  // The gaps are columns that aren't read. t4-t17 run from m_iRewardExp to m_iCompleteByCash, t19
  // is m_strNextQuestID, and t26-t30 run from m_strEvent to m_Item2Time.
  static constexpr const char* Row = "t1 t4-t17 t19 t26-t30";
  void Finish();
  FIELDS(zq_QuestData, m_strID, m_iRewardExp, m_iRewardGold, m_iRewardJewel, m_strRewardItem1, m_strRewardItemCont1,
         m_strRewardItem2, m_strRewardItemCont2, m_strNPCId, m_iMap, m_iCategory, m_strPerformCondition,
         m_iPerformTarget, m_iPerformParam, m_iCompleteByCash, m_strNextQuestID, m_strEvent, m_iStyle, m_iStory,
         m_Item1Time, m_Item2Time)
};

struct zq_DailyQuestData {
  std::string m_strID, m_strR1;
  int m_iRC1 = 0;
  std::string m_strR2;
  int m_iRC2 = 0, m_iQGrade = 0, m_iMap = 0, m_iCategory = 0;
  std::string m_strCondition;
  int m_iTarget = 0, m_iParam = 0;
  // The grade has a column with a name of its own, set between the runs because m_iQGrade stands
  // between m_iRC2 (t5) and m_iMap (t12).
  static constexpr const char* Row = "t1-t5 qGrade t12-t16";
  FIELDS(zq_DailyQuestData, m_strID, m_strR1, m_iRC1, m_strR2, m_iRC2, m_iQGrade, m_iMap, m_iCategory, m_strCondition,
         m_iTarget, m_iParam)
};

struct zq_DailyQuestResetData {
  std::string m_strID;
  int m_iLevel = 0;
  std::string m_strItemID;
  int m_iCount = 0;
  static constexpr const char* Row = "t1-t4";
  FIELDS(zq_DailyQuestResetData, m_strID, m_iLevel, m_strItemID, m_iCount)
};

struct zq_AchvData {
  std::string m_strCjId, m_strKind, m_strCondition, m_strGoalPara;
  float m_nGoalNum = 0;
  std::string m_strRewardId;
  int m_nRewardNum = 0, m_nCupType = 0, m_nIntegral = 0, m_iTitleShow = 0, m_iDescShow = 0;
  // The columns of this table begin with c, not t: c5 is m_nGoalNum and c6 m_strRewardId.
  static constexpr const char* Row = "c1-c11";
  FIELDS(zq_AchvData, m_strCjId, m_strKind, m_strCondition, m_strGoalPara, m_nGoalNum, m_strRewardId, m_nRewardNum,
         m_nCupType, m_nIntegral, m_iTitleShow, m_iDescShow)
};

struct LivenessData {
  int ID = 0, LiveType = 0, TypeNum = 0, OnceAdd = 0;
  // t3 and t4 aren't read, so t5 lands in TypeNum and t6 in OnceAdd.
  static constexpr const char* Row = "t1 t2 t5 t6";
  FIELDS(LivenessData, ID, LiveType, TypeNum, OnceAdd)
};

struct LivenessRewardsData {
  int ID = 0, LiveNum = 0;
  std::string Item1ID;
  int Item1Num = 0;
  std::string Item2ID;
  int Item2Num = 0;
  std::string Item3ID;
  int Item3Num = 0;
  int Type = 0;  // 1 a day, 2 a week
  // Left out of FIELDS like the quest's list of items: reading the cells doesn't touch it and
  // RowText doesn't write it.
  std::vector<zq_QuestItem> ItemList;
  static constexpr const char* Row = "t1-t9";
  void Finish();
  FIELDS(LivenessRewardsData, ID, LiveNum, Item1ID, Item1Num, Item2ID, Item2Num, Item3ID, Item3Num, Type)
};

struct SevenDaysSignData {
  int ID = 0, Show = 0;
  std::string Item1;
  int Item1Cnt = 0;
  std::string Item2;
  int Item2Cnt = 0;
  static constexpr const char* Row = "id show item1 num1 item2 num2";
  FIELDS(SevenDaysSignData, ID, Show, Item1, Item1Cnt, Item2, Item2Cnt)
};

// SignConfigTable casts the number of a cell to this type, so the order of the names must agree
// with the numbers in the data, and a new name belongs at the end. The underscore keeps the first
// name clear of the macro NULL.
ENUM(SignNewType, NULL_, AllowAddSign, NotAllowAddSign, ContinuousSign, MonthCard)

struct SignConfigTable {
  int Id = 0, Type = 0;
  std::string StartTime, EndTime;
  int OpenDays = 0, DelayDays = 0;
  // The typed form of Type. It isn't among FIELDS, so RowText writes Type, and a change made here
  // alone is lost in the text.
  SignNewType signType = SignNewType::NULL_;
  static constexpr const char* Row = "t1-t6";
  // Has to run after the cells are read, since before that Type is 0. The cast checks no range: a
  // number without a name passes through and equals none of the names.
  void Finish() { signType = static_cast<SignNewType>(Type); }
  FIELDS(SignConfigTable, Id, Type, StartTime, EndTime, OpenDays, DelayDays)
};

struct SignRewardsData {
  int Id = 0, SignId = 0, Days = 0;
  std::string Item;
  int Num = 0, Cost = 0;
  static constexpr const char* Row = "t1-t6";
  FIELDS(SignRewardsData, Id, SignId, Days, Item, Num, Cost)
};

struct zq_SignJewelData {
  // The count comes before the item here, unlike in the other rewards: t3 is m_ItemCount and t4 is
  // m_ItemID.
  int m_id = 0, m_iDay = 0, m_ItemCount = 0;
  std::string m_ItemID;
  int m_ItemTime = 0;
  static constexpr const char* Row = "t1-t5";
  FIELDS(zq_SignJewelData, m_id, m_iDay, m_ItemCount, m_ItemID, m_ItemTime)
};

struct zq_SignData {
  std::string m_RewardId;
  int m_RewardCount = 0;
  std::string date;  // four letters, then the day
  int m_Level = 0, m_iDay = 0;
  static constexpr const char* Row = "t1-t5";
  // ReadRow calls this after t1-t5 are in, so date and the m_iDay from t5 are both filled when it
  // starts.
  void Finish();
  FIELDS(zq_SignData, m_RewardId, m_RewardCount, date, m_Level, m_iDay)
};

struct zq_FortuneWheelData {
  int m_index = 0;
  std::string m_spriteId;
  int m_probability = 0, m_count = 0, m_type = 0, m_timer = 0;
  // Skips t3, so t4 is m_probability, t5 m_count and t6 m_type; m_timer comes from the column Tm1.
  static constexpr const char* Row = "t1 t2 t4-t6 Tm1";
  FIELDS(zq_FortuneWheelData, m_index, m_spriteId, m_probability, m_count, m_type, m_timer)
};

struct zq_XinChunData {
  std::string XC_id, XC_des;
  int XC_rewardCount = 0, XC_DemandCount = 0;
  static constexpr const char* Row = "t1-t4";
  FIELDS(zq_XinChunData, XC_id, XC_des, XC_rewardCount, XC_DemandCount)
};

struct zq_RedPackData {
  std::string RP_date;
  int RP_ConsumeCount = 0;
  std::string RP_Des;
  int RP_CoinCount = 0, RP_JewelCount = 0, RP_FireworkCount = 0;
  static constexpr const char* Row = "t1-t6";
  FIELDS(zq_RedPackData, RP_date, RP_ConsumeCount, RP_Des, RP_CoinCount, RP_JewelCount, RP_FireworkCount)
};

struct SeasonTheoryRewardData {
  // The three items take three cells apiece in the order id, time, number: t5-t7, t8-t10 and
  // t11-t13. Their special marks come together at the end, in t14-t16.
  int ID = 0, Season = 0, Lv = 0, Exp = 0;
  std::string ItemID1;
  int ItemTime1 = 0, ItemNum1 = 0;
  std::string ItemID2;
  int ItemTime2 = 0, ItemNum2 = 0;
  std::string ItemID3;
  int ItemTime3 = 0, ItemNum3 = 0;
  int Item1Special = 0, Item2Special = 0, Item3Special = 0;
  static constexpr const char* Row = "t1-t16";
  FIELDS(SeasonTheoryRewardData, ID, Season, Lv, Exp, ItemID1, ItemTime1, ItemNum1, ItemID2, ItemTime2, ItemNum2,
         ItemID3, ItemTime3, ItemNum3, Item1Special, Item2Special, Item3Special)
};

struct SeasonTheoryQuestData {
  std::string ID;
  int Season = 0, Open = 0, Exp = 0, MapIdx = 0, Type = 0;
  std::string PC;
  float PT = 0, PP = 0;
  // t12-t16 hold the same kind of cells as in a daily quest: the map, the type, the condition, its
  // target and its parameter.
  static constexpr const char* Row = "t1-t4 t12-t16";
  FIELDS(SeasonTheoryQuestData, ID, Season, Open, Exp, MapIdx, Type, PC, PT, PP)
};

struct SeasonTheoryPayData {
  std::string ID;
  // A cell of 499 means 4.99; kept whole, prices add up and compare without rounding.
  int Price = 0;  // in hundredths
  static constexpr const char* Row = "t1 t2";
  FIELDS(SeasonTheoryPayData, ID, Price)
};

}  // namespace game
