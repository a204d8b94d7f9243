// What a reply tells of quests, when the main quest shows itself, and what it asks for.
#pragma once

#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct ResADMInfo;

namespace ZqUtil {

inline int inotGetRewardNum = 0;  // daily quests that are done but not collected

// What a reply tells of quests and achievements; without `IsRefresh`, or when it tells nothing, they stay.
void RefreshADMCtrl(const Ptr<ResADMInfo>& ResADM, bool IsRefresh);
// The main quest's panel goes while a popup is open, and comes back when its turn has come.
void MainQuestCloseCtr();
void MainQuestCtr();
void DailyQuestCompleteNum();  // counts inotGetRewardNum anew
// Whether the main quest asks for it here.
bool IsPutInAquaQuest();
bool IsSellFishQuest();
bool IsQuestFish();  // the fish on the line

}  // namespace ZqUtil

}  // namespace game
