// All configuration tables, loaded once during start-up and read by every feature. Look-ups answer the stored row
// itself, or none; those whose caller counts on a row throw when there is none.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/Equip.h"
#include "data/registry/DataText.h"
#include "engine/math.h"
#include "engine/values.h"

namespace game {

struct ActShopData;
struct EquipProperties;
struct LivenessData;
struct LivenessRewardsData;
struct MarketData;
struct MonthCardData;
struct PsionicFishData;
struct SeasonTheoryPayData;
struct SeasonTheoryQuestData;
struct SeasonTheoryRewardData;
struct SevenDaysSignData;
struct SignConfigTable;
struct SignRewardsData;
struct WBossRewardData;
struct WBShopData;
struct zq_AchvData;
struct zq_ActHeroConfig;
struct zq_ActHeroData;
struct zq_BookSubGradeData;
struct zq_CreateFishRareData;
struct zq_DailyQuestData;
struct zq_DailyQuestResetData;
struct zq_Data_AquaFish;
struct zq_Data_Aquarium;
struct zq_DebrisData;
struct zq_EquipAbilityInfo;
struct zq_EquipChallengeData;
struct zq_FightRobot;
struct zq_FishData;
struct zq_FortuneWheelData;
struct zq_GachaData;
struct zq_GachaItemData;
struct zq_GetRoadData;
struct zq_GiftData;
struct zq_GiftData1;
struct zq_HandBookMainData;
struct zq_HandBookSubData;
struct zq_HandbookStarReward;
struct zq_InvenExtendData;
struct zq_LimitTheShop;
struct zq_MailData;
struct zq_MapData;
struct zq_MapFishData;
struct zq_NewFishCSV;
struct zq_NewPersionCSV;
struct zq_NpcDmgPARM;
struct zq_NpcDmgRank;
struct zq_PayData;
struct zq_PresentData;
struct zq_PropAwardData;
struct zq_PropData;
struct zq_PropData_Reel;
struct zq_PropData_Rod;
struct zq_QuestData;
struct zq_RedPackData;
struct zq_RewardsData;
struct zq_RodOptionData;
struct zq_ShowGiftData;
struct zq_SignData;
struct zq_SignJewelData;
struct zq_TutFishData;
struct zq_XinChunData;

// A feature or place that opens at a level.
struct LevelUpClass {
  int level = 0;
  std::string ID;
  FIELDS(LevelUpClass, level, ID)
};

// The instances of one challenge type, by difficulty.
struct zq_EquipChallengeArray {
  std::vector<Ptr<zq_EquipChallengeData>> m_EquipChallenge;
  FIELDS(zq_EquipChallengeArray, m_EquipChallenge)
};

struct zq_GameData {
  template <class T>
  using List = std::vector<Ptr<T>>;
  template <class T>
  using Dic = Map<std::string, Ptr<T>>;
  template <class T>
  using DicInt = Map<int, Ptr<T>>;

  // --- The load
  // Raises what a table cannot be loaded with, "FishData, row 3: …"; the tables after it then stay empty.
  static void LoadData(std::string text);
  static void _LoadFixData();        // for scripts, after the last table
  static void DuplicateTableData();  // for scripts alone
  static void _LoadFixFile(std::string_view name);
  // Takes over a text without loading its tables. What stands before a fault in it is kept.
  static void SetText(std::string text);
  static void Report(const std::string& problem);
  static inline void (*onProblem)(std::string_view) = nullptr;
  static std::vector<int> MakeArrayInt(std::string_view str);
  static Vec3 MakeVector3(std::string_view str);
  static List<zq_MapFishData> MakeMapFishArray(std::string_view mapid);
  // Runs one table's loader again by its name, as "_LoadFishData"; false when there is none.
  static bool Reload(std::string_view loader);
  static const DataText& text();

  // --- Item ids
  static bool IsGold(std::string_view id);
  static bool IsCash(std::string_view id);
  static bool IsEnergy(std::string_view id);
  static bool IsExp(std::string_view id);
  static bool IsFishCoin(std::string_view id);
  static bool IsActivityCoin(std::string_view id);
  static bool IsActHero(std::string_view id);
  static bool IsCoins(std::string_view id);  // of an event
  static bool IsPsionicFishDebris(std::string_view id);
  static bool IsKey(std::string_view id);
  static bool IsKey_King(std::string_view id);
  static bool IsKey_Silver(std::string_view id);
  static bool IsKey_Copper(std::string_view id);
  static bool IsCoupon(std::string_view id);
  static bool isSkin(std::string_view id);
  static bool isEffect(std::string_view id);
  static bool IsFish(std::string_view id);
  static bool IsPlace(std::string_view id);
  static bool IsMarlinFish(const Ptr<zq_FishData>& fish);
  static std::string ReturnCurrCoinsID(int acttype, int index);

