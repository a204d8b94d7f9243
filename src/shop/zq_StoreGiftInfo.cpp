/*
 * Turns the gift packs in zq_NetConfig into what a store can show: their rewards, the gear behind
 * an id and whether an offer still runs. Offers are timed by the server clock in ToolTime, while
 * purchase counts live in Preferences under the product id. DicGiftStoreInfo derives its lookup
 * from ListGiftStoreInfo.
 */
#include "shop/zq_StoreGiftInfo.h"

#include "core/ToolTime.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/device.h"
#include "items/StoreItem.h"
#include "platform/SinglPay.h"
#include "ui/text/durations.h"

namespace game {

int zq_StoreGiftInfo::BuyCount() const { return Preferences::Int(m_strProductId); }

// Stores the total it is given, so a caller who counts one more purchase must add it to BuyCount()
// first.
void zq_StoreGiftInfo::BuyCount(int count) const {
  Preferences::Set(m_strProductId, count);
  Preferences::Save();
}

std::vector<Ptr<RewardItem>> zq_StoreGiftInfo::ParseReward(const Configs& configs) {
  std::vector<Ptr<RewardItem>> rewards;
  if (!configs) return rewards;
  for (const Ptr<RewardItemConfig>& config : *configs) {
    rewards.push_back(Ptr<RewardItem>::New(RewardItem{static_cast<RewardType>(config->m_iRewardType), config->m_iCount,
                                                      0, config->m_iUpgrade, config->m_strItemId, config->m_strEvtDesc,
                                                      config->isDoubleFirst != 0}));
  }
  return rewards;
}

Ptr<StoreItem> zq_StoreGiftInfo::ParseStoreItem(const std::string& propId) {
  using enum zq_PropType;
  // The order matters when an id exists in several tables: the first kind that has it wins.
  for (const zq_PropType kind : {PT_Rod, PT_Reel, PT_Lure, PT_Line, PT_DebrisRod, PT_DebrisReel}) {
    if (!zq_PropCommon::IsExistProp(kind, propId)) continue;
    return Ptr<StoreItem>::New(kind, *zq_PropCommon::GetPropItem(kind, propId));
  }
  return nullptr;
}

bool zq_StoreGiftInfo::IsPayCodeChannel() {
  using enum PayType_Online;
  const PayType_Online channel = SinglPay::OnlinePayType;
  return channel == mi || channel == baidu || channel == lenovo || channel == kupai || channel == samsung;
}

bool zq_StoreGiftInfo::IsInTime(std::string_view startTime, std::string_view endTime) {
  const DateTime now = ToolTime::SerTimeNewest;
  // The start belongs to the offer and the end doesn't, so of two offers that meet at noon just
  // the later one runs at noon.
  return ToolTime::StringToDate(startTime) <= now && now < ToolTime::StringToDate(endTime);
}

std::string zq_StoreGiftInfo::TimeLimitMinutes(std::string_view endTime) {
  const TimeSpan left = ToolTime::StringToDate(endTime) - ToolTime::SerTimeNewest;
  return left > TimeSpan() ? ZqUtil::TimeToString(left) : "";
}

zq_NetConfig& zq_NetConfig::Instance() {
  // Never deleted, so that it can still be used while other statics are destroyed at exit.
  static zq_NetConfig& instance = *new zq_NetConfig;
  return instance;
}

Map<std::string, Ptr<zq_StoreGiftInfo>> zq_NetConfig::DicGiftStoreInfo() const {
  Map<std::string, Ptr<zq_StoreGiftInfo>> gifts;
  for (const Ptr<zq_StoreGiftInfo>& gift : ListGiftStoreInfo) gifts.Set(gift->m_strProductId, gift);
  return gifts;
}

}  // namespace game
