// The player's whole state while the game runs: the profile, play counters, aquarium, what the login brought, and small
// values that features keep here. Filled by each login; everything a reply gives the player goes through
// AddItem_Enhance.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "engine/fields.h"
#include "player/profile/SaveData_User.h"

namespace game {

enum class BagViewItemType;
class JSONObject;
class UAquaData;
struct CouponDrop;
struct DiscountCoupons;
struct EquipChallenge;
struct EquipEffects;
struct EquipSkins;
struct FishRankData;
struct FreeGift;
struct FullGift;
struct GiftInfo;
struct HandbookInfo;
struct MailInfo;
struct MainTain;
struct MapGifts;
struct MonthCardInfo;
struct PsionicFish;
struct PsionicFishInfo;
struct ResEquipItem;
struct ResFishing;
struct RewardItemData;
struct SQLSignData;
struct zq_ChatPushData;
struct zq_FishingPlayData;
struct zq_MapData;
struct zq_SettingData;

// How far a feature's lesson has come.
ENUM(zq_LessonLifeCycle, Nil, Begin, Ready, Ready2, Owarida, Other)

struct LessonState {
  const char* key;  // among the first visits
  zq_LessonLifeCycle state = zq_LessonLifeCycle::Nil;
  bool owarida() const { return state == zq_LessonLifeCycle::Owarida; }
  bool on() const { return state >= zq_LessonLifeCycle::Begin && state <= zq_LessonLifeCycle::Ready2; }
};

// The ten stages of the challenge.
ENUM(zq_FiveFishState, NullFish, FishOne, FishTwo, FishThree, FishFour, FishFive, Complete, Reset, Extension)
ENUM(zq_ResetPassState, FirstCant = -1, CanInto = 0, Extension = 1)
ENUM(zq_AllResetTime, Null, OneTime, NotTime, Expend)

// One-time bonuses of purchases.
ENUM(zq_AllJewelSign, Null = -1, PaySign, DoubleSign_6_Danji, DoubleSign_15_Danji, DoubleSign_30_Danji,
     DoubleSign_6_NET, DoubleSign_30_NET, DoubleSign_60, DoubleSign_128, DoubleSign_328, DoubleSign_558,
     DoubleSign_6_Ios, DoubleSign_30_Ios, DoubleSign_60_Ios, DoubleSign_128_Ios, DoubleSign_328_Ios, DoubleSign_648_Ios)

// Where adverts may show.
struct AD {
  int m_iShowVideoTUI = 0, m_iShowVideoCopper = 0, m_iShowVideoFailV2 = 0, m_iShowInterstitialPause = 0,
      m_iShowInterstitialPay = 0, m_iShowBanner = 0, m_iShowSplash = 0;
};

// For players who pay by their carrier's phone bill.
struct CarrierSwitches {
  bool m_bBtnToReward = false, m_bSwitchSmsAndOnline = false, m_bSwitchPrice = false, m_bShowFailedOrCheap = false;
};

class zq_UserInfo {
 public:
  template <class T>
  using Dic = Map<std::string, Ptr<T>>;

  static zq_UserInfo& Instance();

  // None before the first login.
  static const Ptr<SaveData_User>& UserData() { return Instance()._FishingUserInfo; }
  static const Ptr<zq_FishingPlayData>& PlayData() { return Instance()._FishingPlayData; }
  static const Ptr<UAquaData>& AquaData() { return Instance()._AquaData; }

  // --- The login
  static inline bool LoadEnd = false;
  void LoadWithNet(const SaveData& data);
  // The same player's save, told again while he plays: what differs follows it, and nothing else happens.
  void TakeAgain(SaveData data);
  void LoadMailData();
  void SetLevel(int level);
  void RemoveDuplicateData();
  void TestPsionicFish(const Map<std::string, Map<std::string, Ptr<PsionicFishInfo>>>& fishByAqua);
  void ChangePsFishAqua(const std::string& LastAquaId, const std::string& NewAquaId);
  static void ExEvt(std::string_view msg);

