// The load: one loader a table, in a fixed order, then what is worked out across tables.
#include <algorithm>
#include <array>

#include "boot/update/HotUpdate.h"
#include "core/Debugger.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/script/hook.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "items/zq_PropCommon.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

using G = zq_GameData;
using P = zq_PropCommon;
template <class T>
using List = G::List<T>;

DataText& TheText() {
  static DataText text;
  return text;
}

// Reads the rows in order. A failure names the table and the row, and ends the load.
template <class T, class Visit>
void ForRows(const char* table, Visit visit) {
  const std::vector<DataRow>& rows = TheText().rows(table);
  for (std::size_t i = 0; i < rows.size(); ++i) {
    try {
      visit(ReadRow<T>(rows[i]));
    } catch (const std::exception& failure) {
      throw std::runtime_error(std::string(table) + ", row " + std::to_string(i + 1) + ": " + failure.what());
    }
  }
}

// An empty table leaves the containers as they were.
template <class... Containers>
void Empty(const char* table, Containers&... containers) {
  if (!TheText().rows(table).empty()) (containers.clear(), ...);
}

void Complain(bool empty, std::string_view name) {
  if (empty) Debugger::LogError(std::string(name) + " Count == 0 ！！");
}

template <class T>
void Fill(const char* table, List<T>& list) {
  Empty(table, list);
  ForRows<T>(table, [&](Ptr<T> row) { list.push_back(row); });
}

template <class T, class K>
void Fill(const char* table, Map<K, Ptr<T>>& dic, K T::*key) {
  Empty(table, dic);
  ForRows<T>(table, [&](Ptr<T> row) { dic.Add((*row).*key, row); });
}

template <class T, class K, class Base>
void Fill(const char* table, List<T>& list, Map<K, Ptr<T>>& dic, K Base::*key) {
  Empty(table, list, dic);
  ForRows<T>(table, [&](Ptr<T> row) {
    list.push_back(row);
    dic.Add((*row).*key, row);
  });
}

template <class T, class Key>
void SortBy(List<T>& list, Key key) {
  std::ranges::stable_sort(list, {}, [key](const Ptr<T>& row) { return (*row).*key; });
}

// --- Equipment --------------------------------------------------------------------------------------------------------

// Every level goes into `total`; the row that stands for the item into the other two.
template <class T>
void FillLevels(const char* table, List<T>& total, List<T>& list, G::Dic<T>& dic) {
  Empty(table, total, list, dic);
  ForRows<T>(table, [&](Ptr<T> row) {
    total.push_back(row);
    if (row->UpWay != 0) return;
    list.push_back(row);
    dic.Add(row->m_strID, row);
  });
}

void LoadBait() {
  constexpr int lastOldLure = 40100;
  Empty("ItemBaitData", P::m_dicPropLure, P::m_listPropLure);
  ForRows<zq_PropData_Lure>("ItemBaitData", [](Ptr<zq_PropData_Lure> row) {
    if (row->m_nNO <= lastOldLure) return;
    P::m_dicPropLure.Add(row->m_strID, row);
    P::m_listPropLure.push_back(row);
  });
  Complain(P::m_listPropLure.empty(), "m_listPropLure");
}

void LoadRods() {
  FillLevels("ItemRodData", P::m_listTotalPropRod, P::m_listPropRod, P::m_dicPropRod);
  Complain(P::m_listPropRod.empty(), "m_listPropRod");
}

void LoadReels() {
  FillLevels("ItemReelData", P::m_listTotalPropReel, P::m_listPropReel, P::m_dicPropReel);
  Complain(P::m_listPropReel.empty(), "m_listPropReel");
}

void LoadLines() {
  Fill("ItemLineData", P::m_listPropLine, P::m_dicPropLine, &zq_PropData::m_strID);
  SortBy(P::m_listPropLine, &zq_PropData_Line::m_nPriority);
  Complain(P::m_listPropLine.empty(), "m_listPropLine");
}

void LoadEtc() { Fill("ItemEtcData", P::m_listPropEtc, P::m_dicPropEtc, &zq_PropData::m_strID); }

