// The player's profile: level, currencies, energy, the bag, counters, quests, friends and the flags of many offers.
// Built empty at login and filled from the server's save; all features read and change it in place. Setting a currency,
// the energy, the experience or the level to another value tells the top bar.
#pragma once

#include "core/Callbacks.h"
#include "data/Equip.h"
#include "player/save/records.h"

namespace game {

class JSONObject;
struct ActivityCanSave;
struct ChangeEquipAttribute;
struct DailyItem;
struct DecompositionEquipSave;
struct FishQuestParam;
struct FriendEnergy;
struct FriendShip;
struct FriendWA;
struct Liveness;
struct LivenessWeek;
struct MoneycardSave;
struct RaceInfo;
struct ResCPBuyNum;
struct ResExpendState;
struct SaveData;
struct SeasonTheory;
struct SmallGiftSave;
struct SpecialEventData;
struct TrialGiftSave;

class SaveData_User {
 public:
  static constexpr const char* EXPIRE_TIME = "2000-01-01 00:00:00";  // the race lesson has never been played

  // --- From the server's save, and to and from the local one
  void Parse(const SaveData& data);
  void ConverDailyInfo(const std::vector<Ptr<DailyItem>>& dailyItem);
  void SetDefaultData();
  void DataToJsonNew(JSONObject json) const;
  void DataSetFromJson(JSONObject json);

  // --- Values that tell when they change, always with the new value
  ActionGeneric<int> OnLevelChange, OnExpChange, OnEnergyChange, OnEnergyChristmasChange;
  ActionGeneric<int, bool> OnGoldChange, OnJewelChange, OnFishCoinChange;  // whether to play the gain
  bool m_bPlayGoldAnim = true, m_bPlayJewelAnim = true;

  int m_nLevel() const { return _Level; }
  void m_nLevel(int value);
  int m_iExp() const { return _Exp; }
  void m_iExp(int value);
  int m_nCash() const { return _Cash; }  // jewels
  void m_nCash(int value);
  int m_nGold() const { return _Gold; }
  void m_nGold(int value);
  int FishCoin() const { return _FishCoin; }
  void FishCoin(int value);
  int m_nEnergy() const { return _Energy; }  // never below 0
  void m_nEnergy(int value);

  // --- Values that refresh something else
  // When the next point of energy was counted from; moves the energy timer. An empty text keeps the old one.
  const std::string& m_strEnergyTime() const { return _EnergyTime; }
  void m_strEnergyTime(std::string value);
  int RechargeNum() const { return _RechargeNum; }
  void RechargeNum(int value);
  int m_iBoxKey_King() const { return _iBoxKey_King; }
  void m_iBoxKey_King(int value);

  // --- Dates. An empty one is stored as today …
  const std::string& m_dateLastTime() const { return _dateLastTime; }
  void m_dateLastTime(std::string value);
  const std::string& m_dateChristmasLastTime() const { return _dateChristmasLastTime; }
  void m_dateChristmasLastTime(std::string value);
  const std::string& m_dateDailyVitRewardTime() const { return _dateDailyVitRewardTime; }
  void m_dateDailyVitRewardTime(std::string value);
  const std::string& m_dateDailyLoginBgTime() const { return _dateDailyLoginBgTime; }
  void m_dateDailyLoginBgTime(std::string value);
  const std::string& m_endDateDailyLoginBgTime() const { return _endDateDailyLoginBgTime; }
  void m_endDateDailyLoginBgTime(std::string value);
  // … and these read as 2003-01-01.
  std::string m_strLastSignDate() const;
  void m_strLastSignDate(std::string value) { _strLastSignDate = std::move(value); }
  std::string m_strChallengeResetDate() const;
  void m_strChallengeResetDate(std::string value) { _strChallengeResetDate = std::move(value); }
  std::string m_strLastPlayAdDate() const;
  void m_strLastPlayAdDate(std::string value) { _strLastPlayAdDate = std::move(value); }
  std::string m_strLastGuideEvaluateDate() const;
  void m_strLastGuideEvaluateDate(std::string value) { _strLastGuideEvaluateDate = std::move(value); }
  std::string m_LastSavedFortuneWheelFreeTurnDate;

  // Whether the present catch is the player's n-th, in all or at the second place.
  bool CatchCnt_EqualCtrl(int equal) const { return equal == m_nCatchCnt; }
  bool CatchCntSTwo_EqualCtrl(int equal) const { return equal == m_nCatchCntSTwo; }

