// The timed events that the server announces.
#pragma once

#include <vector>

#include "core/Callbacks.h"
#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct BoxDiscountData;
struct LimitShopDiscountData;
struct SingleReChargeData;
struct CumulativeRechargeData;
struct RechargeFeedbackData;

// The two windows of the house that hold gifts and events.
ENUM(MainUIType, NULL_, WELDARE, REWARD)

struct JewelSignData {
  int ShowLevel_Min = 0;
};

struct ActivityDataManager {
  // None while there is no such event.
  static inline Ptr<BoxDiscountData> boxDiacountData;
  static inline Ptr<LimitShopDiscountData> limitShopDiacountData;
  static inline Ptr<JewelSignData> jewelSignData;
  static inline Ptr<SingleReChargeData> sinReChargeData;
  static inline Ptr<CumulativeRechargeData> cumReChargeData;
  static inline Ptr<RechargeFeedbackData> rechargeFeedbackData;
  static inline bool isHaveActOpen = false;  // there is something to show
  static inline ActionDefault RedDotCtr;     // the answers to the next one have changed
  static bool WelfareAndRewardRodDot(MainUIType hub);
  static void SetShowIcon();        // the badges of the events on the house screen
  static void SetSeasonShowIcon();  // that of the season's quests

  static inline Map<int, JsonText> Dic_ActivityInfos;
  // Of an event that lowers prices: three percentages for the shop, else six. 100 is the full price.
  static std::vector<int> GetActivityDiscount(int actType, int actid);
  static void GetActivityData();  // sorts the server's list into the events
  // After jewels were spent.
  static void RefreshJewel();
  // After the total of purchases has changed.
  static void RefreshFirstPay();
};

}  // namespace game