  static Ptr<MainTain> m_MainTen;  // limits and switches of the server
  static inline int DefaultEnergy = 0, DefaultChristmasEnergy = 0;
  static inline int m_IsSixDayNew = 0;
  static inline std::string m_ACTime, DataMD5, FontMD5, AllMD5;
  // JSON, for the features that show them
  static inline std::string PayMallInfo, BoardResInfo, ActivityRes;
  static Map<int, JsonText> DicNewPlayerActs;
  static Map<int, Ptr<SQLSignData>> DicSQLSignData;  // by calendar
  static Map<int, Ptr<MonthCardInfo>> m_dicMonthCard;

  static Ptr<zq_SettingData> SetData;
  static Ptr<::game::FishRankData> FishRankData;
  static Dic<GiftInfo> m_dicGiftInfo;
  static Dic<MailInfo> m_dicMailInfo;
  static Dic<HandbookInfo> m_dicHandbookInfo;
  static Dic<FreeGift> m_dicFreeSpaGift;
  static Dic<MapGifts> m_dicMapSpaGift, Dic_SurpriseSpaGift;
  static Dic<PsionicFish> m_dicPsionicFish;                              // by tank; "IdleAqua" holds those outside
  static Map<std::string, std::vector<Ptr<EquipSkins>>> m_dicEquipSkin;  // by equipment
  static Map<std::string, std::vector<Ptr<EquipEffects>>> m_dicEquipEffect;
  static std::vector<Ptr<DiscountCoupons>> m_listCoupons;

  // --- Whatever the player is given. `isReplace`: the count is the new total. `isZero`: report even no change.
  void AddItem_Enhance(const Ptr<Equip>& item, bool isReplace, std::string_view reason1, std::string_view reason2,
                       bool isZero = false);
  void Give(const std::string& id, int count, std::string_view reason);  // on top of what there is
  void GiveNewItem(const std::string& id);
  void IsEquipLvUp();
  void _ToDoCoupon(const std::string& strCouponId);
  void CouponBoxSaveAndCtrl(const Ptr<CouponQuanDataS>& newReward);
  void RefreshCoupons(const Ptr<DiscountCoupons>& coupon);
  void RefreshEquipSkin(std::string_view id, const std::vector<Ptr<EquipSkins>>& skins);
  void RefreshEquipEffect(std::string_view id, const std::vector<Ptr<EquipEffects>>& effects);
  void RefreshEqpChallenge(const EquipChallenge& eqpCha);
  void AddBoxFreeNum(std::string_view RewardID, int RewardCnt);
  static void SetMoney(int gold, int jewel);
  static void SetSlot(int slot);
  CouponType ECouponType = CouponType::Null;
  Ptr<CoupondData> CurCouponData;
  bool bHaveCouponVa = false;

  // --- The bag and the worn set
  // The stored item; a skin or effect never chosen becomes the first one.
  Ptr<Equip> GetProp(std::string_view PropID);
  // A copy, at the level of the trial that runs on it.
  Ptr<Equip> GetProp(std::string_view PropID, bool isNeedTrialLv);
  Ptr<Equip> GetStoredProp(std::string_view PropID) const;  // as it is
  bool IsExistsProp(std::string_view nItemID) const;
  int GetDebrisNum(std::string_view nEquipID) const;
  bool SetProp(const Ptr<Equip>& e);
  Ptr<Equip> TrialUpgLV(const Ptr<Equip>& _equip);
  bool HaveMoreUserLure() const;
  bool HaveMoreUserLine() const;
  bool InitDefaultProp(int pt, std::string_view strPropID);
  void DeleteItem(std::string_view nItemUID);
  std::vector<std::string> EquipItem(const std::string& nItemUID);
  // The answer to an equip request; gives the ids taken off.
  std::vector<std::string> EquipItem_Net(const Ptr<Equip>& equip, const Ptr<EquipOn>& on,
                                         const std::vector<std::string>& IDLast);
  struct CastingFaults {
    bool line_fail = false, lure_fail = false;
  };
  CastingFaults CheckCastingEquip();
  struct EquipFaults {
    bool rod_fail = false, line_fail = false, lure_fail = false, reel_fail = false;
  };
  static EquipFaults CheckEquip() { return {}; }  // gear no longer wears out
  // Of which worn place a kind of item is; of none for parts and chests.
  struct EquipPlace {
    bool isRod = false, isReel = false, isLure = false, isLine = false;
  };
  static EquipPlace ConvertEquipItemType(BagViewItemType eItemType);
  static bool IsEquipOn(BagViewItemType eItemType, std::string_view nItemID);

