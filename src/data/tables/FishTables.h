// Fish: in the water, in the tank, in the handbook, and those that come with stars.
#pragma once

#include "data/registry/DataText.h"
#include "engine/math.h"

namespace game {

struct zq_FishData {
  int m_iNO = 0, m_iTypeGroup = 0;  // groups 1 and 10 live at the places
  std::string m_strID;
  float m_fMaxLength = 0, m_fHalfWidthRatio = 0, m_fHalfHeightRatio = 0;
  int m_iRareRate = 0;
  std::string m_strCategory;
  int m_fStamina = 0;
  float m_fMinJumpTime = 0, m_fMaxJumpTime = 0, m_fJumpPercent = 0;
  std::string m_strModel;
  float m_fModelScale = 0, m_fCenterOffsetMin = 0, m_fCenterOffsetMax = 0, m_fCenterSpeedMin = 0, m_fCenterSpeedMax = 0;
  float m_fMoveOffsetMin = 0, m_fMoveOffsetMax = 0, m_fMoveSpeedMin = 0, m_fMoveSpeedMax = 0;
  float m_fMoveStayTimeMin = 0, m_fMoveStayTimeMax = 0;
  int m_iZoomInJumpChance = 0, m_iZoomInJumpChanceUp = 0, m_iFightingPattern1 = 0, m_iFightingPattern2 = 0;
  int m_iLandingType = 0;
  float m_fJerkingFail_1_Ratio = 0, m_fJerkingFail_1_Tension = 0, m_fJerkingFail_1_RunAwayDist = 0;
  float m_fJerkingFail_2_Ratio = 0, m_fJerkingFail_2_Tension = 0, m_fJerkingFail_2_RunAwayDist = 0;
  int m_iGrowthMinute = 0, m_iGrowthMax = 0;
  int m_iGoldPerGrowthD = 0, m_iGoldPerGrowthC = 0, m_iGoldPerGrowthB = 0, m_iGoldPerGrowthA = 0, m_iGoldPerGrowthS = 0;
  int m_iGoldPerGrowthSS = 0, m_iGoldPerGrowthSSS = 0, m_iGrowthCompleteCash = 0;
  std::string m_strHabitat;  // holds the key of its place, or is "0"
  float m_fLengthAddition = 0, m_fWidthAddition = 0;
  // The seven grades and the seven strengths below run side by side in the table, from t59 and
  // from t72: m_iGrade3 is t61 and m_StrengthValue3 is t74.
  int m_iGrade1 = 0, m_iGrade2 = 0, m_iGrade3 = 0, m_iGrade4 = 0, m_iGrade5 = 0, m_iGrade6 = 0, m_iGrade7 = 0;
  float m_fLoadingFishSize = 0, m_fFailedFishSize = 0, m_fFishBookFishSize = 0, m_fChallengeFishSize = 0;
  float m_fFleeDistFactor = 0;
  int m_StrengthValue1 = 0, m_StrengthValue2 = 0, m_StrengthValue3 = 0, m_StrengthValue4 = 0, m_StrengthValue5 = 0;
  int m_StrengthValue6 = 0, m_StrengthValue7 = 0;
  float m_fVSAngerSpeed = 0, m_fDefend = 0, m_fRofi = 0, m_fVSCrl = 0, m_fVSCrlMultiple = 0, m_fEscape = 0;
  float m_fEscapeRatio = 0, m_fVSLoosenTension = 0, m_fVSDragTension = 0, m_fVSAngerDamage = 0, m_fVSDragDamage = 0;
  float m_fVSAngerPostion = 0;
  std::string m_sSkill1, m_sSkill2, m_sSkill3, m_sSkill4, m_sSkill5;
  // Numbered from 0, so s0-s6 are seven columns; the positions p0-p6 go the same way.
  float m_fScale0 = 0, m_fScale1 = 0, m_fScale2 = 0, m_fScale3 = 0, m_fScale4 = 0, m_fScale5 = 0, m_fScale6 = 0;
  std::string m_sPosition0, m_sPosition1, m_sPosition2, m_sPosition3, m_sPosition4, m_sPosition5, m_sPosition6;

