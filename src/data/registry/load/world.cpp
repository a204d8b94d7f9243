/*
 * Fills the static lists and maps of zq_GameData with places, person levels, robots, heroes,
 * equipment challenges and boss data. The loaders work through the shared helpers Empty, Fill and
 * ForRows, so a table without rows leaves the earlier data in place. LoadPersons also sets the
 * unlock levels of features through G::UnlockLevel. GroupHeroesByDay reads no table: it joins the
 * results of LoadHeroDays and LoadHeroes and has to run after both.
 */
#include <algorithm>
#include <array>

#include "data/registry/load/tables.h"
#include "data/tables/WorldTables.h"
#include "engine/script/hook.h"

namespace game::load {

using G = zq_GameData;
template <class T>
using List = G::List<T>;

SCRIPT_VALUES(zq_GameData, m_dicPlace, m_listPlace, m_listNormalLevel, m_listPlaceFish, listPersionCSV,
              dicPersonOpenFunc, FishBookOpenLv, FishRankLv, DailyOpenLv, ActHeroLv, WorldBossLv, EqpChallengeLv,
              UpgradeOpenLv, AquaOpenLv, GachaOpenLv, RaceOpenLv, FriendOpenLv, LivenessLv, DecomLv, m_RobotList,
              m_listActHeroConfig, dicActHeroConfig, m_listActHeroData, dicActHeroData, m_dicEquipChallenge,
              m_listEquipChallenge, m_EquipChallengeAr, m_dicWorldBossData, m_dicWorldBossDataLive, m_WBShopInfo);

void LoadPlaceFish() {
  Fill("MapFishData", G::m_listPlaceFish);
  Complain(G::m_listPlaceFish.empty(), "m_listPlaceFish");
}

void LoadPlaces() {
  // Rows numbered 12 to 14 and 37 to 100 are left out of all three containers; 11, 15, 36 and 101
  // are kept.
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
    // Rows without a feature name have already left, so this list holds only levels that open
    // something. A name unknown to UnlockLevel still gets its entry here.
    G::dicPersonOpenFunc.push_back({row->Lv, row->funcopen});
    if (int* level = G::UnlockLevel(row->funcopen)) *level = row->Lv;
  });
  // Stable, so features opened at the same level keep the order of the table.
  std::ranges::stable_sort(G::dicPersonOpenFunc, {}, &LevelUpClass::level);
  Complain(G::listPersionCSV.empty(), "listPersionCSV");
}

void LoadRobots() {
  // Nothing is emptied first, so robots of levels that the table lacks stay in the map.
  ForRows<zq_FightRobot>("FightRobot", [](Ptr<zq_FightRobot> row) { G::m_RobotList.Set(row->Lv, row); });
}

void LoadHeroDays() {
  Empty("ActHeroConfig", G::m_listActHeroConfig, G::dicActHeroConfig);
  ForRows<zq_ActHeroConfig>("ActHeroConfig", [](Ptr<zq_ActHeroConfig> row) {
    G::dicActHeroConfig.Add(row->Week, row->Type);
    G::m_listActHeroConfig.push_back(row);
  });
  Complain(zq_GameData::text().rows("ActHeroConfig").empty(), "listActHeroConfig");
}

void LoadHeroes() {
  Fill("ActHeroData", G::m_listActHeroData);
  Complain(G::m_listActHeroData.empty(), "m_listActHeroData");
}

void GroupHeroesByDay() {
  constexpr std::array days{"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
  G::dicActHeroData.clear();
  // Without heroes the days are not looked up, so an empty day table does no harm here.
  if (G::m_listActHeroData.empty()) return;
  for (const char* day : days) {
    const int group = G::dicActHeroConfig.at(day);
    for (const Ptr<zq_ActHeroData>& hero : G::m_listActHeroData) {
      // The entry of a day is made by its first matching hero; a day whose group matches none has
      // no entry at all.
      if (hero->MonsterIndex == group) G::dicActHeroData[day].push_back(hero);
    }
  }
}

void LoadEquipChallenges() {
  constexpr int types = 3;
  Empty("EquipInstance", G::m_dicEquipChallenge, G::m_listEquipChallenge, G::m_EquipChallengeAr);
  // Needed after the clearing above, since the rows index straight into this array: type 1 goes to
  // slot 0, type 3 to slot 2.
  G::m_EquipChallengeAr.resize(types);
  ForRows<zq_EquipChallengeData>("EquipInstance", [](Ptr<zq_EquipChallengeData> row) {
    // Checked before the row is stored anywhere; ForRows adds the table and the row number to the
    // message.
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
  // Several rows may share a FishLv; they gather in one list in table order.
  ForRows<WBossRewardData>(table, [&](Ptr<WBossRewardData> row) { rewards[row->FishLv].push_back(row); });
}
void LoadBossRewards() { FillBossRewards("WorldBossData", G::m_dicWorldBossData); }
void LoadBossLiveRewards() { FillBossRewards("WorldBossLiveData", G::m_dicWorldBossDataLive); }
void LoadBossShop() { Fill("ShopsData", G::m_WBShopInfo, &WBShopData::shopID); }

}  // namespace game::load
