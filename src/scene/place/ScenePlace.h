// The selected fishing place: a page of the map and one of the three places on it, both from 0.
#pragma once

#include <array>
#include <string>

#include "engine/math.h"
#include "engine/object.h"

namespace game {
using namespace engine;

struct ScenePlace {
  static inline int nSelMapPage = 0, nSelLocIndex = 0;
  static inline int LastEnterStageIdx = -1;                // the place entered last, from 1
  static inline std::string SceneName;                     // of the event round that is entered
  static inline std::array<int, 10> IntoNormalSceneNum{};  // visits to each place in this run

  static int Index() { return nSelLocIndex + 3 * nSelMapPage; }  // from 0

  // "Map_0002_03": the id of the selected place, or of another page and place, both from 0.
  static std::string GetMapName();
  static std::string GetMapHouseName() { return GetMapName(); }
  static std::string GetMapName(int nMapIndex, int nChildIndex);
  static std::string GetChallengeMapName(int nMapIndex, int nChildIndex);  // "Map_0072_03"
  static std::string GetMapFileName();                                     // "Map_0002"
  static std::string GetMapName_Name();                                    // the key of its name
  static std::string GetCurMapName();                                      // its name

  static void AddSceneNum();
  // Whether the player has been at the last place at most this often in this run.
  static bool LessSceneNum(int scene);

  // How the boat lies at each place.
  struct BoatPose {
    Vec3 position, euler, scale;
  };
  static const BoatPose& GetStageBoatPos(int stageIdx);  // from 1
  static void SetBoatPosition(const Ref<Node>& boat);
};

}  // namespace game