template <class T>
void FillLooks(const char* table, std::string T::*id, G::Dic<T>& dic, Map<std::string, List<T>>& ofEquipment) {
  Empty(table, dic, ofEquipment);
  ForRows<T>(table, [&](Ptr<T> row) {
    ofEquipment[row->m_strID].push_back(row);
    dic.Set((*row).*id, row);
  });
}

void LoadSkins() {
  FillLooks("ItemSkinData", &EquipSkinData::SkinId, P::m_dicPropSkin, P::m_dicPropEquipSkins);
  if (P::m_dicPropEquipSkins.empty()) Debugger::LogError("zq_PropCommon.m_dicPropEquipSkins.Count == 0");
  if (P::m_dicPropSkin.empty()) Debugger::LogError("zq_PropCommon.m_dicPropSkin.Count == 0");
}

void LoadEffects() {
  FillLooks("ItemEffectData", &EquipEffectData::EffectId, P::m_dicPropEffect, P::m_dicPropEquipEffects);
  if (P::m_dicPropEquipEffects.empty()) Debugger::LogError("zq_PropCommon.m_dicPropEquipEffects.Count == 0");
  if (P::m_dicPropEffect.empty()) Debugger::LogError("zq_PropCommon.m_dicPropEffect.Count == 0");
}

void LoadTrials() {
  Empty("ItemTrialData", P::m_dicPropTrial);
  ForRows<EquipTrialData>("ItemTrialData",
                          [](Ptr<EquipTrialData> row) { P::m_dicPropTrial.Set(row->TrialID, row); });
  if (P::m_dicPropTrial.empty()) Debugger::LogError("zq_PropCommon.m_dicPropTrial.Count == 0");
}

void LoadOptions() {
  Fill("RodOptionData", G::listOption, &zq_RodOptionData::ID);
  Complain(G::listOption.empty(), "listOption");
}

void LoadDebris() {
  Fill("DebrisData", G::_ListOfDebris);
  Complain(G::_ListOfDebris.empty(), "_ListOfDebris");
}

void LoadGetRoads() { Fill("GetRoadData", G::m_dicGetRoadData, &zq_GetRoadData::EquipID); }

void LoadBagSizes() {
  Empty("InvenExtendData", G::dicInvenExtend);
  ForRows<zq_InvenExtendData>("InvenExtendData", [](Ptr<zq_InvenExtendData> row) {
    G::dicInvenExtend.Set(row->m_iBeforeBagSize, row);
  });
  Complain(G::dicInvenExtend.empty(), "dicInvenExtend");
}

// --- Fish -------------------------------------------------------------------------------------------------------------

void LoadFish() {
  constexpr std::string_view festiveArea = "0191";
  Empty("FishData", G::m_dicFish, G::ListFish, G::ListChristmas);
  ForRows<zq_FishData>("FishData", [&](Ptr<zq_FishData> row) {
    G::m_dicFish.Add(row->m_strID, row);
    G::ListFish.push_back(row);
    if (row->m_strHabitat == "0") return;
    if (row->m_strHabitat.size() < 8) throw std::invalid_argument("\"" + row->m_strHabitat + "\" is no home place");
    if (row->m_strHabitat.substr(4, 4) == festiveArea) G::ListChristmas.push_back(row);
  });
  Complain(G::ListFish.empty(), "listFish");
}

// The first row of an id counts; the others are only named in the log.
template <class T, class K>
void FillFirst(const char* table, List<T>& list, Map<K, Ptr<T>>& dic, K T::*key) {
  Empty(table, list, dic);
  ForRows<T>(table, [&](Ptr<T> row) {
    if (dic.contains((*row).*key)) {
      Debugger::LogError("---GameData--strCjId---error" + engine::detail::KeyText((*row).*key));
      return;
    }
    dic.Add((*row).*key, row);
    list.push_back(row);
  });
}

void LoadTutorialFish() {
  FillFirst("TutFishData", G::m_listTutFishData, G::m_dicTutFishData, &zq_TutFishData::ID);
  Complain(G::m_listTutFishData.empty(), "m_listTutFishData");
}

void LoadTankFish() {
  Fill("AquaFishData", G::ListAquaFish, G::dicAquaFish, &zq_Data_AquaFish::m_strFishID);
  Complain(TheText().rows("AquaFishData").empty(), "listAquaFish");
}

