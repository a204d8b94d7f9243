/*
 * Combines the recorded state of the gift with what the player has paid, and notifies the
 * listeners each time the result is set.
 */
#include "payment/firstpay/FirstPayPackData.h"

#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "events/framework/ActivityDataManager.h"
#include "payment/gifts.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

constexpr const char* kId = "first_pay";
constexpr int kOpen = 0, kEarned = 2;

const TabNews news{WelfareRewardUIType::FRIST_PAY, [] {
                     const Ptr<FirstPayPackData>& gift = ActivityDataManager::firstPayData;
                     return gift && gift->Data && gift->State() == kEarned;
                   }};

}  // namespace

FirstPayPackData::FirstPayPackData() : Data(zq_GameData::GetRewardsDataByID(kId)) {
  if (Data) Recharge();
}

void FirstPayPackData::Recharge() { RechargeNum(zq_UserInfo::UserData()->RechargeNum()); }

void FirstPayPackData::RechargeNum(int value) {
  m_rechargeNum = value;
  SetState();
}

void FirstPayPackData::SetState() {
  const std::optional<int> told = ZqUtil::GetGiftState(kId);
  // An open gift becomes 2 after the first payment: 0 with a count of 1 gives 2, 0 with a count of
  // 0 stays 0. Taken, closed and unknown pass through unchanged.
  State(told == kOpen && m_rechargeNum >= 1 ? kEarned : told);
}

void FirstPayPackData::State(std::optional<int> value) {
  m_state = value;
  DataChange(value, m_rechargeNum);
  act();
}

}  // namespace game
