// The player's whole save as the server sends it at login. What a reply lacks stays at its default; parts that a login
// may leave out, so that earlier values go on, are Ptr or optional.
#pragma once

#include <optional>

#include "data/Equip.h"
#include "player/save/records.h"

namespace game {

struct UserBase {
  int Level = 0, Exp = 0, Energy = 0;
  std::string EnergyTime;
  int Gold = 0, Jewel = 0, FishCoin = 0, OceanMat = 0, LakeMat = 0, RiverMat = 0;
  std::string EquipGroup;
  int RechargeNum = 0, KunBought = 0, ActivityCoin = 0;
  FIELDS(UserBase, Level, Exp, Energy, EnergyTime, Gold, Jewel, FishCoin, OceanMat, LakeMat, RiverMat, EquipGroup,
         RechargeNum, KunBought, ActivityCoin)
};

struct UserConst {
  int TutStage = 0, BagSlot = 0, Day = 0, TodayBuyGoldCnt = 0, GoldNotCriteTime = 0, SignToday = 0, SignDay = 0,
      SignKeepDay = 0, LvMax = 0, SendEgyTime = 0, BoardVersion = 0, BoxFree01 = 0, BoxFree02 = 0, BoxFree03 = 0;
  FIELDS(UserConst, TutStage, BagSlot, Day, TodayBuyGoldCnt, GoldNotCriteTime, SignToday, SignDay, SignKeepDay, LvMax,
         SendEgyTime, BoardVersion, BoxFree01, BoxFree02, BoxFree03)
};

// The hero challenge.
struct ActHero {
  int AHTimeFree = 0, AHTimes = 0, AHExtItem = 0;
  std::string Date;
  int TimeLimit = 0, AHLevel = 0;
  std::string AHName;
  int AHLockLevel = 0;
  FIELDS(ActHero, AHTimeFree, AHTimes, AHExtItem, Date, TimeLimit, AHLevel, AHName, AHLockLevel)
};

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

struct EquipChallenge {
  int ChaTime = 0, Ocean = 0, Lake = 0, River = 0;
  std::string Date;
  FIELDS(EquipChallenge, ChaTime, Ocean, Lake, River, Date)
};

namespace Go::Save {
// The worn set with the numbers that the server gives its items. The game itself goes by the four ids.
struct EquipOn {
  std::string RodID, ReelID, LureID, LineID;
  std::int64_t RodEID = 0, ReelEID = 0, LureEID = 0, LineEID = 0, Sugar1EID = 0, Sugar2EID = 0, Sugar3EID = 0;
  FIELDS(EquipOn, RodID, ReelID, LureID, LineID, RodEID, ReelEID, LureEID, LineEID, Sugar1EID, Sugar2EID, Sugar3EID)
};
}  // namespace Go::Save

struct QuestInfo {
  std::string ID;
  float Progress = 0;
  bool Quest = false;
  int IsChange = 0;
  std::string Date;
  float Sec = 0;
  FIELDS(QuestInfo, ID, Progress, Quest, IsChange, Date, Sec)
};

struct DailyItem {
  std::string ID;
  int MapIdx = 0;
  float Prog = 0;  // -1: done
  std::string Date;
  float Sec = 0;
  FIELDS(DailyItem, ID, MapIdx, Prog, Date, Sec)
};

struct DailyInfo {
  std::string ResetDate;
  int RefreshTime = 0;
  std::vector<Ptr<::game::DailyItem>> DailyItem;
  FIELDS(DailyInfo, ResetDate, RefreshTime, DailyItem)
};

struct FishBookInfo {
  Map<std::string, int> Progress;
  FIELDS(FishBookInfo, Progress)
};

struct Sign {
  std::string SignStarActiv, Signtime;
  int SignCheck = 0, SignDay = 0;
  FIELDS(Sign, SignStarActiv, Signtime, SignCheck, SignDay)
};

struct AquaInfo {
  // The meaning of its members is the aquarium's.
  struct AquaFish {
    std::string t1;
    float t2 = 0;
    std::string t3, t4;
    int t5 = 0;
    std::string t6, t7;
    int t8 = 0;
    std::int64_t t9 = 0;
    int t10 = 0, t11 = 0;
    FIELDS(AquaFish, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11)
  };
  std::string id;                                  // the main tank
  Map<std::string, std::vector<Ptr<AquaFish>>> p;  // by tank
  std::vector<std::string> a;                      // owned tanks
  FIELDS(AquaInfo, id, p, a)
};

struct PsionicFishInfo {
  std::string FId, AquaId;
  int Star = 0, Exp = 0, StolenNum = 0;
  std::vector<std::string> Stealeruid;
  std::string PutInTime;
  int Mood = 0, Growth = 0, Debris = 0, Matured = 0;
  FIELDS(PsionicFishInfo, FId, AquaId, Star, Exp, StolenNum, Stealeruid, PutInTime, Mood, Growth, Debris, Matured)
};
using PsionicFishMap = Map<std::string, Ptr<PsionicFishInfo>>;

// The psionic fish of one tank.
struct PsionicFish {
  PsionicFishMap _PsionicFishInfo;
};

struct Psionic {
  std::optional<Map<std::string, PsionicFishMap>> PsionicAqua{std::in_place};  // by tank
  FIELDS(Psionic, PsionicAqua)
};

struct PlayData {
  int CastingCnt = 0, CatchCnt = 0, CatchCntSTwo = 0, BuyGoldCnt = 0, MaxPlaceIdx = 0, MaxDamage = 0;
  std::string CreateTime, LandTime, Oddstime;
  int ActHeroType = 0, IsSkipTut = 0, TutIndex = 0, Aquafsellcnt = 0, TutLowBoxOpened = 0, TutHighBoxOpened = 0;
  std::string TutRace;
  int TutLimitShop = 0;
  FIELDS(PlayData, CastingCnt, CatchCnt, CatchCntSTwo, BuyGoldCnt, MaxPlaceIdx, MaxDamage, CreateTime, LandTime,
         Oddstime, ActHeroType, IsSkipTut, TutIndex, Aquafsellcnt, TutLowBoxOpened, TutHighBoxOpened, TutRace,
         TutLimitShop)
};

struct SettingInfo {
  int Head = 0;
  std::string Name;
  int NameTimes = 0, Music = 0, SoundEffect = 0, Vibration = 0, CameraShoot = 0, LCID = 0;
  FIELDS(SettingInfo, Head, Name, NameTimes, Music, SoundEffect, Vibration, CameraShoot, LCID)
};

struct BoxInfo {
  int Number = 0;
  std::string Date;
  FIELDS(BoxInfo, Number, Date)
};
struct GiftInfo {
  int Buy = 0, PopUp = 0;
  FIELDS(GiftInfo, Buy, PopUp)
};
struct MailInfo {
  int Read = 0, Expired = 0, Receive = 0, Delete = 0;
  FIELDS(MailInfo, Read, Expired, Receive, Delete)
};
struct HandbookInfo {
  int Star = 0;
  FIELDS(HandbookInfo, Star)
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
struct RaceInfo {
  int Rank = 0;
  float Score = 0;
  FIELDS(RaceInfo, Rank, Score)
};
struct EquipSkins {
  std::string Skin, EndT;
  int IsNew = 0;
  FIELDS(EquipSkins, Skin, EndT, IsNew)
};
struct EquipEffects {
  std::string Effect, EndT;
  int IsNew = 0;
  FIELDS(EquipEffects, Effect, EndT, IsNew)
};
struct SpecialEventData {
  int SpItmCnt01 = 0, SpItmCnt02 = 0;
  std::vector<int> SpeCdn, SpeRrd;
  std::vector<std::string> RrdT;
  FIELDS(SpecialEventData, SpItmCnt01, SpItmCnt02, SpeCdn, SpeRrd, RrdT)
};
struct CoinActivity {
  Map<std::string, int> Coins;
  FIELDS(CoinActivity, Coins)
};
struct DiscountCoupons {
  int Index = 0;
  std::string ID;
  int Discount = 0, State = 0;  // 1: used
  std::string EndT;
  FIELDS(DiscountCoupons, Index, ID, Discount, State, EndT)
};
struct ActivityCanSave {
  std::string LastestTime;
  int Times = 0, LastestRate = 0;
  std::string SpecialFishTime;
  int SpecialFishTimes = 0, SpecialFishRate = 0;
  std::string CNGreenFishTime;
  int CNGreenFishTimes = 0, CNGreenFishRate = 0;
  FIELDS(ActivityCanSave, LastestTime, Times, LastestRate, SpecialFishTime, SpecialFishTimes, SpecialFishRate,
         CNGreenFishTime, CNGreenFishTimes, CNGreenFishRate)
};
struct MonthCardInfo {
  int Id = 0, Buy = 0, NowDay = 0, OddDay = 0, Receive = 0, Buyed = 0;
  FIELDS(MonthCardInfo, Id, Buy, NowDay, OddDay, Receive, Buyed)
};
struct AdvertInfo {
  int Count = 0;
  std::string Times;
  FIELDS(AdvertInfo, Count, Times)
};

// --- Records of other features inside the save
struct AchvInfo {
  std::string ID;
  float Prog = 0;
  std::string Date;
  FIELDS(AchvInfo, ID, Prog, Date)
};
struct Liveness {
  std::string Date;
  int LiveNum = 0, Load = 0, ActHero = 0, Race = 0, Eqpcha = 0, Kun = 0, Daily = 0, Box = 0, Aqua = 0, BuyGold = 0,
      BuyEnergy = 0;
  Map<std::string, int> Reward;
  FIELDS(Liveness, Date, LiveNum, Load, ActHero, Race, Eqpcha, Kun, Daily, Box, Aqua, BuyGold, BuyEnergy, Reward)
};
struct LivenessWeek {
  std::string Date;
  int LiveNum = 0;
  Map<std::string, int> Reward;
  FIELDS(LivenessWeek, Date, LiveNum, Reward)
};
// The last entry in the regional ranking of fish: the fish, nation, province, city and by how much it rose.
struct LastRankData {
  std::string t1;
  int t2 = 0, t3 = 0, t4 = 0, t5 = 0;
  std::string t6;
  int t7 = 0;
  FIELDS(LastRankData, t1, t2, t3, t4, t5, t6, t7)
};
struct FriendShip {
  int UID = 0;
  std::string FriendTime;
  int IsRead = 0;
  FIELDS(FriendShip, UID, FriendTime, IsRead)
};
struct FriendWA {
  int UID = 0;
  std::string Time;
  int IsRead = 0;
  FIELDS(FriendWA, UID, Time, IsRead)
};
struct FriendEnergy {
  int UID = 0, Say = 0, IsRead = 0;
  std::string StartTime, EndTime;
  FIELDS(FriendEnergy, UID, Say, IsRead, StartTime, EndTime)
};
struct SeasonTheoryQuest {
  std::string ID;
  float Prog = 0;
  int Open = 0;
  FIELDS(SeasonTheoryQuest, ID, Prog, Open)
};
struct SeasonTheory {
  int Season = 0, Lv = 0, Exp = 0, Style = 0, NReward = 0, HReward = 0;
  std::string ResetDate, StartData, EndData;
  std::vector<Ptr<SeasonTheoryQuest>> Quest;
  FIELDS(SeasonTheory, Season, Lv, Exp, Style, NReward, HReward, ResetDate, StartData, EndData, Quest)
};

struct SaveData {
  template <class T>
  using Dic = std::optional<Map<std::string, T>>;