void LoadTanks() {
  constexpr int lastTank = 5;
  Empty("AquariumData", G::dicAquarium, G::ListAquarium);
  ForRows<zq_Data_Aquarium>("AquariumData", [](Ptr<zq_Data_Aquarium> row) {
    const std::string& id = row->m_strAquaID;
    const auto number = id.size() > 6 ? Text::ToInt(id.substr(6, 1)) : std::nullopt;
    if (!number) throw std::invalid_argument("\"" + id + "\" is no tank");
    if (*number > lastTank) return;
    G::dicAquarium.Add(id, row);
    G::ListAquarium.push_back(row);
  });
  Complain(G::ListAquarium.empty(), "ListAquarium");
}

void LoadPsionicFish() { Fill("PsionicFishData", G::m_DicPsionicFish, &PsionicFishData::FishId); }

void LoadChapters() {
  constexpr std::size_t mostChapters = 9;
  Empty("HandBookMainData", G::dicHandBook, G::ListHandBook);
  ForRows<zq_HandBookMainData>("HandBookMainData", [](Ptr<zq_HandBookMainData> row) {
    if (G::ListHandBook.size() < mostChapters) G::ListHandBook.push_back(row);
  });
  Complain(G::ListHandBook.empty(), "ListHandBook");
}

// The five characters that name a place, as "01_02", in the ids of chapters and fish.
std::string PlacePart(const std::string& id, std::size_t at) {
  if (id.size() < at + 5) throw std::invalid_argument("\"" + id + "\" names no place");
  return id.substr(at, 5);
}

void LoadBookEntries() {
  Complain(TheText().rows("HandBookSubData").empty(), "listSubData");
  ForRows<zq_HandBookSubData>("HandBookSubData", [](Ptr<zq_HandBookSubData> row) {
    G::dicHandBook.Add(row->m_strSubBookFishID, row);
    for (const Ptr<zq_HandBookMainData>& chapter : G::ListHandBook) {
      const bool same = PlacePart(chapter->m_strHandBookID, 8) == PlacePart(row->m_strSubBookFishID, 5);
      if (same && row->m_iType == 1) chapter->m_subDataList.push_back(row);
    }
  });
}

void LoadStarChests() {
  constexpr int levels = 12;
  Empty("HandBookStarReward", G::m_dicHandbookStarReward);
  for (int level = 1; level <= levels; ++level) G::m_dicHandbookStarReward.Set(level, {});
  ForRows<zq_HandbookStarReward>("HandBookStarReward", [](Ptr<zq_HandbookStarReward> row) {
    G::m_dicHandbookStarReward.at(row->Level).Set(row->Star, row);
  });
}

// --- Places and levels ------------------------------------------------------------------------------------------------

void LoadPlaceFish() {
  Fill("MapFishData", G::m_listPlaceFish);
  Complain(G::m_listPlaceFish.empty(), "m_listPlaceFish");
}

void LoadPlaces() {
  const auto taken = [](int no) { return no <= 11 || (no >= 15 && no <= 36) || no >= 101; };
  Empty("MapData", G::m_dicPlace, G::m_listPlace, G::m_listNormalLevel);
  ForRows<zq_MapData>("MapData", [&](Ptr<zq_MapData> row) {
    if (!taken(row->m_iNO)) return;
    G::m_dicPlace.Add(row->m_strID, row);
    G::m_listPlace.push_back(row);
    if (row->m_iNO <= 11) G::m_listNormalLevel.push_back(row);
  });
  Complain(G::m_listPlace.empty(), "m_listPlace");
  Complain(G::m_listNormalLevel.empty(), "m_listNormalLevel");
}

void LoadPersons() {
  Empty("Person", G::listPersionCSV, G::dicPersonOpenFunc);
  ForRows<zq_NewPersionCSV>("Person", [](Ptr<zq_NewPersionCSV> row) {
    G::listPersionCSV.Add(row->Lv, row);
    if (row->funcopen.empty()) return;
    G::dicPersonOpenFunc.push_back({row->Lv, row->funcopen});
    if (int* level = G::UnlockLevel(row->funcopen)) *level = row->Lv;
  });
  std::ranges::stable_sort(G::dicPersonOpenFunc, {}, &LevelUpClass::level);
  Complain(G::listPersionCSV.empty(), "listPersionCSV");
}