  // --- First visits and "new" marks; events that happen once
  static std::optional<std::string> GetFirstEnter(std::string_view strKey);
  static bool IsAlreadyEnter(std::string_view strKey);
  static std::optional<std::string> GetEventComplete(std::string_view key);
  void AppendFirstEnter(const std::string& strName, const std::string& strValue = "");
  bool RemoveFirstEnter(std::string_view strName);
  void AppendEvent(const std::string& strID, const std::string& strValue);
  static bool IsNewProp(std::string_view nPropUID) { return GetFirstEnter(nPropUID).has_value(); }
  void DeleteNewItem(std::string_view nItemUID);

  // --- Places
  static bool IsAllowStage(const Ptr<zq_MapData>& mapData);
  static bool IsAllowStage(std::string_view strStageId) { return GetFirstEnter(strStageId).has_value(); }
  static int MaxStageIdx();
  static std::string MaxStageId();

  // --- Catches
  void AppendFish(const Ptr<FishingRec>& newRecord);
  static Ptr<FishingRec> GetFishRecord(std::string_view fish_id);
  float GetMyBestFish(std::string_view strFishID) const;
  int GetMyBestFishGrade(std::string_view strFishID) const;
  bool IsNewFish(std::string_view strFishID) const { return !GetFishRecord(strFishID); }
  bool IsCatchBossFish(std::string_view strFishID) const;
  static bool BookHaveNew();
  void BookCollectReward(const Ptr<::game::BookCollectReward>& newReward);
  void SetRaceInfo(float score);

  // --- Saving. Pausing saves unless a round is on; quitting always does.
  static void Save() { IsSave = true; }
  static void SaveNot() { IsSave = false; }
  static void SaveNow(std::string_view evt) { Instance()._SaveX(evt); }
  void _SaveX(std::string_view evt);
  void SaveX_Aqua();
  static std::string SaveRootPath();
  static std::optional<JSONObject> ShuateJson(const std::string& path);
  static inline bool IsSave = true;

  // --- Lessons of features
  using Lesson = LessonState;
  static inline Lesson Zarn_BronzeKey{"bronzekey"}, Zarn_Boots{"boots"}, Zarn_Kiosk{"kiosk"}, Zarn_BaseTut{"basetut"},
      Zarn_AngerTut{"angertut"}, Zarn_TutComplete{"tutcomplete"};
  static inline Lesson Zarn_AquaTut{"aquatut"}, Zarn_AquaTutBuy{"aquatutbuy"}, Zarn_BronzeChest{"bronzechest"};
#define LESSON(name)                                            \
  static zq_LessonLifeCycle name##Life() { return name.state; } \
  static bool name##Owarida() { return name.owarida(); }        \
  static bool name##On() { return name.on(); }
  LESSON(Zarn_BronzeKey)
  LESSON(Zarn_Boots)
  LESSON(Zarn_Kiosk)
  LESSON(Zarn_BaseTut)
  LESSON(Zarn_AngerTut)
  LESSON(Zarn_TutComplete)
  LESSON(Zarn_AquaTut)
  LESSON(Zarn_AquaTutBuy)
  LESSON(Zarn_BronzeChest)
#undef LESSON
  static inline bool Zarn_Aqua_Owarida = false;  // both of the aquarium's, as of the last load
  static bool Zarn_AquaTutorialOwarida() { return Zarn_Aqua_Owarida; }
  static void Zarn_RefreshAquaTutorialLife();
  void SaveTutorialKBK(int idx, zq_LessonLifeCycle eState);       // 1 to 6, in the order above
  void SaveTutorialAqua(int idx, zq_LessonLifeCycle eStateAqua);  // 1 to 3
  void LoadTutorialKBK();
  void LoadTutorialAqua();