  // --- Fish
  static Dic<zq_FishData> m_dicFish;
  static List<zq_FishData> ListFish, ListChristmas;
  static DicInt<zq_TutFishData> m_dicTutFishData;
  static List<zq_TutFishData> m_listTutFishData;
  static Ptr<zq_FishData> GetFish(std::string_view id);
  static Ptr<zq_FishData> GetFishData(std::string_view id);  // the same
  static Ptr<zq_TutFishData> CurrFishData();                 // for the number of the player's catches, if it has one
  // How rare fish are, by a ratio, and how they fight: no table brings these yet.
  static List<zq_CreateFishRareData> ListCreateFishRare;
  static DicInt<zq_NewFishCSV> listFishCSV;
  static Ptr<zq_CreateFishRareData> GetCreateFishRare(int nCurRatio);  // the last one for all beyond
  static Ptr<zq_NewFishCSV> GetFishCSV(std::string_view strId);        // 101 for no id; that one has to be there

  static Dic<zq_Data_Aquarium> dicAquarium;
  static List<zq_Data_Aquarium> ListAquarium;
  static Dic<zq_Data_AquaFish> dicAquaFish;
  static List<zq_Data_AquaFish> ListAquaFish;
  static Dic<PsionicFishData> m_DicPsionicFish;
  static const Dic<zq_Data_Aquarium>& getAquariums();
  static Ptr<zq_Data_Aquarium> GetAquarium(std::string_view id);
  static Ptr<zq_Data_AquaFish> GetAquaFish(std::string_view id);
  static int GetFishGold(int primeGold, int goldPerGrowth, int baseGrowthMinutes, int elapsedMinutes);
  static int GetFishGoldPerSec(int primeGold, int goldPerGrowth, int baseGrowthMinutes, int totalSeconds);
  static int GetGrowthGoldPerGrade(int iFishGrade, const Ptr<zq_FishData>& data);

  static List<zq_HandBookMainData> ListHandBook;
  static Dic<zq_HandBookSubData> dicHandBook;
  static Map<int, DicInt<zq_HandbookStarReward>> m_dicHandbookStarReward;
  static Dic<zq_BookSubGradeData> dicSubGradeBook;  // by place; no table brings it yet
  static int GetDicHandBookCount();
  static Ptr<zq_HandBookSubData> GetHandBook(std::string_view id);
  static Ptr<zq_BookSubGradeData> GetSubGradeBook(std::string_view strPlaceId);
  static std::vector<Ptr<Equip>> GetHandbookStarReward(int level, int star);

  // --- Places and levels
  static Dic<zq_MapData> m_dicPlace;
  static List<zq_MapData> m_listPlace, m_listNormalLevel;
  static List<zq_MapFishData> m_listPlaceFish;
  static int GetCount();                                      // of the places
  static Ptr<zq_MapData> GetPlace(std::string_view placeId);  // throws
  static std::string GetGPlaceBossID(std::string_view placeId);

  static DicInt<zq_NewPersionCSV> listPersionCSV;
  static std::vector<LevelUpClass> dicPersonOpenFunc;  // by level
  static inline int FishBookOpenLv = 0, FishRankLv = 0, DailyOpenLv = 0, ActHeroLv = 0, WorldBossLv = 0,
                    EqpChallengeLv = 0, UpgradeOpenLv = 0, AquaOpenLv = 0, GachaOpenLv = 0, RaceOpenLv = 0,
                    FriendOpenLv = 0, LivenessLv = 0, DecomLv = 0;
  static Ptr<zq_NewPersionCSV> GetPersionCSV(int level);
  static float GetPersonDMG(int level);  // these four throw
  static int GetMinExp(int level);
  static int GetMaxExp(int level);
  static std::string GetFunOpen(int level);
  static int GetLevelByExp(int exp);
  static float GetExpPercent(int level, int currExp);
  static int GetExpBasePercent(int iLv, float fPercet);  // the total at this part of the level
  static bool CanOpenFun(std::string_view funName);
  static int GetOpenFunLevel(std::string_view funName);  // by the rows themselves, without the last one; else 1
  static int* UnlockLevel(std::string_view funName);     // null for what is no feature