void LoadRobots() {
  ForRows<zq_FightRobot>("FightRobot", [](Ptr<zq_FightRobot> row) { G::m_RobotList.Set(row->Lv, row); });
}

void LoadHeroDays() {
  Empty("ActHeroConfig", G::m_listActHeroConfig, G::dicActHeroConfig);
  ForRows<zq_ActHeroConfig>("ActHeroConfig", [](Ptr<zq_ActHeroConfig> row) {
    G::dicActHeroConfig.Add(row->Week, row->Type);
    G::m_listActHeroConfig.push_back(row);
  });
  Complain(TheText().rows("ActHeroConfig").empty(), "listActHeroConfig");
}

void LoadHeroes() {
  Fill("ActHeroData", G::m_listActHeroData);
  Complain(G::m_listActHeroData.empty(), "m_listActHeroData");
}

void GroupHeroesByDay() {
  constexpr std::array days{"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
  G::dicActHeroData.clear();
  if (G::m_listActHeroData.empty()) return;
  for (const char* day : days) {
    const int group = G::dicActHeroConfig.at(day);
    for (const Ptr<zq_ActHeroData>& hero : G::m_listActHeroData) {
      if (hero->MonsterIndex == group) G::dicActHeroData[day].push_back(hero);
    }
  }
}

void LoadEquipChallenges() {
  constexpr int types = 3;
  Empty("EquipInstance", G::m_dicEquipChallenge, G::m_listEquipChallenge, G::m_EquipChallengeAr);
  G::m_EquipChallengeAr.resize(types);
  ForRows<zq_EquipChallengeData>("EquipInstance", [](Ptr<zq_EquipChallengeData> row) {
    if (row->ChallengeType < 1 || row->ChallengeType > types) throw std::invalid_argument("unknown challenge type");
    G::m_dicEquipChallenge.Add(row->ID, row);
    G::m_listEquipChallenge.push_back(row);
    G::m_EquipChallengeAr[static_cast<std::size_t>(row->ChallengeType - 1)].m_EquipChallenge.push_back(row);
  });
  for (zq_EquipChallengeArray& one : G::m_EquipChallengeAr) {
    SortBy(one.m_EquipChallenge, &zq_EquipChallengeData::DifficultyType);
  }
}

void FillBossRewards(const char* table, Map<int, List<WBossRewardData>>& rewards) {
  Empty(table, rewards);
  ForRows<WBossRewardData>(table, [&](Ptr<WBossRewardData> row) { rewards[row->FishLv].push_back(row); });
}
void LoadBossRewards() { FillBossRewards("WorldBossData", G::m_dicWorldBossData); }
void LoadBossLiveRewards() { FillBossRewards("WorldBossLiveData", G::m_dicWorldBossDataLive); }
void LoadBossShop() { Fill("ShopsData", G::m_WBShopInfo, &WBShopData::shopID); }

// --- Shops ------------------------------------------------------------------------------------------------------------

void LoadBoxes() {
  Fill("GachaData", G::dicBoxData, &zq_GachaData::m_strID);
  Complain(G::dicBoxData.empty(), "dicBoxData");
}

void LoadBoxItems() {
  for (const char* table : {"GachaItemKingData", "GachaItemSliverData", "GachaItemCopperData"}) {
    ForRows<zq_GachaItemData>(table, [](Ptr<zq_GachaItemData> row) {
      if (const Ptr<zq_GachaData>* box = G::dicBoxData.get(row->m_strBoxID)) (*box)->m_listItem.push_back(row);
    });
  }
}

void LoadMarket() {
  G::m_listMarketData.clear();
  Fill("Marketdata", G::m_listMarketData);
  Complain(G::m_listMarketData.empty(), "m_listMarketData");
}

void LoadEventShops() {
  Fill("ActShopData", G::listActShopData);
  Complain(TheText().rows("ActShopData").empty(), "listActShopData");
}

void LoadLimitShop() {
  G::m_dicLimitShop.clear();
  Fill("LimitTheShop", G::m_dicLimitShop);
  Complain(G::m_dicLimitShop.empty(), "m_dicLimitShop");
}

void LoadPresents() {
  G::dicPresent.clear();
  Fill("PresentData", G::dicPresent, &zq_PresentData::m_RewardId);
  Complain(G::dicPresent.empty(), "dicPresent");
}

void LoadGifts() {
  Fill("GiftData1", G::m_listGiftData1, G::m_dicGiftData1, &zq_GiftData1::GiftId);
  Complain(G::m_listGiftData1.empty(), "m_listGiftData1");
  Complain(G::m_dicGiftData1.empty(), "m_dicGiftData1");
}

void LoadGiftShelves() {
  Fill("ShowGiftData", G::m_dicShowGiftData, &zq_ShowGiftData::SceneIndex);
  Complain(G::m_dicShowGiftData.empty(), "m_dicShowGiftData");
}

void LoadProducts() {
  Empty("PayData", G::DicPayOnline_Ori, G::DicPayOnline, G::DicPayDanji);
  ForRows<zq_PayData>("PayData", [](Ptr<zq_PayData> row) {
    switch (row->m_iType) {
      case 0:
        G::DicPayOnline.Set(row->m_iIdx, row);
        G::DicPayOnline_Ori.Set(row->m_iIdx, Ptr<zq_PayData>::New(*row));  // keeps the table's values
        return;
      case 1: return G::DicPayDanji.Set(row->m_iIdx, row);
      case 2: return G::_dicPayIos.Set(row->m_iIdx, row);
      default: Debugger::LogError("payData load Error .....");
    }
  });
  Complain(G::DicPayOnline_Ori.empty(), "DicPayOnline_Ori");
  Complain(G::DicPayOnline.empty(), "DicPayOnline");
  Complain(G::DicPayDanji.empty(), "DicPayDanji");
}

void LoadMonthCards() {
  Fill("MonthCard", G::m_ListMonthCardData, G::m_DicMonthCardData, &MonthCardData::Id);
  SortBy(G::m_ListMonthCardData, &MonthCardData::Id);
  std::ranges::reverse(G::m_ListMonthCardData);
  Complain(G::m_DicMonthCardData.empty(), "m_DicMonthCardData");
}

void LoadRewards() { Fill("RewardsData", G::m_ListRewardsData, G::m_dicRewardsData, &zq_RewardsData::m_ID); }

// --- Quests and events ------------------------------------------------------------------------------------------------

void LoadMainQuests() { Fill("MainQuestData", G::m_ListMainQuest, G::m_dicMainQuest, &zq_QuestData::m_strID); }

void LoadDailyQuests() {
  Fill("QuestData", G::ListDailyQuest, G::dicDailyQuest, &zq_DailyQuestData::m_strID);
  Complain(G::ListDailyQuest.empty(), "ListQuest");
}

void LoadDailyResets() {
  G::ListDailyQuestRest.clear();
  Fill("DailyQuestResetData", G::ListDailyQuestRest);
  Complain(G::ListDailyQuestRest.empty(), "ListDailyQuestRest");
}

void LoadAchievements() {
  FillFirst("AchvData", G::m_listAchivData, G::m_dicAchvData, &zq_AchvData::m_strCjId);
  Complain(G::m_listAchivData.empty(), "m_listAchivData");
}

void LoadLiveness() {
  Fill("LivenessData", G::m_listLiveData);
  SortBy(G::m_listLiveData, &LivenessData::ID);
  Complain(G::m_listLiveData.empty(), "m_listLiveData");
}

void LoadLivenessChests() {
  Fill("LivenessRewardData", G::m_listLiveRewData);
  SortBy(G::m_listLiveRewData, &LivenessRewardsData::LiveNum);
  Complain(G::m_listLiveRewData.empty(), "m_listLiveRewData");
}

void LoadSevenDays() {
  G::m_dicSevenDData.clear();
  ForRows<SevenDaysSignData>("SevenDayRewards", [](Ptr<SevenDaysSignData> row) {
    if (row->Item1 != "Empty") G::m_dicSevenDData.Add(row->ID, row);
  });
}

void LoadCalendars() {
  Fill("SignLandData", G::m_ListSignConfig, G::m_DicSignConfig, &SignConfigTable::Id);
  if (G::m_DicSignConfig.empty()) Debugger::LogError("m_DicSignConfig.Count == 0  ！！");
}

void LoadCalendarDays() {
  Empty("SignReward", G::m_DicSignReward);
  ForRows<SignRewardsData>("SignReward",
                           [](Ptr<SignRewardsData> row) { G::m_DicSignReward[row->SignId].Add(row->Days, row); });
  if (G::m_DicSignReward.empty()) Debugger::LogError("m_DicSignReward.Count == 0 ！！");
}

void LoadSignIn() {
  G::ListSign.clear();
  Fill("SignData", G::ListSign);
  Complain(G::ListSign.empty(), "ListSign");
}

void LoadJewelDays() {
  Fill("SignJewelData", G::listSignJewel);
  Complain(TheText().rows("SignJewelData").empty(), "listSignJewel");
}

void LoadFestivalTasks() { Fill("XinChunData", G::m_ListXinChun); }
void LoadRedPackets() { Fill("RedPackData", G::m_ListRedPack); }

void LoadWheels() {
  Fill("FortuneWheelData", G::listFortuneWheel);
  Complain(TheText().rows("FortuneWheelData").empty(), "listFortuneWheel");
}

void LoadSeasonLevels() {
  Fill("SeasonTheoryRewardData", G::listSeasonTheoryRewardData, G::dicSeasonTheoryRewardData,
       &SeasonTheoryRewardData::Lv);
}

void LoadSeasonQuests() {
  Fill("SeasonTheoryQuestData", G::listSeasonTheoryQuestData, G::dicSeasonTheoryQuestData, &SeasonTheoryQuestData::ID);
  Empty("SeasonTheoryQuestData", G::dicSeasonTheoryQuestDataByOpenDays);
  for (const Ptr<SeasonTheoryQuestData>& quest : G::listSeasonTheoryQuestData) {
    if (quest->Open >= 1 && quest->Open <= 7) G::dicSeasonTheoryQuestDataByOpenDays[quest->Open].push_back(quest);
  }
}

void LoadSeasonProducts() {
  Fill("SeasonTheoryPayData", G::listSeasonTheoryPayData, G::dicSeasonTheoryPayData, &SeasonTheoryPayData::ID);
}

// Names and codes of regions, from the game's constants.
void LoadRegions() {
  G::listProvinceCity.clear();
  G::listProvinceCity_English.clear();
  G::dicPAndC_CToE = {{"全国", 1}};
  G::dicPAndC_EToC = {{1, "全国"}};
  const auto enter = [](const std::string& name, int code) {
    G::dicPAndC_CToE.Add(name, code);
    G::dicPAndC_EToC.Add(code, name);
  };
  int province = zq_CommonValue::FirstProvince;
  for (const zq_CommonValue::Region& region : zq_CommonValue::Regions()) {
    enter(region.province, province);
    std::vector<int> codes;
    for (const std::string& city : region.cities) {
      codes.push_back(province * 100 + 10 + static_cast<int>(codes.size()));
      enter(city, codes.back());
    }
    G::listProvinceCity.push_back(region.cities);
    G::listProvinceCity_English.push_back(codes);
    ++province;
  }
}

// --- The order --------------------------------------------------------------------------------------------------------

template <void (*load)()>
struct Load {};

// Scripts can replace each one, and run it by its name.
class Loader {
 public:
  template <void (*load)()>
  Loader(const char* name, Load<load>) : m_slot("zq_GameData", name, [](ScriptCall&) { load(); }), m_load(load) {}
  std::string_view name() const { return m_slot.operation(); }
  void Run() const { m_slot.filled() ? m_slot.Call({}, nullptr, nullptr) : m_load(); }

 private:
  HookSlot m_slot;
  void (*m_load)();
};

const Loader kLoaders[] = {
    {"_LoadGetRoadData", Load<LoadGetRoads>()},
    {"_LoadAchvData", Load<LoadAchievements>()},
    {"_LoadActHeroData", Load<LoadHeroes>()},
    {"_LoadMarketData", Load<LoadMarket>()},
    {"_LoadTutFishData", Load<LoadTutorialFish>()},
    {"_LoadAquaFishData", Load<LoadTankFish>()},
    {"_LoadAquariumData", Load<LoadTanks>()},
    {"_LoadFishData", Load<LoadFish>()},
    {"_LoadEquipChallengeData", Load<LoadEquipChallenges>()},
    {"_LoadLivenessData", Load<LoadLiveness>()},
    {"_LoadLivenessRewardData", Load<LoadLivenessChests>()},
    {"_LoadPsionicFishData", Load<LoadPsionicFish>()},
    {"_LoadMapFishData", Load<LoadPlaceFish>()},
    {"_LoadGacheData", Load<LoadBoxes>()},
    {"_LoadGachaItemData", Load<LoadBoxItems>()},
    {"_LoadGiftData1", Load<LoadGifts>()},
    {"_LoadShowGiftData", Load<LoadGiftShelves>()},
    {"_LoadHandbookMainData", Load<LoadChapters>()},
    {"_LoadHandbookSubData", Load<LoadBookEntries>()},
    {"_LoadHandbookStarReward", Load<LoadStarChests>()},
    {"_LoadInvenExtendData", Load<LoadBagSizes>()},
    {"_LoadBaitData", Load<LoadBait>()},
    {"_LoadRodData", Load<LoadRods>()},
    {"_LoadReelData", Load<LoadReels>()},
    {"_LoadLineData", Load<LoadLines>()},
    {"_LoadEtcData", Load<LoadEtc>()},
    {"_LoadMapData", Load<LoadPlaces>()},
    {"_LoadWoldBossRewardData", Load<LoadBossRewards>()},
    {"_LoadWoldBossLiveRewardData", Load<LoadBossLiveRewards>()},
    {"_LoadPayData", Load<LoadProducts>()},
    {"_LoadPersonData", Load<LoadPersons>()},
    {"_LoadMainQuestData", Load<LoadMainQuests>()},
    {"_LoadRewardsData", Load<LoadRewards>()},
    {"_LoadWBossShopData", Load<LoadBossShop>()},
    {"_LoadSevenSignData", Load<LoadSevenDays>()},
    {"_LoadQuestData", Load<LoadDailyQuests>()},
    {"_LoadRodOptionData", Load<LoadOptions>()},
    {"_LoadSignLandData", Load<LoadCalendars>()},
    {"_LoadSignRewardData", Load<LoadCalendarDays>()},
    {"_LoadMonthCard", Load<LoadMonthCards>()},
    {"_LoadDebrisData", Load<LoadDebris>()},
    {"_LoadActHeroConfig", Load<LoadHeroDays>()},
    {"_LoadCommonValue", Load<LoadRegions>()},
    {"_LoadXinChunData", Load<LoadFestivalTasks>()},
    {"_LoadSignJewelData", Load<LoadJewelDays>()},
    {"_LoadRedPacketData", Load<LoadRedPackets>()},
    {"_FortuneWheelData", Load<LoadWheels>()},
    {"_ActShopData", Load<LoadEventShops>()},
    {"_LoadActHeroDic", Load<GroupHeroesByDay>()},
    {"_LoadFightRobotDic", Load<LoadRobots>()},
    {"_LoadEquipSkinData", Load<LoadSkins>()},
    {"_LoadEquipTrialData", Load<LoadTrials>()},
    {"_LoadEquipEffectData", Load<LoadEffects>()},
    {"_LoadSeasonTheoryRewardData", Load<LoadSeasonLevels>()},
    {"_LoadSeasonTheoryQuestData", Load<LoadSeasonQuests>()},
    {"_LoadSeasonTheoryPayData", Load<LoadSeasonProducts>()},
};

// Only scripts run these.
const Loader kOtherLoaders[] = {
    {"_LoadDailyQuestResetData", Load<LoadDailyResets>()},
    {"_LoadSignData", Load<LoadSignIn>()},
    {"_LoadLimitTheShop", Load<LoadLimitShop>()},
    {"_LoadPresentData", Load<LoadPresents>()},
};

void WorkOutAcrossTables() {
  for (const Ptr<zq_FishData>& fish : G::ListFish) fish->m_arrCategory = G::MakeArrayInt(fish->m_strCategory);
  for (const Ptr<zq_MapData>& place : G::m_listPlace) place->m_fishes = G::MakeMapFishArray(place->m_strID);
  for (std::size_t i = 0; i < G::m_listPlaceFish.size(); ++i) {
    zq_MapFishData& fish = *G::m_listPlaceFish[i];
    fish.m_fishData = G::GetFish(fish.m_strFishID);
    if (!fish.m_fishData) {
      Log::Error("MapFishData, row " + std::to_string(i + 1) + ": there is no fish \"" + fish.m_strFishID + "\"");
    }
  }
  for (const Ptr<zq_Data_AquaFish>& fish : G::ListAquaFish) {
    fish->m_v3FishCenterPos = G::MakeVector3(fish->m_strFishCenterPos);
  }
  for (const Ptr<zq_AchvData>& achievement : G::m_listAchivData) {
    achievement->m_strKind = Text::Lower(achievement->m_strKind);
    achievement->m_strCondition = Text::Lower(achievement->m_strCondition);
  }
}

void Report(const std::string& problem) {
  GoUtilS::ExEvent(problem);
  Log::Error(problem);
}

}  // namespace

