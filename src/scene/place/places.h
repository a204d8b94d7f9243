// The way to the water, and which place is chosen.
#pragma once

#include <string>
#include <string_view>

#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

enum class ESceneType;
struct zq_MapData;

namespace ZqUtil {

inline constexpr int EACH_PALCES = 3, PLACES_NUM = 5;  // places of a map page

// Goes to a place (from 1) without asking which, and ends the contest that was on; a race only if the player agrees. An
// event's scene has a name.
void GoFishing(int questMap, bool isActHero, bool isLoadingScene, std::string_view sceneName);
void GoToContest(int place, std::string_view bossScene);  // whose marks are set: Contests::Begin
ESceneType RoundScene();                                  // where the round that is on is played
// Chooses a place (from 0); the first form tells the server too.
void _SetGLPlaceIdx(int _iCurPlaceId);
void SetGLPlaceIdx(int iCurPlaceId);
// By their number from 1.
Ptr<zq_MapData> GetMapDataByIndex(int mapIndex);
std::string IdxGetCurrName(int i);  // the key of its name
int GetWaterIndex(int stageIdx);    // which frames its water has

}  // namespace ZqUtil

}  // namespace game
