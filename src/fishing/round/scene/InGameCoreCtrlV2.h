// The core of the fishing scene: it brings in the place, the equipment and the fish, hands the round over, and plays
// the scene's sounds.
#pragma once

#include <array>
#include <string>

#include "core/Singletons.h"
#include "scene/sound/INGAME_EFFECT_SOUND.h"

namespace game {

class GameCameraCtrl;
class IAnimPlay;
class ParticleEffManagerS;
class SceneObject;
class TwinkleObject;
class VoiceCtrl_EtcS;
class WaterAWaterS;

class InGameCoreCtrlV2 : public Component {
 public:
  Ref<TwinkleObject> m_TwinkleObject;
  Ref<GameCameraCtrl> gameCtrlCamera;
  Ref<ParticleEffManagerS> m_ParticleCtrl;
  Ref<SceneObject> m_SceneObject;
  Ref<Component> oceanCtrl;  // the open sea, of the close style
  Ref<WaterAWaterS> waterCtrl;
  Ref<Node> m_tmWaterSurface, m_tmParentForInGame, m_tmBoatInGame, AnimScene;
  std::array<Ref<IAnimPlay>, 5> animSceneList;  // the cut-scenes register themselves

  // Anew, from what the player wears.
  void LoadRod();
  void LoadReel();
  void LoadLure();
  void LoadLine();
  void ChangeFishLine();
  void ActiveEquipment(bool bActive);  // the line and its guide

  void TryFish(std::string_view fishId);
  void TryHideFish();
  void TryClearFish();

  void ReadyCtrl();  // a new round, or the lesson's
  void MapGiftCtrl();
  void MapGiftShow();

  // --- Sounds
  void PlayEnvirSound();
  void StopEnvirSound();
  void PlayEffectSound(INGAME_EFFECT_SOUND eSound, float volume, bool isShort);
  void StopEffectSound(INGAME_EFFECT_SOUND ies);
  void PlayFightingSound();
  void StopFightingSound();
  void PauseFightingSound();
  void SafePlayEffectSound(INGAME_EFFECT_SOUND eSound) { PlayEffectSound(eSound, 1, false); }
  void SafeStopEffectSound(INGAME_EFFECT_SOUND eSound) { StopEffectSound(eSound); }
  void SafeStopAllEffectSound();
  void ChangeSoundVolume();

  bool m_bLoadingEnd = false;                      // the round has been handed over
  static inline bool QuestTryShow = false;         // windows about quests may open once the round is ready
  static inline bool m_AquaOut_AnimClose = false;  // back from the aquarium: without the long way in
  Ref<VoiceCtrl_EtcS> m_SoundObject;
  Ref<Node> m_goFish;  // the round's

 protected:
  void OnCreated() override;
  void OnStarted() override;
  void OnDestroyed() override;

 private:
  void LoadWater();
  void LoadSound();
  void WarmUpFish();
  void TakeBossFish(std::string_view model);
  void TakeFish(const Ref<Node>& fish);
  Routine LoadAnimScene();
  Routine BringScene(std::string name);
  Routine MainFishingCtrl();
  void HandOver();
  void Glide();
  Ref<Node> m_opening;  // the story that a new player sees first
  FIELDS(InGameCoreCtrlV2, m_TwinkleObject, gameCtrlCamera, m_ParticleCtrl, m_SceneObject, oceanCtrl, waterCtrl,
         m_tmWaterSurface, m_tmParentForInGame, m_tmBoatInGame, AnimScene)
};

}  // namespace game