  // --- Items
  std::vector<Ptr<Equip>> m_listProp;  // the bag
  EquipOn m_EquipOn;
  Ptr<ChangeEquipAttribute> changeEquipAttribute;
  std::vector<Ptr<CouponQuanDataS>> m_listCouponData;
  int m_nBagSlot = 0;
  Map<std::string, int> m_DCoinS;  // coins of events
  int m_nActivityCoin = 0, m_nOceanMat = 0, m_nLakeMat = 0, m_nRiverMat = 0;
  int m_BoxNum = 0, m_BoxLimit = 0, m_BoxLimitHide = 0, m_BoxFree01Num = 0, m_BoxFree02Num = 0, m_BoxFree03Num = 0;
  std::string m_BoxDate;
  int m_iKingChestNum = 121;

  // --- Catches, places, lessons
  std::vector<Ptr<FishingRec>> m_listRecord;  // one a species
  std::vector<Ptr<BookCollectReward>> m_listCollectReward;
  std::vector<Ptr<GeneralKVS>> m_listHandBook, m_listAchvDone, m_listEventComplete, m_listFirstEnter,
      m_listChallengeCtrl;
  int m_nCastingCnt = 0, m_nCatchCnt = 0, m_nCatchCntSTwo = 0, m_nMaxDamage = 0, AquaFullSellCnt = 0, MaxPlaceIdx = 0;
  std::string m_nCreateTime, m_nLandTime, m_nOddsTime, m_strComeAquaTime;
  int m_nIsSkipTut = 0, m_nTutIndex = 0, m_nTutLowBoxOpened = 0, m_nTutHighBoxOpened = 0, m_nTutLimitShop = 0;
  std::string m_nTutRace;  // when the race lesson was played, or EXPIRE_TIME

  // --- Quests, challenges, events
  std::string CurrQuestID;
  float CurrQuestProgress = 0;
  bool CurrQuest = false;
  std::vector<Ptr<FishQuestParam>> m_listQuestDailyParam;
  int m_iDailyRefreshTime = 0;
  std::string m_iDailyResetTime;
  Ptr<Liveness> m_LiveInfo;
  Ptr<LivenessWeek> m_LiveWeekInfo;
  Ptr<SpecialEventData> m_SpeData;
  Ptr<SeasonTheory> seasonTheory;
  Ptr<ActivityCanSave> activityCanSave;
  Map<std::string, Ptr<RaceInfo>> DicRaceRecord;
  int m_nActHeroType = 0, m_nAHTimeFree = 0, m_nAHTimes = 0, m_nAHExtItem = 0, m_nAHTimeLimit = 0, m_nAHLevel = 0,
      m_nAHLockLevel = 0;
  std::string m_strAHData, m_nAHName;
  int m_nChaTime = 0, m_nOcean = 0, m_nLake = 0, m_nRiver = 0;
  std::string m_nChaDate;
  int m_XinChunQuestCount = 0, m_ActivityCount = 0, m_CountKnot = 0, m_CountFireWork = 0;
  std::vector<Ptr<GeneralKVI>> m_listFWRewardHistory;

  // --- Friends
  std::vector<Ptr<FriendWA>> ListApply, ListWaitAgree;  // asked by the player; waiting for the player's answer
  std::vector<Ptr<FriendShip>> ListFriend;
  std::vector<Ptr<FriendEnergy>> ListEnergyRecv;
  std::vector<int> ListEnergySend;  // to whom energy was sent on the day …
  int SendEnergyDate = 0;           // … yyyyMMdd
  int SendEnergyTime = 0;
  std::string LastFish;  // the last entry in the regional ranking
  int LastNation = 0, LastProvince = 0, LastCity = 0, LastFishUp = 0;

