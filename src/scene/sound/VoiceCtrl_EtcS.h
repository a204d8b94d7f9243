// The sounds of the fishing scene and the aquarium: surroundings, fights and effects. Each visit has a manager of its
// own; `Instance` is the newest.
#pragma once

#include <span>

#include "core/Callbacks.h"
#include "core/Singletons.h"
#include "scene/sound/INGAME_EFFECT_SOUND.h"

namespace game {

ENUM(zq_SCENE_PROC, Nil, InGame, Aquarium, End)
ENUM(Sound_Type, Min = -1, Ingame_Enviro, Ingame_Effect, Aqua_Enviro, Aqua_Effetc, Max, Aqua_EnvirOther)
ENUM(zq_AQUA_EFFECT_SOUND, Invalid = -1, TouchFish, FishStruggling, AquaMove, EFFECT_SOUND_MAX)

class VoiceCtrl_EtcS : public Only<VoiceCtrl_EtcS> {
 public:
  // Makes the sources below `go`, with the pool's sounds and the player's settings.
  void Init(zq_SCENE_PROC sp, const Ref<Node>& go);
  void InitAllSound(zq_SCENE_PROC sp);  // takes the sounds anew
  void FollowSettings();                // of whatever it was made for

  // The settings: on and off, and the volumes of the option file.
  void AdjustBGMState(zq_SCENE_PROC sp);
  void AdjustSFXState(zq_SCENE_PROC sp);
  void AdjustVolumeBGM(zq_SCENE_PROC sp);
  void AdjustVolumeSFX(zq_SCENE_PROC sp);

  void PlayEnvirSound(Sound_Type soundtype);  // at a fishing place what is heard there
  void StopEnvirSound(Sound_Type soundtype);

  void PlayFightingSound();
  void StopFightingSound();
  void PauseFightingSound();

  // A volume of 1 leaves the effect's volume as it is; another one stays until the option changes. What is playing goes
  // on, or begins anew when it is short.
  void PlayEffectSound(INGAME_EFFECT_SOUND eSoundIdx, float volume, bool isShort);
  void StopEffectSound(INGAME_EFFECT_SOUND ies);
  void PlayAQUAEffectSound(zq_AQUA_EFFECT_SOUND eSoundIdx);

  Ref<SoundSource> BG_Ingame;  // the place's surroundings
  // Called once with the aquarium's sources, as soon as they have their sounds.
  ActionGeneric<Ref<SoundSource>> ActInitAfter_OnceEnv, ActInitAfter_OtherEnv;

 protected:
  void OnDestroyed() override;

 private:
  Ref<SoundSource> EnvirSource(Sound_Type soundtype) const;
  std::span<const Ref<SoundSource>> Effects(zq_SCENE_PROC sp) const;

  zq_SCENE_PROC m_scene = zq_SCENE_PROC::Nil;
  Ref<SoundSource> BG;  // fights
  Ref<SoundSource> BG_Aqua, Bg_AquaOther;
  std::vector<Ref<SoundSource>> allspec_Au;  // by INGAME_EFFECT_SOUND
  Ref<SoundSource> Aqua_Audio;
  std::vector<Ptr<SoundClip>> BG_INGAME_Clip, INGAME_Cips, Aqua_clips;
  Ptr<SoundClip> BG_Clip;
};

}  // namespace game