  static Map<int, Ptr<zq_FightRobot>> m_RobotList;  // by player level
  // What others do to a fish, by level; only scripts load these.
  static List<zq_NpcDmgRank> m_dicNpcDmgRank;
  static List<zq_NpcDmgPARM> m_dicNpcDmgPARM;
  static List<zq_ActHeroConfig> m_listActHeroConfig;
  static Map<std::string, int> dicActHeroConfig;
  static List<zq_ActHeroData> m_listActHeroData;
  static Map<std::string, List<zq_ActHeroData>> dicActHeroData;
  static int GetActHeroTypeByWeek(std::string_view week);                    // throws
  static List<zq_ActHeroData>& GetActHeroDataByWeek(std::string_view week);  // throws
  static DicInt<zq_EquipChallengeData> m_dicEquipChallenge;
  static List<zq_EquipChallengeData> m_listEquipChallenge;
  static std::vector<zq_EquipChallengeArray> m_EquipChallengeAr;  // three
  static Map<int, List<WBossRewardData>> m_dicWorldBossData, m_dicWorldBossDataLive;
  static Dic<WBShopData> m_WBShopInfo;

  // --- Equipment; the items themselves stand in zq_PropCommon
  static Dic<zq_RodOptionData> listOption;
  static List<zq_DebrisData> _ListOfDebris;
  static Ptr<zq_PropData_Rod> GetRodData(std::string_view equipID, int upgLv);
  static Ptr<zq_PropData_Reel> GetReelData(std::string_view equipID, int upgLv);
  static Ptr<zq_PropData_Rod> GetRodCurData(const Ptr<Equip>& equip);
  static Ptr<zq_PropData_Reel> GetReelCurData(const Ptr<Equip>& equip);
  static Ptr<zq_PropData_Rod> GetRodUpdData(const Ptr<Equip>& equip);
  static Ptr<zq_PropData_Reel> GetReelUpdData(const Ptr<Equip>& equip);
  // Of a rod or reel; none for any other kind.
  static Ptr<zq_PropData> GetLevelRow(std::string_view equipID, int upgLv);
  static bool CanUpg(const Ptr<Equip>& equip);
  // The highest level that can be reached now with the debris held, else the present one.
  static Ptr<zq_PropData> CanUpgData(const Ptr<Equip>& equip);
  static int GetAllDebris(std::string_view RodAndReelId);
  static Ptr<zq_GetRoadData> GetEquipData(std::string_view equipID);
  static float GetOption(std::string_view ID, std::string_view LV);
  static std::string GetOption_Name(std::string_view ID, bool isRod, const zq_EquipAbilityInfo& currEquip);
  static Ptr<zq_DebrisData> GetDebrisDataById(std::string_view _id);
  static List<zq_DebrisData> GetDebrisListByType(int _level);
  // The best owned rod and reel for this water, and by how much they beat the worn ones.
  struct BestEquip {
    std::string RodID, ReelID;
    float RodDMG = 0, ReelDMG = 0;
    explicit operator bool() const { return !RodID.empty() || !ReelID.empty(); }
  };
  static BestEquip GetMaxPowRod();
  struct BestUpgrade {
    Ptr<zq_PropData_Rod> rod;
    Ptr<zq_PropData_Reel> reel;
    explicit operator bool() const { return rod || reel; }
  };
  static BestUpgrade GetDebrisMaxPow();
  static void OneKeyToChangeEquip(std::string_view RodID, std::string_view ReelID);
  static void EndIndexGuideChange();

  // --- Boxes and shops
  static Dic<zq_GachaData> dicBoxData;
  static List<zq_PropAwardData> ListPropAward;  // only scripts load it
  static const Dic<zq_GachaData>& GetBoxData();
  static std::string GetGaChaName(int level, int type);
  static List<zq_GachaItemData> GetGaChaItemList(int level, int type);
  static bool GachaHaveItem(std::string_view ItemId, int level, int type);
  static List<zq_GachaItemData> GetGaChaItemListOfId(std::string_view _id, int _level);
  static Ptr<zq_GachaData> GetBoxData_King(int level);
  static Ptr<zq_GachaData> GetBoxData_Copper(int level);
  static List<zq_GachaData> GetBoxTypeDataList(int type);
  static List<zq_GachaData> GetBoxDataList_King();
  static List<zq_GachaData> GetAllChallengeGachaData();

  static List<MarketData> m_listMarketData;
  static List<ActShopData> listActShopData;
  static List<zq_LimitTheShop> m_dicLimitShop;
  static Dic<zq_PresentData> dicPresent;
  static List<zq_LimitTheShop> GetLimitShopData(std::string_view group, int level);
  static Ptr<zq_PresentData> GetPresent_ByItemId(std::string_view rodId);
  static Ptr<zq_PresentData> GetPresent_ByMapId(std::string_view mapId);

  static Dic<zq_GetRoadData> m_dicGetRoadData;
  static DicInt<zq_InvenExtendData> dicInvenExtend;
  static int GetDicInvenExtendNum();
  static Ptr<zq_InvenExtendData> GetBuySlot(int cur_slot_size);
  static Ptr<zq_InvenExtendData> GetLastBuySlot();