  // --- The challenge
  static inline bool IsOpenChallenge = false, InFirstChallenge = false, AllPassChallenge = false;
  static inline zq_AllResetTime ResetTimeAll = zq_AllResetTime::Null;
  std::array<zq_FiveFishState, 10> m_listChallengeState{};
  std::array<zq_ResetPassState, 10> m_listResetState{};
  void AppendChallengeEnter(const std::string& strName, const std::string& strValue);
  void ChallengeOpenSave(int idx, bool eState);  // 1 open, 2 inside the first stage, 3 all passed
  void StateSaveChanllenge(int idx, zq_FiveFishState eState);
  void ResetSaveChanllenge(int idx, zq_ResetPassState eState);
  void SaveAllResetTime(int idx, zq_AllResetTime eState);
  void LoadChallengState();
  void LoadFishState();
  void LoadPassReset();
  void LoadAllResetTime();
  void LoadLevelOpenChallenge();
  int ChallengeResetData();
  std::string m_strNowTime;  // the data collector's last answer

  // --- Variants that the server chooses: true for the first one, which also holds before the login
  static inline int AOrBBoxTut = 0, AOrBTeach = 0, AOrBNewPlayerAngerTeach = 0, AOrBSixLvFishFish = 0,
                    AOrBLineTolerance = 0, AOrBReelCast = 0, AorBTutRace = 0, AorBDragAnger = 0, AorBSmallGift = 0,
                    AorBTutTrial = 0, AorBCameraShoot = 0, AorBDailyJewel = 0, AorBSuccessUI = 0;
  static bool BoolAOrBTeach() { return AOrBTeach == 0; }
  static bool BoolAOrBNewPlayerAngerTeach() { return AOrBNewPlayerAngerTeach == 0; }
  static bool BoolAOrBSixLvFishFish() { return AOrBSixLvFishFish == 0; }
  static bool BoolAOrBLineTolerance() { return AOrBLineTolerance == 0; }
  static bool BoolAOrBReelCast() { return AOrBReelCast == 0; }
  static bool BoolAorBTutRace() { return AorBTutRace == 0; }
  static bool BoolAorBSmallGift() { return AorBSmallGift == 0; }
  static bool BoolAorBTutTrial() { return AorBTutTrial == 0; }
  static bool BoolAorBCameraShoot() { return AorBCameraShoot == 0; }
  static bool BoolAorBDailyJewel() { return AorBDailyJewel == 0; }
  static bool BoolAorBSuccessUI() { return AorBSuccessUI == 0; }
  static bool BoolAorBDragAnger();  // the player's own choice
  // Below this level a lost fight is softened.
  static int GetNewPlayerProtectLv() { return BoolAorBTutTrial() ? 6 : 5; }

  // --- Kept on this device, for every account
  int VideoAdCount = 0, DayFreeFishing = 0, DayFreeCopperChest = 0, UnionMonthGiftState = 0, UnionMonthGiftCount = 0;
  void LoadVideoAdCount();
  void LoadDateFreeFishing();
  void LoadDateFreeCopperChest();
  void LoadUnionGift();
  void SaveVideoAdCount(int value);
  void SaveDateFreeFishing(int value);
  void SaveDateFreeCopperChest(int value);
  void SaveUnionGift(int state, int month);
  int Tag() const;
  void Tag(int value);
  int AccountLogin() const;
  void AccountLogin(int value);
  int LoginCount() const;
  void LoginCount(int value);  // counts once in a run
  static constexpr int GIFT_COUNT = 4;
  float RechargeAmount() const;
  void RechargeAmount(float value);  // adds; 0 starts afresh
  std::array<int, GIFT_COUNT> GiftBtnState() const;
  void GiftBtnState(const std::array<int, GIFT_COUNT>& states);
  void ClearFullGiftData();
  Ptr<::game::FullGift> FullGift;
  bool IsFullGiftActivity = false;
  static const std::array<const char*, 17> PayLocalSigns;  // the keys of the bonuses, by zq_AllJewelSign
  static void InitLocalPaySign();
  static void RevertPaySign();
  static bool _LoadDoublePay(zq_AllJewelSign Sign, bool IsJustCheck, bool SignCanCollect);

  // --- Chat lines of the hub, oldest first
  static std::vector<Ptr<zq_ChatPushData>> ListChatData;
  static std::vector<std::string> ListChatSystemData;
  static void AddWorldListData(const Ptr<zq_ChatPushData>& data);
  static void AddSystemListData(const std::string& data);

