// The sounds of the fishing scene and the aquarium: surroundings, fights and effects.
#pragma once

#include "core/Singletons.h"
#include "scene/sound/INGAME_EFFECT_SOUND.h"

namespace game {

ENUM(zq_SCENE_PROC, Nil, InGame, Aquarium, End)
ENUM(Sound_Type, Min = -1, Ingame_Enviro, Ingame_Effect, Aqua_Enviro, Aqua_Effetc, Max, Aqua_EnvirOther)
ENUM(zq_AQUA_EFFECT_SOUND, Invalid = -1, TouchFish, FishStruggling, AquaMove, EFFECT_SOUND_MAX)

class VoiceCtrl_EtcS : public Only<VoiceCtrl_EtcS> {
 public:
  void Init(zq_SCENE_PROC sp, const Ref<Node>& go);
  void AdjustBGMState(zq_SCENE_PROC sp);
  void AdjustSFXState(zq_SCENE_PROC sp);
  void AdjustVolumeBGM(zq_SCENE_PROC sp);
  void AdjustVolumeSFX(zq_SCENE_PROC sp);
  void PlayEnvirSound(Sound_Type soundtype);
  void StopEnvirSound(Sound_Type soundtype);
  void PlayFightingSound();
  void StopFightingSound();
  void PauseFightingSound();
  void PlayEffectSound(INGAME_EFFECT_SOUND eSoundIdx, float volume, bool isShort);
  void StopEffectSound(INGAME_EFFECT_SOUND ies);
  void PlayAQUAEffectSound(zq_AQUA_EFFECT_SOUND eSoundIdx);
};

}  // namespace game
