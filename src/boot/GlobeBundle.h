// What outlives every scene: where the next scene change goes, and the store of sounds, water and first equipment.
// Every change passes through the scene "Loading":
//
//   GlobeBundle::ETargetScene = ESceneType::UIMain;
//   Scene::Load(GlobeBundle::LOADING);
//
// The fishing place is the one that ScenePlace has selected; event scenes are named by ScenePlace::SceneName.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/fields.h"
#include "engine/object.h"

namespace engine {
class Bundle;
class SoundClip;
class Template;
class Texture;
}  // namespace engine

namespace game {

ENUM(ESceneType, UIMain, Fishing, Aquarium, WorldBoss, ActHero)

ENUM(LoadTypes, Sound_Main, Sound_UI, Sound_Fight, Sound_SceneActHero, Sound_Scene, Sound_BG, Water_One, Water_Two,
     Water_Three, Water_Four, Equip_Rod, Equip_Reel, Equip_Lure, Extend)

struct GlobeBundle {
  static constexpr const char* LOADING = "Loading";
  static inline ESceneType ETargetScene = ESceneType::UIMain;

  // --- Names of the sounds
  static const std::array<const char*, 45> ARRSTRUISOUND;         // of menus
  static const std::array<const char*, 67> ARRINGAMEEFFECTSOUND;  // of fishing, by INGAME_EFFECT_SOUND
  static const std::array<const char*, 6> ARRBGSEA;               // the sea of the places

  // --- The sounds themselves, which the pool of sounds brings along
  using Clip = Ptr<SoundClip>;
  static inline Clip ACSoundMain, ACSoundFish, ACSoundFishActHero, ACSoundAquaEnv, ACSoindAquaEnvOth, BackGround_Boss;
  static inline std::vector<Clip> ArrACSoundUI, ArrACSoundFight, ArrACSoundBgSea, ArrAquaEffectSound;

  // --- Frames of the water, and the equipment that everybody begins with
  using Textures = std::vector<Ptr<Texture>>;
  static inline Textures ArrWaterTextureOne, ArrWaterTextureThree, ArrWaterTextureFour;
  static inline int waterIdx = 0, maxCount = 0;  // the water in use, and one more than its frames
  static void WaterIdxCtrl(int water);
  static inline std::string RodID = "Rod_0001_01", ReelID = "Sr_0001_01", LureID = "Bait_0001_01";
  static inline Ptr<Template> GoRod, GoReel, GoLure;

  // --- Bundles of these below assets/Android
  static inline Map<LoadTypes, Ptr<Bundle>> dic_AssetBundle;
  static void Init();
  static void Load(LoadTypes type, const Bundle& bundle);
  // Opens one and, but for water, loads it. The action runs in any case.
  static Routine Loading(std::string route, LoadTypes loadTypes, ActionDefault AGAB);
  // Loads the sounds of lessons again, from a bundle that was opened before.
  static Routine LoadingAsset(LoadTypes loadTypes);
};

}  // namespace game