  // --- Device, race, energy
  static const std::string& REALIMEI();
  static int GetUserRaceTime();  // minutes
  static int GetUserRaceTimeSec() { return GetUserRaceTime() * 60; }
  static bool CheckNetwork();
  static bool CheckWifiNetwork();
  static bool CheckDataNetwork();
  static bool IsNewUserSevenDay() { return m_IsSixDayNew > 0; }
  static std::string GameEntryName() { return "RuvOdi"; }
  int m_iEnergySecond = 0, m_iChristmasSecond = 0;  // counted towards the next point
  static int EnergySceond() { return Instance().m_iEnergySecond; }
  static int LeftEnergySecond() { return 600 - EnergySceond(); }

  // --- Offers
  bool bCanShowSessionGift = false, IsRecevieBoard = false, IsLastGiftShow = false;
  bool CheckFailChest() const;
  bool NonePayUser(bool bAutomatic);
  bool TengLongGiftShowCtrl(bool bAutomatic) const;
  // Which gift is next: a digit of the order, or 0 behind its end.
  std::string m_strGiftShowIndex = "21212121212525252525";
  int m_iGiftShowIndex = 0;
  int GetIndex() const;
  // For sorting: by the discount's text.
  static bool _CompareByDiscount(const Ptr<CouponQuanDataS>& dataA, const Ptr<CouponQuanDataS>& dataB) {
    return dataA->m_strDiscountNum < dataB->m_strDiscountNum;
  }
  AD ADShow;
  static inline CarrierSwitches CM, Union, Telecom;
  static bool ChangeButtonState() { return Carrier().m_bBtnToReward; }
  static bool SwitchSmsAndOnline();
  static bool SwitchPrice() { return Carrier().m_bSwitchPrice; }
  static bool ShowFailedOrCheap() { return Carrier().m_bShowFailedOrCheap; }
  static inline bool m_bShowCdkAndPingLun = false;

  // --- Small values of other features
  static constexpr int EnergyToSecond = 360, InitEnergy = 12, SlotSizeMin = 15, SlotSizeMax = 50;
  static constexpr const char* LEVEL_HERO_TRIAL = "Map_0100_01";
  static constexpr std::int64_t PlayerUID = 77777;
  static inline std::string ACCOUNT, m_strCurAcount;
  static inline int REGIST_TYPE = 0, _iFailedAha = 0, fakesignday_start = 20;
  static inline bool IS_NEW_PLAYER = false, IsCheckSign = false, isfakesign = false, isfirstshowcallboard = true,
                     isfirstgetdoublebuff = false, FirstLogin = false, IsShowHelpUpgrade = false,
                     ActiveGoldSwitch = false, ActiveRareSwitch = false, m_bLoginSuc = false, m_bGetTimeSuc = false;
  static Ptr<ResFishing> m_latestFishRes;
  static Ptr<CouponDrop> m_couponlist;
  std::string m_strCSTelephone = "0", m_strGiftId = "TuHao";
  int m_iMarkNewShowCount = 0, PayActivitysCount = -1, m_iMapIdx = 0;
  bool bLinkNet = false, firstInGame = true;

 private:
  zq_UserInfo();
  static const CarrierSwitches& Carrier();
  void TakeDictionaries(const SaveData& data);
  void TakeRecords(const SaveData& data);
  void TakeWorn(const SaveData& data);
  void InitEquipSetting();
  void _Load_End();
  void PlayAnnouncementFishGrade(std::string_view placeName, int grade1, int grade2);
  void AddEquipment(const Ptr<Equip>& item, bool isReplace, std::string_view reason);
  void AddDebris(const Equip& item, std::string_view reason);
  void SaveProfile(const std::string& folder);

  Ptr<SaveData_User> _FishingUserInfo;
  Ptr<zq_FishingPlayData> _FishingPlayData;
  Ptr<UAquaData> _AquaData;
  bool _bOnLoading = false, _bOnSaving = false;
  bool m_isAdded = false;  // the login has been counted
  int m_iStartExp = -1;    // at the end of the last login; the local save never goes below
  DateTime m_dateLast, m_dateChristmasLast;
};

}  // namespace game
