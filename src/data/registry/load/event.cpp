/*
 * Loads the tables for quests, achievements, sign-in calendars, wheels, festivals and seasons into
 * the containers of zq_GameData, and builds the region codes. Most loaders hand a table to the
 * common Fill and then sort or check the result. Season quests get a further grouping by opening
 * day, made from the list just filled. Regions are the exception: they come from zq_CommonValue
 * and not from the data text.
 */
#include "data/constants/zq_CommonValue.h"
#include "data/registry/load/tables.h"
#include "data/tables/EventTables.h"
#include "engine/script/hook.h"

namespace game::load {

using G = zq_GameData;

SCRIPT_VALUES(zq_GameData, m_dicMainQuest, m_ListMainQuest, dicDailyQuest, ListDailyQuest, ListDailyQuestRest,
              m_dicAchvData, m_listAchivData, m_listLiveData, m_listLiveRewData, m_dicSevenDData, m_DicSignConfig,
              m_ListSignConfig, m_DicSignReward, ListSign, listSignJewel, listFortuneWheel, m_ListXinChun,
              m_ListRedPack, dicSeasonTheoryRewardData, listSeasonTheoryRewardData, dicSeasonTheoryQuestData,
              dicSeasonTheoryQuestDataByOpenDays, listSeasonTheoryQuestData, dicSeasonTheoryPayData,
              listSeasonTheoryPayData, dicPAndC_CToE, dicPAndC_EToC, listProvinceCity, listProvinceCity_English);

void LoadMainQuests() { Fill("MainQuestData", G::m_ListMainQuest, G::m_dicMainQuest, &zq_QuestData::m_strID); }

void LoadDailyQuests() {
  Fill("QuestData", G::ListDailyQuest, G::dicDailyQuest, &zq_DailyQuestData::m_strID);
  Complain(G::ListDailyQuest.empty(), "ListQuest");
}

// LoadData does not run this one; it is there for scripts to call by name.
void LoadDailyResets() {
  G::ListDailyQuestRest.clear();
  Fill("DailyQuestResetData", G::ListDailyQuestRest);
  Complain(G::ListDailyQuestRest.empty(), "ListDailyQuestRest");
}

void LoadAchievements() {
  // m_strKind and m_strCondition are still spelled as in the table here; LoadData lowers them
  // after all loaders have run.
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
    // A row whose Item1 is the word "Empty" is left out, so a lookup by its ID finds nothing.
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
  // Asks the table for its rows and not the list, so the complaint is about the data text having
  // none.
  Complain(zq_GameData::text().rows("SignJewelData").empty(), "listSignJewel");
}

void LoadFestivalTasks() { Fill("XinChunData", G::m_ListXinChun); }
void LoadRedPackets() { Fill("RedPackData", G::m_ListRedPack); }

void LoadWheels() {
  Fill("FortuneWheelData", G::listFortuneWheel);
  Complain(zq_GameData::text().rows("FortuneWheelData").empty(), "listFortuneWheel");
}

void LoadSeasonLevels() {
  Fill("SeasonTheoryRewardData", G::listSeasonTheoryRewardData, G::dicSeasonTheoryRewardData,
       &SeasonTheoryRewardData::Lv);
}

void LoadSeasonQuests() {
  Fill("SeasonTheoryQuestData", G::listSeasonTheoryQuestData, G::dicSeasonTheoryQuestData, &SeasonTheoryQuestData::ID);
  Empty("SeasonTheoryQuestData", G::dicSeasonTheoryQuestDataByOpenDays);
  // Needs the list that Fill has just made. The groups hold the same records as the list, in its
  // order.
  for (const Ptr<SeasonTheoryQuestData>& quest : G::listSeasonTheoryQuestData) {
    // Only days 1 to 7 are grouped. A quest with Open 0 or 8 is still found in the list and by its
    // ID, and a day without quests gets no group.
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
  // Assigning replaces all former entries, so the whole country under code 1 is the first entry of
  // both dictionaries.
  G::dicPAndC_CToE = {{"全国", 1}};
  G::dicPAndC_EToC = {{1, "全国"}};
  // Enters name and code in both directions, which keeps the two dictionaries mirror images of
  // each other.
  const auto enter = [](const std::string& name, int code) {
    G::dicPAndC_CToE.Add(name, code);
    G::dicPAndC_EToC.Add(code, name);
  };
  int province = zq_CommonValue::FirstProvince;
  // A province has no code of its own in the constants: it is counted up from FirstProvince, so
  // changing the order of the regions changes their codes.
  for (const zq_CommonValue::Region& region : zq_CommonValue::Regions()) {
    enter(region.province, province);
    std::vector<int> codes;
    for (const std::string& city : region.cities) {
      // The size before the push is the city's index. The third city of province 12 gets 12 * 100
      // + 10 + 2 = 1212. A province has room for 100 cities before its codes meet those of the
      // next.
      codes.push_back(province * 100 + 10 + static_cast<int>(codes.size()));
      enter(city, codes.back());
    }
    // Both lists are pushed together, so the same two indexes give a city's name in one and its
    // code in the other.
    G::listProvinceCity.push_back(region.cities);
    G::listProvinceCity_English.push_back(codes);
    ++province;
  }
}

}  // namespace game::load
