/*
 * Turns the selected page and slot into the ids and text keys of a place, counts visits and lays
 * the boat in its pose. The names and the boat follow the current selection, while the visit count
 * follows LastEnterStageIdx, so that number must be set before AddSceneNum or LessSceneNum is
 * called. All of this state is static and shared by every caller.
 */
#include "scene/place/ScenePlace.h"

#include "engine/text.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

namespace {

// By place number, the first row being place 1. The negative x scale in the fourth row mirrors the
// boat.
constexpr ScenePlace::BoatPose kBoats[] = {
    {{0, -0.73F, 0.37F}, {-65.90659F, 3.936109F, 178.7319F}, {4.950388F, 4.950388F, 4.950388F}},
    {{0.09045023F, -1.122401F, -0.2354832F},
     {-81.21045F, -8.169891F, -170.1875F},
     {0.6328743F, 0.6328743F, 0.6328743F}},
    {{-0.12F, -7.88F, 2.71F}, {-75.58423F, 0, 180}, {5, 5, 5}},
    {{-0.11F, 0.85F, -0.85F}, {-85.29971F, -1.041F, -72.69F}, {-4, 4, 4}},
    {{-0.064F, 0.261F, -0.395F}, {-85, 86, 90}, {6, 5.2F, 6}},
    {{-0.006F, 0.366F, -0.324F}, {-80.89133F, 25.5041F, 128.4162F}, {2.9F, 2.9F, 2.9F}},
    {{-0.331F, -0.042F, -0.341F}, {-86.18018F, -173.7207F, 3.379F}, {2.2F, 2.2F, 2.2F}},
    {{-0.72F, -5.26F, 0.63F}, {-70.368F, -179.5614F, -131.4576F}, {6, 6, 6}},
    {{2.61F, -1.01F, 0.45F}, {-69.41272F, -1.349121F, -172.7903F}, {6, 5.2F, 6}},
    {{0.22F, -3.18F, 2.01F}, {-90, 180, 0}, {9.019248F, 6.885595F, 6}},
};

// Of the place entered last, or null before the first one.
int* Visits() {
  // Event places carry numbers above 100 and -1 stands before the first visit; both give null
  // instead of an index outside the array.
  const int last = ScenePlace::LastEnterStageIdx;
  return last >= 1 && last <= 10 ? &ScenePlace::IntoNormalSceneNum[static_cast<std::size_t>(last - 1)] : nullptr;
}

}  // namespace

std::string ScenePlace::GetMapName() { return GetMapName(nSelMapPage, nSelLocIndex); }
std::string ScenePlace::GetMapName(int nMapIndex, int nChildIndex) {
  return Text::Format("Map_{0:0000}_{1:00}", {nMapIndex + 1, nChildIndex + 1});
}
// The 7 in the pattern is a fixed digit: page 1 and slot 2 give "Map_0072_03".
std::string ScenePlace::GetChallengeMapName(int nMapIndex, int nChildIndex) {
  return Text::Format("Map_{0:0070}_{1:00}", {nMapIndex + 1, nChildIndex + 1});
}
std::string ScenePlace::GetMapFileName() { return Text::Format("Map_{0:0000}", {nSelMapPage + 1}); }
std::string ScenePlace::GetMapName_Name() { return GetMapName() + "_Name"; }
std::string ScenePlace::GetCurMapName() { return LocalizationFishS::Get(GetMapName_Name()); }

void ScenePlace::AddSceneNum() {
  if (int* visits = Visits()) ++*visits;
}
bool ScenePlace::LessSceneNum(int scene) {
  const int* visits = Visits();
  // With three visits, 3 and 4 pass and 2 does not; without a counted place the answer is false.
  return visits && scene >= *visits;
}

const ScenePlace::BoatPose& ScenePlace::GetStageBoatPos(int stageIdx) {
  // A number outside 1 to 10 gets the second row.
  return kBoats[stageIdx >= 1 && stageIdx <= 10 ? stageIdx - 1 : 1];
}
void ScenePlace::SetBoatPosition(const Ref<Node>& boat) {
  const BoatPose& pose = GetStageBoatPos(Index() + 1);
  boat->localPosition(pose.position);
  boat->localEuler(pose.euler);
  boat->localScale(pose.scale);
}

}  // namespace game
