// Events that lower the prices of chests and of the hot products. A discount is the percentage that is to be paid: 100
// is the full price.
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/values.h"
#include "events/framework/WelfareRewardUIType.h"

namespace game {
using namespace engine;

struct ActivityItemData;

// A new event is marked until the player has looked at its page.
class DiscountActBase {
 public:
  DiscountActBase() = default;

  std::string Name;  // of the mark and in reports
  WelfareRewardUIType UIType = WelfareRewardUIType::NULL0;
  DateTime StartTime, EndTime;
  int mainTenCount = 0, ReceiveNum = 0;  // discounts, and those that are some

  bool IsNew() const { return m_isNew; }
  void Seen();
  ActionGeneric<bool> RedDotCtr;    // whenever it has become new or seen
  static inline ActionDefault act;  // the same, of any

 protected:
  DiscountActBase(const ActivityItemData& entry, WelfareRewardUIType type, std::string_view name);
  void Count(const std::vector<int>& discounts);

 private:
  std::string End() const;
  bool m_isNew = false;
};

struct BoxDiscountData : DiscountActBase {
  BoxDiscountData() = default;
  explicit BoxDiscountData(const ActivityItemData& entry);
  std::vector<int> GACHA;  // ten and one of each kind of chest
};

struct LimitShopDiscountData : DiscountActBase {
  LimitShopDiscountData() = default;
  explicit LimitShopDiscountData(const ActivityItemData& entry);
  std::vector<int> LimitShop;  // by group of products
};

}  // namespace game