void zq_GameData::_LoadFixData() { SCRIPT_HOOK(zq_GameData, _LoadFixData); }

const DataText& zq_GameData::text() { return TheText(); }

void zq_GameData::LoadData(std::string text) {
  SCRIPT_HOOK(zq_GameData, LoadData, text);
  std::string problem;
  TheText() = DataText(std::move(text), problem);
  if (!problem.empty()) Report(problem);
  try {
    for (const Loader& loader : kLoaders) loader.Run();
  } catch (...) {
    GoUtilS::ExEvent("LoadData ex : " + Log::Failure());
    throw;
  }
  try {
    _LoadFixData();
  } catch (...) {
    Report("_LoadFixData ex : " + Log::Failure());
  }
  WorkOutAcrossTables();
}

bool zq_GameData::Reload(std::string_view name) {
  const auto run = [name](const auto& loaders) {
    const auto found = std::ranges::find(loaders, name, &Loader::name);
    if (found == std::end(loaders)) return false;
    found->Run();
    return true;
  };
  return run(kLoaders) || run(kOtherLoaders);
}

void zq_GameData::_LoadFixFile(std::string_view name) {
  SCRIPT_HOOK(zq_GameData, _LoadFixFile, name);
  const auto path = Files::Inside(HotUpdate::Path(), name);
  const auto text = path ? Files::ReadText(*path) : std::nullopt;
  std::string problem = "it cannot be read";
  if (text) {
    problem.clear();
    const DataText fixed(*text, problem);
    if (problem.empty()) TheText() = fixed;
  }
  if (!problem.empty()) Report("_LoadFixFile name :" + std::string(name) + " err : " + problem);
}