  int UID = 0;
  UserBase Base;
  Ptr<ActHero> AHTime;
  Ptr<DecompositionEquipSave> DecomBuyEquip;
  Ptr<::game::SmallGiftSave> SmallGiftSave;
  Ptr<::game::TrialGiftSave> TrialGiftSave;
  Ptr<MoneycardSave> MoneyCardSave;
  Ptr<EquipChallenge> EqpCha;
  Ptr<Liveness> Live;
  Ptr<LivenessWeek> LiveWeek;
  UserConst OtherConst;
  Go::Save::EquipOn EquipOn;
  std::vector<Ptr<Equip>> HaveItems;
  Ptr<QuestInfo> Quest;
  DailyInfo DailyQuest;
  FishBookInfo FishBook;
  ::game::Sign Sign;
  Map<std::string, Ptr<AchvInfo>> Achv;
  AquaInfo Aqua;
  Ptr<::game::Psionic> Psionic;
  std::vector<Ptr<FishingRec>> Record;
  ::game::PlayData PlayData;
  ::game::LastRankData LastRankData;
  bool RewardFirstGift = false;
  std::vector<Ptr<GeneralKVS>> EventDone, FirstEnter;
  Ptr<::game::SettingInfo> SettingInfo;
  BoxInfo Box;
  Dic<Ptr<::game::GiftInfo>> GiftInfo;
  Dic<Ptr<::game::MailInfo>> MailInfo;
  Dic<Ptr<::game::HandbookInfo>> HandbookInfo;
  Dic<Ptr<FreeGift>> FreeGiftInfo;
  Dic<Ptr<MapGifts>> MapGiftInfo, SurpriseGiftInfo;
  Map<std::string, Ptr<RaceInfo>> Race;
  Map<std::string, Ptr<::game::FriendShip>> FriendShip;
  Map<std::string, Ptr<FriendWA>> FriendWait, FriendApply;
  Map<std::string, std::vector<int>> EnergySend;  // by day, "yyyyMMdd"
  Dic<std::vector<Ptr<EquipSkins>>> EquipSkin;
  Dic<std::vector<Ptr<EquipEffects>>> EquipEffect;
  Map<std::string, Map<std::string, Ptr<::game::FriendEnergy>>> FriendEnergy;
  Ptr<SpecialEventData> SpeEvData = Ptr<SpecialEventData>::New();
  ::game::CoinActivity CoinActivity;
  std::optional<std::vector<Ptr<DiscountCoupons>>> Coupons;
  Ptr<::game::SeasonTheory> SeasonTheory;
  Ptr<::game::ActivityCanSave> ActivityCanSave;

  FIELDS(SaveData, UID, Base, AHTime, DecomBuyEquip, SmallGiftSave, TrialGiftSave, MoneyCardSave, EqpCha, Live,
         LiveWeek, OtherConst, EquipOn, HaveItems, Quest, DailyQuest, FishBook, Sign, Achv, Aqua, Psionic, Record,
         PlayData, LastRankData, RewardFirstGift, EventDone, FirstEnter, SettingInfo, Box, GiftInfo, MailInfo,
         HandbookInfo, FreeGiftInfo, MapGiftInfo, SurpriseGiftInfo, Race, FriendShip, FriendWait, FriendApply,
         EnergySend, EquipSkin, EquipEffect, FriendEnergy, SpeEvData, CoinActivity, Coupons, SeasonTheory,
         ActivityCanSave)
};

}  // namespace game