  // These lists stand outside FIELDS. Reading the cells leaves them empty and RowText doesn't
  // write them, so they have to be filled after Read.
  std::vector<float> m_arrLandScale;
  std::vector<std::string> m_arrLandPosition;
  std::vector<int> m_arrCategory;  // once all tables are in

  // TypeGroup sits between t1 and t2 because its field does. Then t2-t11 reach m_fJumpPercent,
  // t14-t46 go from m_strModel to m_iGrowthCompleteCash, t49 is the habitat, and t57-t70 end at
  // m_fFleeDistFactor. From vsangerspeed on, the columns have names that must match the data
  // letter for letter.
  static constexpr const char* Row =
      "t1 TypeGroup t2-t11 t14-t46 t49 t57-t70 t72-t78 vsangerspeed defend rofi vscrl vscrlmultiple escape escaperatio "
      "vsloosentension vsdragtension vsangerdamage vsdragdamage vsangerpostion skill1-skill5 s0-s6 p0-p6";
  void Finish();
  // Row leans on this order through long runs. A field added between m_strModel and
  // m_iGrowthCompleteCash, for instance, would take the cell of its neighbour and push those
  // behind it one cell on.
  FIELDS(zq_FishData, m_iNO, m_iTypeGroup, m_strID, m_fMaxLength, m_fHalfWidthRatio, m_fHalfHeightRatio, m_iRareRate,
         m_strCategory, m_fStamina, m_fMinJumpTime, m_fMaxJumpTime, m_fJumpPercent, m_strModel, m_fModelScale,
         m_fCenterOffsetMin, m_fCenterOffsetMax, m_fCenterSpeedMin, m_fCenterSpeedMax, m_fMoveOffsetMin,
         m_fMoveOffsetMax, m_fMoveSpeedMin, m_fMoveSpeedMax, m_fMoveStayTimeMin, m_fMoveStayTimeMax,
         m_iZoomInJumpChance, m_iZoomInJumpChanceUp, m_iFightingPattern1, m_iFightingPattern2, m_iLandingType,
         m_fJerkingFail_1_Ratio, m_fJerkingFail_1_Tension, m_fJerkingFail_1_RunAwayDist, m_fJerkingFail_2_Ratio,
         m_fJerkingFail_2_Tension, m_fJerkingFail_2_RunAwayDist, m_iGrowthMinute, m_iGrowthMax, m_iGoldPerGrowthD,
         m_iGoldPerGrowthC, m_iGoldPerGrowthB, m_iGoldPerGrowthA, m_iGoldPerGrowthS, m_iGoldPerGrowthSS,
         m_iGoldPerGrowthSSS, m_iGrowthCompleteCash, m_strHabitat, m_fLengthAddition, m_fWidthAddition, m_iGrade1,
         m_iGrade2, m_iGrade3, m_iGrade4, m_iGrade5, m_iGrade6, m_iGrade7, m_fLoadingFishSize, m_fFailedFishSize,
         m_fFishBookFishSize, m_fChallengeFishSize, m_fFleeDistFactor, m_StrengthValue1, m_StrengthValue2,
         m_StrengthValue3, m_StrengthValue4, m_StrengthValue5, m_StrengthValue6, m_StrengthValue7, m_fVSAngerSpeed,
         m_fDefend, m_fRofi, m_fVSCrl, m_fVSCrlMultiple, m_fEscape, m_fEscapeRatio, m_fVSLoosenTension,
         m_fVSDragTension, m_fVSAngerDamage, m_fVSDragDamage, m_fVSAngerPostion, m_sSkill1, m_sSkill2, m_sSkill3,
         m_sSkill4, m_sSkill5, m_fScale0, m_fScale1, m_fScale2, m_fScale3, m_fScale4, m_fScale5, m_fScale6,
         m_sPosition0, m_sPosition1, m_sPosition2, m_sPosition3, m_sPosition4, m_sPosition5, m_sPosition6)
};

// The scripted fish of a new player's first catches.
struct zq_TutFishData {
  int ID = 0;
  std::string FishID, Event, Reward;
  // The names of the columns differ from those of the fields; the place in the list ties them
  // together, so tut_reward fills Reward because both come fourth.
  static constexpr const char* Row = "id fish_id event tut_reward";
  FIELDS(zq_TutFishData, ID, FishID, Event, Reward)
};

struct zq_Data_Aquarium {
  std::string m_strAquaID;
  int m_iMaxCount = 0, m_iGoldCount = 0, m_iCashCount = 0;
  std::string m_strAquaBaseID;
  bool m_bCanBuy = false;
  float m_fGrowthBonus = 0;
  // t6 is read as a yes or no for m_bCanBuy; a missing cell leaves the tank not for sale.
  static constexpr const char* Row = "t1-t7";
  FIELDS(zq_Data_Aquarium, m_strAquaID, m_iMaxCount, m_iGoldCount, m_iCashCount, m_strAquaBaseID, m_bCanBuy,
         m_fGrowthBonus)
};

// How a fish swims in the tank and stands in its info view.
struct zq_Data_AquaFish {
  int m_iNO = 0;
  std::string m_strFishID;
  int m_eSwimType = 0;
  // The bounds come in pairs with the lesser first, and the cells follow: t4 and t5 for the next
  // turn, t6 and t7 for the right, t8 and t9 for the left.
  float m_fMinNextRotTime = 0, m_fMaxNextRotTime = 0, m_fMinRight = 0, m_fMaxRight = 0, m_fMinLeft = 0, m_fMaxLeft = 0;
  float m_fMinRotDurTime = 0, m_fMaxRotDurTime = 0, m_fMinVel = 0, m_fMaxVel = 0, m_fFishScale = 0;
  // The centre as text, from t15; m_v3FishCenterPos holds it as numbers, but not yet when the row
  // has just been read.
  std::string m_strFishCenterPos;
  float m_fRange = 0, m_fMinSpeedDurTime = 0, m_fMaxSpeedDurTime = 0, m_fDefaultVel = 0, m_fEscVelRat = 0;
  float m_fAnimSpeed = 0, m_fScaleFishInfo = 0, m_fPosXFishInfo = 0, m_fPosYFishInfo = 0, m_fPosZFishInfo = 0;
  float m_fRotXFishInfo = 0, m_fRotYFishInfo = 0, m_fRotZFishInfo = 0, m_fFishBaseLength = 0, m_fValueScale = 0;
  Vec3 m_v3FishCenterPos{0};  // once all tables are in
  // One unbroken run over thirty fields, so a field added, removed or moved shifts the cells of
  // those after it. The info view takes t22-t28: the scale, then place and turn by x, y and z.
  static constexpr const char* Row = "t1-t30";
  FIELDS(zq_Data_AquaFish, m_iNO, m_strFishID, m_eSwimType, m_fMinNextRotTime, m_fMaxNextRotTime, m_fMinRight,
         m_fMaxRight, m_fMinLeft, m_fMaxLeft, m_fMinRotDurTime, m_fMaxRotDurTime, m_fMinVel, m_fMaxVel, m_fFishScale,
         m_strFishCenterPos, m_fRange, m_fMinSpeedDurTime, m_fMaxSpeedDurTime, m_fDefaultVel, m_fEscVelRat,
         m_fAnimSpeed, m_fScaleFishInfo, m_fPosXFishInfo, m_fPosYFishInfo, m_fPosZFishInfo, m_fRotXFishInfo,
         m_fRotYFishInfo, m_fRotZFishInfo, m_fFishBaseLength, m_fValueScale)
};

struct PSFishEveryStar {
  // This type has no Row, so ReadRow can't read it by itself: a star is a part of the row of its
  // fish.
  int StarExp = 0, StarItem = 0, StarTime = 0, StarMaxTime = 0, StarEffect = 0, StarLv = 0, StarMaxEffect = 0;
  FIELDS(PSFishEveryStar, StarExp, StarItem, StarTime, StarMaxTime, StarEffect, StarLv, StarMaxEffect)
};

// A fish that gains stars and pays by the time (type 1) or with fight attributes.
struct PsionicFishData {
  int Id = 0, Type = 0, Initialstar = 0;
  std::string FishId;
  int Collect = 0;
  std::string FishDebrisID;
  int StarType = 0;
  std::vector<PSFishEveryStar> FishStar;       // six
  bool isReward() const { return Type == 1; }  // pays by the time; others help in fights
  // Covers the plain cells alone. The stars aren't among FIELDS, so RowText gives a row without
  // them.
  static constexpr const char* Row = "t1-t7";
  // Takes the row because the stars come from cells that Row doesn't list. ReadRow tries
  // Finish(row) first and then Finish(); if the parameter no longer accepted its row, neither
  // would fit and the call would drop out without an error.
  void Finish(DataRow row);
  FIELDS(PsionicFishData, Id, Type, Initialstar, FishId, Collect, FishDebrisID, StarType)
};

// A chapter of the handbook: the fish of one place.
struct zq_HandBookMainData {
  std::string m_strHandBookID, m_strIconID;
  // A cell of its own, t3, and not the size of m_subDataList, which is still empty when the row
  // has been read.
  int m_iFishCount = 0;
  std::string m_strRewardID;
  int m_iRewardCount = 0, m_iOpenLevel = 0;
  // Naming the type with struct inside the brackets declares it in the namespace ahead of its
  // definition below.
  std::vector<Ptr<struct zq_HandBookSubData>> m_subDataList;
  static constexpr const char* Row = "t1-t6";
  FIELDS(zq_HandBookMainData, m_strHandBookID, m_strIconID, m_iFishCount, m_strRewardID, m_iRewardCount, m_iOpenLevel)
};

struct zq_BookReward {
  std::string id;
  int count = 0;
};

// An entry of the handbook, with a reward for each grade from D to SSS.
struct zq_HandBookSubData {
  std::string m_strSubBookFishID;
  int m_iType = 0;              // 1: stands in a chapter
  std::string m_strHandBookID;  // set by the handbook
  // Outside FIELDS, so RowText writes an entry without its rewards.
  std::vector<zq_BookReward> rewards;
  std::string GetRewardId(int fishGrade) const;
  int GetRewardCount(int fishGrade) const;
  // The type stands far off in t16; Finish gets the whole row for the cells that aren't listed
  // here.
  static constexpr const char* Row = "t1 t16";
  void Finish(DataRow row);
  FIELDS(zq_HandBookSubData, m_strSubBookFishID, m_iType)
};

struct zq_HandbookStarReward {
  // A reward belongs to a level and a star together, so neither of the two alone names a row.
  int Level = 0, Star = 0;
  // Each of the three items takes three cells in the order id, count, enhanced level: t3-t5, t6-t8
  // and t9-t11.
  std::string Item1Id;
  int Item1Count = 0, Item1EnhancedLv = 0;
  std::string Item2Id;
  int Item2Count = 0, Item2EnhancedLv = 0;
  std::string Item3Id;
  int Item3Count = 0, Item3EnhancedLv = 0;
  static constexpr const char* Row = "t1-t11";
  FIELDS(zq_HandbookStarReward, Level, Star, Item1Id, Item1Count, Item1EnhancedLv, Item2Id, Item2Count, Item2EnhancedLv,
         Item3Id, Item3Count, Item3EnhancedLv)
};

}  // namespace game
