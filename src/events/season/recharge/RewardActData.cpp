/*
 * Gives the rows of a tier what they show: its threshold in the server's unit, its rewards as one
 * list, and counts and amounts as text. ShowRewards takes such a list as GetItems builds, fills
 * the cells with it and has RewardCount shorten the numbers. How a number reads depends on the pay
 * channel and the language, so it is worked out on each call and not kept.
 */
#include "events/season/recharge/RewardActData.h"

#include "data/zq_PropCommon.h"
#include "engine/log.h"
#include "engine/widgets.h"
#include "items/cells/ItemSmallPrefab.h"
#include "platform/AndroidPGoogle.h"
#include "platform/SinglPay.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/amounts.h"
#include "ui/text/builtIn.h"
#include "ui/text/durations.h"

namespace game {

namespace {

constexpr int kMany = 10'000;

bool IsGoogle() { return SinglPay::OnlinePayType == PayType_Online::google; }

bool CountsInWan() { return !IsGoogle() && IsChinese(); }

}  // namespace

int RewardActData::Recharge() const { return IsGoogle() ? recharge : recharge * 10; }

// Built on the first call and kept, so later changes to R1 to T4 don't show in it. Unused slots
// are left out: with "Empty" in R2, the reward of R3 stands second.
const std::vector<Ptr<zq_QuestItem>>& RewardActData::GetItems() {
  if (m_arrItem) return *m_arrItem;
  m_arrItem.emplace();
  for (const zq_QuestItem& item : {zq_QuestItem{R1, N1, T1}, {R2, N2, T2}, {R3, N3, T3}, {R4, N4, T4}}) {
    if (!item.ID.empty() && item.ID != "Empty") m_arrItem->push_back(Ptr<zq_QuestItem>::New(item));
  }
  return *m_arrItem;
}

std::string ZqUtil::RewardCount(int count) {
  if (count < kMany) return std::to_string(count);
  const int unit = CountsInWan() ? kMany : 1000;
  // Cut off, not rounded: 15390 becomes 1.5万 or 15.3K, and 20000 becomes 2万 or 20K without a
  // decimal.
  const int tenth = count / (unit / 10) % 10;
  return std::to_string(count / unit) + (tenth == 0 ? "" : "." + std::to_string(tenth)) + (CountsInWan() ? "万" : "K");
}

std::string ZqUtil::InMoney(const std::string& key, int amount) {
  return LocalizationFishS::Get(AndroidPGoogle::IsGoogle() ? key + "_Google" : key, {DoPrice2Yuan(amount)});
}

void ZqUtil::ShowRewards(const std::vector<Ref<ItemSmallPrefab>>& cells, const std::vector<Ptr<zq_QuestItem>>& items) {
  constexpr Color usual{1, 1, 253 / 255.0F, 1}, many{254 / 255.0F, 215 / 255.0F, 1 / 255.0F, 1};
  for (std::size_t i = 0; i < cells.size(); ++i) {
    cells[i]->node()->active(i < items.size());
    if (i >= items.size()) continue;
    const zq_QuestItem& item = *items[i];
    Log::Guard(item.ID, [&] { cells[i]->Init(item.ID, item.Cont, true, item.Time, false, true); });
    const bool isSkin = zq_PropCommon::TryType(item.ID) == zq_PropType::PT_Skin;
    // For a skin Cont is a length of time and must not be shortened like a number.
    cells[i]->Count(isSkin ? TimeToString(item.Cont) : RewardCount(item.Cont), item.Cont < kMany ? usual : many);
  }
}

}  // namespace game
