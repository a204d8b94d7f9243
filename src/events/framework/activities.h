// Timed events: which of them run, and what their rounds cost.
#pragma once

#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct ActivityItemData;

namespace ZqUtil {

bool IsHaveGachaActivity();      // chests cost less
bool IsHaveLimitShopActivity();  // the limited shop does
bool IsHaveCanActivity();
bool IsHaveSpecialFishActivity();
bool IsHaveCNGreenFishActivity();
inline bool IsShowChristmas() { return false; }
bool IsShowFightingStyle();  // the other look of a fight
// Of the server's list, by its code; or none.
Ptr<ActivityItemData> GetActivity(int type);
Ptr<ActivityItemData> DecomActivityData();
bool IsDecomActivityOpen();
int GetSignID(int day);  // of the calendar with so many days; or 0

// In jewels; -99 when no more are to be had.
int GetActHeroPrice(int ActHeroLevel);
int GetEquipChallengePrice(int EquipChallengeLevel);

}  // namespace ZqUtil

}  // namespace game
