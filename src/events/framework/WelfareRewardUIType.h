// The windows of gifts and events, and their tabs.
#pragma once

#include "engine/fields.h"

namespace game {

// The two windows, or hubs: sign-ins and gifts, and events.
ENUM(MainUIType, NULL_, WELDARE, REWARD)

// A hub is opened on one of its tabs. NULL_ leaves the choice to the hub, and with NULL2 it comes up by itself.
ENUM(WelfareRewardUIType, NULL0 = -1, NULL_, NULL2, FRIST_PAY, SINGLE_CHARGE, CUMULATIVE_RECHARGE,
     CUMULATIVE_USER_JEWEL, SUPREMACYGIFT, JEWEL_SIGN, THRITY_DAY_SIGN, MONTH_CARD, CINRINUOUS_RECHARGE, FREE_GIFT,
     RECHARGE_FEEDBACK, ENERGY, RACE, FORTUNE_WHEEL, FORTUNE_WHEEL_ACTIVITY, FORTUNE_WHEEL_NEWYEAR,
     FORTUNE_WHEEL_MERMAIL, FORTUNE_WHEEL_KUN, YANHUA_NEWYEAR, COLLECT_NEWYEAR, GACHA, LiMITSHOP, ACTIVITYCAN,
     ACTIVITYSPECIALFISH, ACTIVITYDECOM, ACTIVITYCNGREEN, CUMULATIVE_RECHARGE_SP)

}  // namespace game
