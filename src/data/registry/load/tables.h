// What the loaders of the tables share, and their list. Each stands in the file of its theme.
#pragma once

#include <algorithm>
#include <stdexcept>

#include "core/Debugger.h"
#include "data/zq_GameData.h"

namespace game::load {

// Equipment
void LoadBait();
void LoadRods();
void LoadReels();
void LoadLines();
void LoadEtc();
void LoadSkins();
void LoadEffects();
void LoadTrials();
void LoadOptions();
void LoadDebris();
void LoadGetRoads();
void LoadBagSizes();

// Fish
void LoadFish();
void LoadTutorialFish();
void LoadTankFish();
void LoadTanks();
void LoadPsionicFish();
void LoadChapters();
void LoadBookEntries();
void LoadStarChests();

// Places and levels
void LoadPlaceFish();
void LoadPlaces();
void LoadPersons();
void LoadRobots();
void LoadHeroDays();
void LoadHeroes();
void GroupHeroesByDay();
void LoadEquipChallenges();
void LoadBossRewards();
void LoadBossLiveRewards();
void LoadBossShop();

// Shops
void LoadBoxes();
void LoadBoxItems();
void LoadMarket();
void LoadEventShops();
void LoadLimitShop();
void LoadPresents();
void LoadGifts();
void LoadGiftShelves();
void LoadProducts();
void LoadMonthCards();
void LoadRewards();

// Quests and events
void LoadMainQuests();
void LoadDailyQuests();
void LoadDailyResets();
void LoadAchievements();
void LoadLiveness();
void LoadLivenessChests();
void LoadSevenDays();
void LoadCalendars();
void LoadCalendarDays();
void LoadSignIn();
void LoadJewelDays();
void LoadFestivalTasks();
void LoadRedPackets();
void LoadWheels();
void LoadSeasonLevels();
void LoadSeasonQuests();
void LoadSeasonProducts();
void LoadRegions();

// What only scripts ask for
void LoadPropAwards();
void LoadNpcRanks();
void LoadNpcFactors();

// Reads the rows in order. A failure names the table and the row, and ends the load.
template <class T, class Visit>
void ForRows(const char* table, Visit visit) {
  const std::vector<DataRow>& rows = zq_GameData::text().rows(table);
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
  if (!zq_GameData::text().rows(table).empty()) (containers.clear(), ...);
}

inline void Complain(bool empty, std::string_view name) {
  if (empty) Debugger::LogError(std::string(name) + " Count == 0 ！！");
}

template <class T>
void Fill(const char* table, zq_GameData::List<T>& list) {
  Empty(table, list);
  ForRows<T>(table, [&](Ptr<T> row) { list.push_back(row); });
}

template <class T, class K>
void Fill(const char* table, Map<K, Ptr<T>>& dic, K T::* key) {
  Empty(table, dic);
  ForRows<T>(table, [&](Ptr<T> row) { dic.Add((*row).*key, row); });
}

template <class T, class K, class Base>
void Fill(const char* table, zq_GameData::List<T>& list, Map<K, Ptr<T>>& dic, K Base::* key) {
  Empty(table, list, dic);
  ForRows<T>(table, [&](Ptr<T> row) {
    list.push_back(row);
    dic.Add((*row).*key, row);
  });
}

template <class T, class Key>
void SortBy(zq_GameData::List<T>& list, Key key) {
  std::ranges::stable_sort(list, {}, [key](const Ptr<T>& row) { return (*row).*key; });
}

// The first row of an id counts; the others are only named in the log.
template <class T, class K>
void FillFirst(const char* table, zq_GameData::List<T>& list, Map<K, Ptr<T>>& dic, K T::* key) {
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

}  // namespace game::load
