// Where the next scene change goes. Every change passes through the scene "Loading":
//
//   GlobeBundle::ETargetScene = ESceneType::UIMain;
//   Scene::Load(GlobeBundle::LOADING);
//
// The fishing place is the one that ScenePlace has selected; event scenes are named by ScenePlace::SceneName.
#pragma once

#include "engine/fields.h"

namespace game {

ENUM(ESceneType, UIMain, Fishing, Aquarium, WorldBoss, ActHero)

struct GlobeBundle {
  static constexpr const char* LOADING = "Loading";
  static void Init();
  static inline ESceneType ETargetScene = ESceneType::UIMain;
};

}  // namespace game