  // --- Purchases and offers
  Ptr<ResCPBuyNum> ChargePointBuyNum;
  Ptr<ResExpendState> ResExpend;
  Ptr<DecompositionEquipSave> DecomBuyEquip;
  Ptr<::game::SmallGiftSave> SmallGiftSave;
  Ptr<::game::TrialGiftSave> TrialGiftSave;
  Ptr<MoneycardSave> MoneyCard;
  bool m_bFirstChestBuy = false, m_bGiftBuy_GameFail_1 = false, m_bGiftBuy_GameFail_16 = false,
       m_bGiftBuy_GameFail_31 = false, m_bFirstStagePresent = false, m_GiftBuy_tyrantGift_6 = false,
       m_GiftBuy_JewelGift = false, m_bFirstShowGuideInGame = false, m_GiftBuy_FristGift = false,
       m_GiftComponAtion = false, m_bCanRewardComponAtion = false, m_bGiftCheap = false, m_bGiftUnionMonth = false,
       m_bChestGuide = false, m_bTengLongGift = false, m_GiftBuy_ExperienceGift = false, m_CanOpenTenglGift = false,
       m_bTengLongTwoGift = false, RewardFirstGift = false, b_MobileTypeMMorCM = false;
  int _GetFirstPayState = 0, m_iUpGradeCount = -1;
  float m_fPointCount1 = 0, m_fPointCount2 = 0;
  std::string m_strUpGradeId, m_strBuyId, m_strOpenChestId, m_strExperiencePoppingDate;

  // --- Signing in, adverts, ratings
  bool m_SignjewelpDay = false, m_TodaySign = false, m_bdailyVitRewardMor = false, m_bdailyVitRewardEve = false,
       m_bNewPlayerTag = false;
  int m_iSignKeeypDay = 0, m_iPlayedAdAmount = 0, m_iPlayedEnergyAdAmount = 0, m_iEvaluateState = 0,
      m_iSpecialRepairsTime = 0, m_iActivityVersion = 0, m_NetBoardVersion = 0;
  std::string Signtimer, m_nextDailyLoginBg;

  int m_iUID = 0;
  int m_nLevelMax = 81;
  float m_fExpPercent = 0;  // how full the experience bar is

 private:
  void AddDailyQuests(const std::vector<Ptr<DailyItem>>& dailyItem);
  void TakeFriends(const SaveData& data);

  int _Level = 0, _Exp = 0, _Cash = 0, _Gold = 0, _FishCoin = 0, _Energy = 0, _RechargeNum = 0, _iBoxKey_King = 0;
  std::string _EnergyTime, _dateLastTime, _dateChristmasLastTime, _dateDailyVitRewardTime, _dateDailyLoginBgTime,
      _endDateDailyLoginBgTime, _strLastSignDate, _strChallengeResetDate, _strLastPlayAdDate, _strLastGuideEvaluateDate;

  // What the local save holds.
  FIELDS(SaveData_User, m_nLevel, m_iExp, m_nCash, m_nGold, m_nEnergy, m_nBagSlot, m_iBoxKey_King, m_dateLastTime,
         m_iSignKeeypDay, m_TodaySign, m_strLastSignDate, m_bFirstChestBuy, m_bGiftBuy_GameFail_1,
         m_bGiftBuy_GameFail_16, m_bFirstStagePresent, m_GiftBuy_tyrantGift_6, m_GiftBuy_JewelGift,
         m_bFirstShowGuideInGame, m_fPointCount1, m_fPointCount2, m_GiftBuy_FristGift, m_GiftComponAtion,
         m_bCanRewardComponAtion, m_iActivityVersion, m_bGiftCheap, m_bGiftUnionMonth, m_bGiftBuy_GameFail_31,
         m_iUpGradeCount, m_strUpGradeId, m_strBuyId, m_bChestGuide, m_strOpenChestId, m_strComeAquaTime,
         _GetFirstPayState, m_bTengLongGift, m_listHandBook, m_listAchvDone, m_listFirstEnter, m_listEventComplete,
         m_listCollectReward, m_fExpPercent, m_bNewPlayerTag, m_strLastPlayAdDate, m_iPlayedAdAmount, m_iEvaluateState,
         m_strLastGuideEvaluateDate, m_iPlayedEnergyAdAmount, m_strChallengeResetDate, m_listChallengeCtrl,
         m_iKingChestNum, m_GiftBuy_ExperienceGift, m_iSpecialRepairsTime, m_strExperiencePoppingDate,
         m_CanOpenTenglGift, m_bTengLongTwoGift, m_listCouponData, RewardFirstGift, m_nCastingCnt, m_nCatchCnt,
         m_nCatchCntSTwo, m_bdailyVitRewardMor, m_bdailyVitRewardEve, m_dateDailyVitRewardTime, m_dateDailyLoginBgTime,
         m_nextDailyLoginBg, m_endDateDailyLoginBgTime)
};

}  // namespace game
