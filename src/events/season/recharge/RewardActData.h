// A tier of an event that pays for purchases or spent jewels: what it takes, and what it pays.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "data/Equip.h"

namespace game {

class ItemSmallPrefab;

struct RewardActData {
  int ID = 0, ActID = 0, ActType = 0;
  int recharge = 0;  // as the board has it
  int MoneyType = 0, MoneyNum = 0;
  std::string R1, R2, R3, R4;
  int N1 = 0, N2 = 0, N3 = 0, N4 = 0, T1 = 0, T2 = 0, T3 = 0, T4 = 0;
  FIELDS(RewardActData, ID, ActID, ActType, recharge, MoneyType, MoneyNum, R1, R2, R3, R4, N1, N2, N3, N4, T1, T2, T3,
         T4)

  // What it takes, in the unit in which the server counts: hundredths of the money, tenths of jewels.
  int Recharge() const;
  void Recharge(int raw) { recharge = raw; }
  const std::vector<Ptr<zq_QuestItem>>& GetItems();  // up to four

 private:
  std::optional<std::vector<Ptr<zq_QuestItem>>> m_arrItem;
};

namespace ZqUtil {

// A reward in its cell, with the count that these events show. The cells that are left are hidden.
void ShowRewards(const std::vector<Ref<ItemSmallPrefab>>& cells, const std::vector<Ptr<zq_QuestItem>>& items);
std::string RewardCount(int count);  // "15K"
// The text of a key, which has a second form for other currencies, with an amount in hundredths.
std::string InMoney(const std::string& key, int amount);

}  // namespace ZqUtil

}  // namespace game