// "[1,2]" or "1:2"; a word that is no number swallows what follows it.
std::vector<int> zq_GameData::MakeArrayInt(std::string_view str) {
  SCRIPT_HOOK(zq_GameData, MakeArrayInt, str);
  std::vector<int> numbers;
  std::string token;
  for (char c : std::string(str) + ",") {
    if (c != '[' && c != ']' && c != ',' && c != ':') {
      token += c;
    } else if (const auto number = Text::ToDouble(token)) {
      numbers.push_back(static_cast<int>(*number));
      token.clear();
    }
  }
  return numbers;
}

Vec3 zq_GameData::MakeVector3(std::string_view str) {
  SCRIPT_HOOK(zq_GameData, MakeVector3, str);
  const std::vector<std::string> parts = Text::Split(str, ",");
  const auto part = [&parts](std::size_t i) { return i < parts.size() ? Text::Float(parts[i]) : 0; };
  return {part(0), part(1), part(2)};
}

zq_GameData::List<zq_MapFishData> zq_GameData::MakeMapFishArray(std::string_view mapid) {
  SCRIPT_HOOK(zq_GameData, MakeMapFishArray, mapid);
  List<zq_MapFishData> result;
  for (const Ptr<zq_MapFishData>& fish : m_listPlaceFish) {
    if (fish->m_strMapID == mapid && (fish->m_iTypeGroup == 1 || fish->m_iTypeGroup == 10)) result.push_back(fish);
  }
  return result;
}

}  // namespace game
