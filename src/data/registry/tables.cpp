// Where the tables lie.
#include "data/zq_GameData.h"

namespace game {

// The type at the head of a definition out here is looked up in the namespace, before the class is
// named, so the class's own List, Dic and DicInt wouldn't be found. These aliases bring them in
// for this source.
template <class T>
using List = zq_GameData::List<T>;
template <class T>
using Dic = zq_GameData::Dic<T>;
template <class T>
using DicInt = zq_GameData::DicInt<T>;

// None of these definitions has an initialiser, so the tables start as default construction leaves
// them. Their order against globals of other sources isn't fixed, so the constructor of such a
// global mustn't count on them. A type changed here has to change in the class as well.
Dic<zq_FishData> zq_GameData::m_dicFish;
// The name after the comma needs its own zq_GameData:: in front; without it the line would define
// a new variable of the namespace and leave the static member undefined.
List<zq_FishData> zq_GameData::ListFish, zq_GameData::ListChristmas;
DicInt<zq_TutFishData> zq_GameData::m_dicTutFishData;
List<zq_TutFishData> zq_GameData::m_listTutFishData;
List<zq_CreateFishRareData> zq_GameData::ListCreateFishRare;
// A DicInt despite its name, while m_dicNpcDmgRank below is a List: take the way to reach a row
// from the type, not from the name.
DicInt<zq_NewFishCSV> zq_GameData::listFishCSV;
Dic<zq_Data_Aquarium> zq_GameData::dicAquarium;
List<zq_Data_Aquarium> zq_GameData::ListAquarium;
Dic<zq_Data_AquaFish> zq_GameData::dicAquaFish;
List<zq_Data_AquaFish> zq_GameData::ListAquaFish;
Dic<PsionicFishData> zq_GameData::m_DicPsionicFish;
List<zq_HandBookMainData> zq_GameData::ListHandBook;
Dic<zq_HandBookSubData> zq_GameData::dicHandBook;
// Two steps lead to a row: the outer number picks a DicInt, and the key within that picks the
// reward.
Map<int, DicInt<zq_HandbookStarReward>> zq_GameData::m_dicHandbookStarReward;
Dic<zq_BookSubGradeData> zq_GameData::dicSubGradeBook;
Dic<zq_MapData> zq_GameData::m_dicPlace;
List<zq_MapData> zq_GameData::m_listPlace, zq_GameData::m_listNormalLevel;
List<zq_MapFishData> zq_GameData::m_listPlaceFish;
DicInt<zq_NewPersionCSV> zq_GameData::listPersionCSV;
// A vector despite its name, so an entry is reached by its position or by a search.
std::vector<LevelUpClass> zq_GameData::dicPersonOpenFunc;
Map<int, Ptr<zq_FightRobot>> zq_GameData::m_RobotList;
List<zq_NpcDmgRank> zq_GameData::m_dicNpcDmgRank;
List<zq_NpcDmgPARM> zq_GameData::m_dicNpcDmgPARM;
List<zq_ActHeroConfig> zq_GameData::m_listActHeroConfig;
Map<std::string, int> zq_GameData::dicActHeroConfig;
List<zq_ActHeroData> zq_GameData::m_listActHeroData;
Map<std::string, List<zq_ActHeroData>> zq_GameData::dicActHeroData;
DicInt<zq_EquipChallengeData> zq_GameData::m_dicEquipChallenge;
List<zq_EquipChallengeData> zq_GameData::m_listEquipChallenge;
// Entries are held by value, so growing the vector may move them, and a pointer or reference to
// one doesn't outlive that.
std::vector<zq_EquipChallengeArray> zq_GameData::m_EquipChallengeAr;
Map<int, List<WBossRewardData>> zq_GameData::m_dicWorldBossData, zq_GameData::m_dicWorldBossDataLive;
Dic<WBShopData> zq_GameData::m_WBShopInfo;
Dic<zq_RodOptionData> zq_GameData::listOption;
List<zq_DebrisData> zq_GameData::_ListOfDebris;
Dic<zq_GachaData> zq_GameData::dicBoxData;
List<zq_PropAwardData> zq_GameData::ListPropAward;
List<MarketData> zq_GameData::m_listMarketData;
List<ActShopData> zq_GameData::listActShopData;
List<zq_LimitTheShop> zq_GameData::m_dicLimitShop;
Dic<zq_PresentData> zq_GameData::dicPresent;
Dic<zq_GetRoadData> zq_GameData::m_dicGetRoadData;
DicInt<zq_InvenExtendData> zq_GameData::dicInvenExtend;
List<zq_GiftData1> zq_GameData::m_listGiftData1;
Dic<zq_GiftData1> zq_GameData::m_dicGiftData1;
DicInt<zq_ShowGiftData> zq_GameData::m_dicShowGiftData;
DicInt<zq_PayData> zq_GameData::DicPayOnline, zq_GameData::DicPayOnline_Ori;
DicInt<zq_PayData> zq_GameData::DicPayDanji, zq_GameData::_dicPayIos;
DicInt<MonthCardData> zq_GameData::m_DicMonthCardData;
List<MonthCardData> zq_GameData::m_ListMonthCardData;
Dic<zq_QuestData> zq_GameData::m_dicMainQuest;
List<zq_QuestData> zq_GameData::m_ListMainQuest;
Dic<zq_DailyQuestData> zq_GameData::dicDailyQuest;
List<zq_DailyQuestData> zq_GameData::ListDailyQuest;
List<zq_DailyQuestResetData> zq_GameData::ListDailyQuestRest;
Dic<zq_AchvData> zq_GameData::m_dicAchvData;
List<zq_AchvData> zq_GameData::m_listAchivData;
List<LivenessData> zq_GameData::m_listLiveData;
List<LivenessRewardsData> zq_GameData::m_listLiveRewData;
Dic<zq_RewardsData> zq_GameData::m_dicRewardsData;
List<zq_RewardsData> zq_GameData::m_ListRewardsData;
Map<std::string, Ptr<zq_MailData>> zq_GameData::m_dicMailData;
DicInt<SevenDaysSignData> zq_GameData::m_dicSevenDData;
DicInt<SignConfigTable> zq_GameData::m_DicSignConfig;
List<SignConfigTable> zq_GameData::m_ListSignConfig;
Map<int, DicInt<SignRewardsData>> zq_GameData::m_DicSignReward;
List<zq_SignData> zq_GameData::ListSign;
List<zq_SignJewelData> zq_GameData::listSignJewel;
List<zq_FortuneWheelData> zq_GameData::listFortuneWheel;
List<zq_XinChunData> zq_GameData::m_ListXinChun;
List<zq_RedPackData> zq_GameData::m_ListRedPack;
DicInt<SeasonTheoryRewardData> zq_GameData::dicSeasonTheoryRewardData;
List<SeasonTheoryRewardData> zq_GameData::listSeasonTheoryRewardData;
Dic<SeasonTheoryQuestData> zq_GameData::dicSeasonTheoryQuestData;
// One number leads to a whole list, so several quests can stand under the same key.
Map<int, List<SeasonTheoryQuestData>> zq_GameData::dicSeasonTheoryQuestDataByOpenDays;
List<SeasonTheoryQuestData> zq_GameData::listSeasonTheoryQuestData;
Dic<SeasonTheoryPayData> zq_GameData::dicSeasonTheoryPayData;
List<SeasonTheoryPayData> zq_GameData::listSeasonTheoryPayData;
// This map and the next mirror each other, text to number and number to text, so an entry changed
// in one calls for the same change in the other.
Map<std::string, int> zq_GameData::dicPAndC_CToE;
Map<int, std::string> zq_GameData::dicPAndC_EToC;
// The inner vectors may differ in length, so check an inner index against its own vector and not
// against a neighbour.
std::vector<std::vector<std::string>> zq_GameData::listProvinceCity;
std::vector<std::vector<int>> zq_GameData::listProvinceCity_English;

}  // namespace game