  static List<zq_GiftData1> m_listGiftData1;
  static Dic<zq_GiftData1> m_dicGiftData1;
  static DicInt<zq_ShowGiftData> m_dicShowGiftData;
  static Ptr<zq_GiftData> GetGiftData(int giftLv);  // none: the packs of old are gone, unless a script brings them
  static Ptr<zq_GiftData1> GetGiftData1(std::string_view giftId);
  static Ptr<zq_ShowGiftData> GetShowGiftData(int sceneIndex);
  static List<zq_GiftData1> GetGiftGroup(int group);
  // The packs to show in a scene; nothing when it has no shelf.
  static std::optional<List<zq_GiftData1>> GetSceneGift(int sceneIndex);

  static DicInt<zq_PayData> DicPayOnline, DicPayOnline_Ori, DicPayDanji, _dicPayIos;
  static const DicInt<zq_PayData>& GetPayDataOnline();
  static const DicInt<zq_PayData>& GetPayDataOnlineOri();  // as the table has them
  static const DicInt<zq_PayData>& GetPayDataDanji();
  static const DicInt<zq_PayData>& GetPayDataIos();
  static DicInt<MonthCardData> m_DicMonthCardData;
  static List<MonthCardData> m_ListMonthCardData;

  // --- Quests and events
  static Dic<zq_QuestData> m_dicMainQuest;
  static List<zq_QuestData> m_ListMainQuest;
  static Dic<zq_DailyQuestData> dicDailyQuest;
  static List<zq_DailyQuestData> ListDailyQuest;
  static List<zq_DailyQuestResetData> ListDailyQuestRest;
  static const List<zq_QuestData>& GetMainQuestList();
  static Ptr<zq_QuestData> GetMainQuestByID(std::string_view ID);
  static int GetMainQuestType();  // of the present quest; 0 without one
  static int GetMainQuestType_ToCast();
  static int GetMainQuestScene();
  static Ptr<zq_DailyQuestData> GetQuest(std::string_view id);
  static Ptr<zq_DailyQuestResetData> GetQuestDaily_ResetData(int level);

  static Dic<zq_AchvData> m_dicAchvData;
  static List<zq_AchvData> m_listAchivData;
  static Ptr<zq_AchvData> GetAchivData(std::string_view id);
  static List<LivenessData> m_listLiveData;            // by id
  static List<LivenessRewardsData> m_listLiveRewData;  // by points

  static Dic<zq_RewardsData> m_dicRewardsData;
  static List<zq_RewardsData> m_ListRewardsData;
  static Ptr<zq_RewardsData> GetRewardsDataByID(std::string_view ID);
  // Whether a reward mail of a race or world boss repeats one seen before and must not show.
  static Map<std::string, Ptr<zq_MailData>> m_dicMailData;  // by id, as the server tells them
  static bool GetIsRewardWorldBoosOrRaceMail(const Ptr<zq_MailData>& data);

  static DicInt<SevenDaysSignData> m_dicSevenDData;
  static DicInt<SignConfigTable> m_DicSignConfig;
  static List<SignConfigTable> m_ListSignConfig;
  static Map<int, DicInt<SignRewardsData>> m_DicSignReward;  // by calendar and day
  static List<zq_SignData> ListSign;
  static List<zq_SignJewelData> listSignJewel;
  static List<zq_FortuneWheelData> listFortuneWheel;
  static List<zq_XinChunData> m_ListXinChun;
  static List<zq_RedPackData> m_ListRedPack;

  static DicInt<SeasonTheoryRewardData> dicSeasonTheoryRewardData;
  static List<SeasonTheoryRewardData> listSeasonTheoryRewardData;
  static Dic<SeasonTheoryQuestData> dicSeasonTheoryQuestData;
  static Map<int, List<SeasonTheoryQuestData>> dicSeasonTheoryQuestDataByOpenDays;
  static List<SeasonTheoryQuestData> listSeasonTheoryQuestData;
  static Dic<SeasonTheoryPayData> dicSeasonTheoryPayData;
  static List<SeasonTheoryPayData> listSeasonTheoryPayData;
  static Ptr<SeasonTheoryRewardData> GetSeasonTheoryRewardDataLv(int Lv);
  static Ptr<SeasonTheoryQuestData> GetSeasonTheoryQuestDataID(std::string_view ID);
  static Ptr<SeasonTheoryPayData> GetSeasonTheoryPayDataID(std::string_view ID);
  static List<SeasonTheoryQuestData>* GetListSeasonTheoryQuestDataOpenDays(int openDays);

  // --- Regions: names and codes of provinces and cities
  static Map<std::string, int> dicPAndC_CToE;
  static Map<int, std::string> dicPAndC_EToC;
  static std::vector<std::vector<std::string>> listProvinceCity;
  static std::vector<std::vector<int>> listProvinceCity_English;

 private:
  static Ptr<zq_GachaData> BestBox(int type, int level);
};

}  // namespace game
