/*
 * Plays the surroundings, fight music and effects of the fishing scene and the aquarium. Init
 * makes the sources for one of the two, InitAllSound then takes the clips from GlobeBundle, and
 * FollowSettings sets the volumes, so the pool has to fill GlobeBundle before Init. Sources of the
 * other scene stay empty, which the methods check before they play or stop anything. Surroundings
 * and aquarium effects are silenced by volume alone, while fight music and fishing effects aren't
 * even begun when switched off.
 */
#include "scene/sound/VoiceCtrl_EtcS.h"

#include "boot/GlobeBundle.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/sound.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/round/TargetFishing.h"
#include "hub/settings/zq_OptionInfo.h"
#include "scene/place/ScenePlace.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

REGISTER(VoiceCtrl_EtcS, Component)

namespace {

constexpr float kFightVolume = 0.6F;

// What is heard at a place, by ARRBGSEA.
int PlaceSound(int place) {
  // By the place's number from 0: the first place has sound 4, the second sound 2. Places beyond
  // the list get sound 0.
  constexpr int kSounds[] = {4, 2, 2, 4, 4, 5, 5, 2, 2};
  return place >= 0 && place < std::ssize(kSounds) ? kSounds[place] : 0;
}

// These two go on until StopEffectSound ends them; the other effects end with their clip.
bool IsLooping(INGAME_EFFECT_SOUND effect) {
  return effect == INGAME_EFFECT_SOUND::Reeling || effect == INGAME_EFFECT_SOUND::PowerMax;
}

Ref<SoundSource> NewSource(const Ref<Node>& parent, std::string_view name, bool loops = false) {
  const Ref<SoundSource> source = Node::New(name, parent)->Add<SoundSource>();
  source->loop = loops;
  return source;
}

// Sources of the scene that wasn't set up are empty, so callers needn't check.
void SetVolume(const Ref<SoundSource>& source, float volume) {
  if (source) source->volume(volume);
}

// The element at a number that may be out of range.
template <class T>
T At(const std::vector<T>& list, int index) {
  // An empty reference stands for a missing element, also for an enum's Invalid at -1.
  return index >= 0 && index < std::ssize(list) ? list[static_cast<std::size_t>(index)] : T();
}

void HandOver(const Ref<SoundSource>& source, const Ptr<SoundClip>& clip, ActionGeneric<Ref<SoundSource>>& whenReady) {
  if (!source) return;
  source->clip = clip;
  // The action is taken out before it is called, so taking the sounds anew doesn't call it again.
  // Without a source it stays for later.
  std::exchange(whenReady, {})(source);
}

void TellMissing() { Log::Info(TargetFishing::m_bBoss ? "Boss声音组件不存在" : "小鱼声音组件不存在"); }

}  // namespace

void VoiceCtrl_EtcS::Init(zq_SCENE_PROC sp, const Ref<Node>& go) {
  if (!go) return Log::Error("初始化失败");
  if (sp == zq_SCENE_PROC::Aquarium) {
    BG_Aqua = NewSource(go, "Qua_Env", true);
    Bg_AquaOther = NewSource(go, "Qua_EnvOther", true);
    Aqua_Audio = NewSource(go, "Qua_Effetc");
  } else if (sp == zq_SCENE_PROC::InGame) {
    BG_Ingame = NewSource(go, "Ingame_Env", true);
    allspec_Au.clear();
    // Made in the order of the numbers, so that an effect's value is also the index of its source.
    for (int i = 0; i < std::ssize(GlobeBundle::ARRINGAMEEFFECTSOUND); ++i) {
      allspec_Au.push_back(
          NewSource(go, "spec_effect" + std::to_string(i), IsLooping(static_cast<INGAME_EFFECT_SOUND>(i))));
    }
    BG = NewSource(go, "BG_Fish", true);
    BG->volume(kFightVolume);
  }
  // FollowSettings below reads m_scene, so it has to be set by then.
  m_scene = sp;
  InitAllSound(sp);
  FollowSettings();
}

void VoiceCtrl_EtcS::FollowSettings() {
  AdjustBGMState(m_scene);
  AdjustSFXState(m_scene);
}

void VoiceCtrl_EtcS::InitAllSound(zq_SCENE_PROC sp) {
  if (sp == zq_SCENE_PROC::Aquarium) {
    Aqua_clips = GlobeBundle::ArrAquaEffectSound;
    HandOver(BG_Aqua, GlobeBundle::ACSoundAquaEnv, ActInitAfter_OnceEnv);
    HandOver(Bg_AquaOther, GlobeBundle::ACSoindAquaEnvOth, ActInitAfter_OtherEnv);
  } else if (sp == zq_SCENE_PROC::InGame) {
    BG_INGAME_Clip = GlobeBundle::ArrACSoundBgSea;
    INGAME_Cips = GlobeBundle::ArrACSoundFight;
    // Chosen when the sounds are taken, so isActHero must be set before Init.
    BG_Clip = zq_ActHeroFishing::isActHero ? GlobeBundle::ACSoundFishActHero : GlobeBundle::ACSoundFish;
    Sound::Prepare(BG_Clip);
  }
}

// --- Settings

void VoiceCtrl_EtcS::AdjustBGMState(zq_SCENE_PROC sp) {
  // Switched on, the music gets the volume of the option file; switched off, its sources play on
  // at 0, so it can return without being started again.
  if (VoiceCtrl_UIS::IsMusicOn()) return AdjustVolumeBGM(sp);
  if (sp == zq_SCENE_PROC::Aquarium) {
    SetVolume(BG_Aqua, 0);
    SetVolume(Bg_AquaOther, 0);
  } else if (sp == zq_SCENE_PROC::InGame) {
    SetVolume(BG, 0);
    SetVolume(BG_Ingame, 0);
  }
}

void VoiceCtrl_EtcS::AdjustVolumeBGM(zq_SCENE_PROC sp) {
  const float volume = static_cast<float>(zq_OptionInfo::nVolumeBGM()) * 0.01F;
  if (sp != zq_SCENE_PROC::InGame) return SetVolume(BG_Aqua, volume);
  // Fight music stays quieter than the surroundings: an option of 80 gives it 0.48 and them 0.8.
  SetVolume(BG, volume * kFightVolume);
  SetVolume(BG_Ingame, volume);
}

std::span<const Ref<SoundSource>> VoiceCtrl_EtcS::Effects(zq_SCENE_PROC sp) const {
  if (sp == zq_SCENE_PROC::InGame) return allspec_Au;
  // The aquarium has a single effect source, shown as a list of one so that both scenes go through
  // the same loops. The span points into this object and is meant for use at once.
  return {&Aqua_Audio, 1};
}

void VoiceCtrl_EtcS::AdjustSFXState(zq_SCENE_PROC sp) {
  if (VoiceCtrl_UIS::IsEffectOn()) return AdjustVolumeSFX(sp);
  for (const Ref<SoundSource>& source : Effects(sp)) SetVolume(source, 0);
}

void VoiceCtrl_EtcS::AdjustVolumeSFX(zq_SCENE_PROC sp) {
  for (const Ref<SoundSource>& source : Effects(sp)) {
    SetVolume(source, static_cast<float>(zq_OptionInfo::nVolumeSFX()) * 0.01F);
  }
}

// --- Surroundings

Ref<SoundSource> VoiceCtrl_EtcS::EnvirSource(Sound_Type soundtype) const {
  switch (soundtype) {
    case Sound_Type::Ingame_Enviro:
      return BG_Ingame;
    case Sound_Type::Aqua_Enviro:
      return BG_Aqua;
    case Sound_Type::Aqua_EnvirOther:
      return Bg_AquaOther;
    default:
      return nullptr;
  }
}

void VoiceCtrl_EtcS::PlayEnvirSound(Sound_Type soundtype) {
  const Ref<SoundSource> source = EnvirSource(soundtype);
  if (!source) return;
  if (soundtype == Sound_Type::Ingame_Enviro) {
    // The clip follows the selected place, so the place must be chosen before this call.
    source->clip = At(BG_INGAME_Clip, PlaceSound(ScenePlace::Index()));
    if (!source->isPlaying()) source->Play();
  } else {  // from its beginning, now and whenever the aquarium is shown again
    source->playsOnShow = true;
    source->Play();
  }
}

void VoiceCtrl_EtcS::StopEnvirSound(Sound_Type soundtype) {
  if (const Ref<SoundSource> source = EnvirSource(soundtype)) source->Stop();
}

// --- Fights

void VoiceCtrl_EtcS::PlayFightingSound() {
  // Nothing begins while music is off. Switching it off during a fight only turns the volume to 0.
  if (!VoiceCtrl_UIS::IsMusicOn()) return;
  if (!BG || !BG_Clip) return Log::Info("缺少对应的组件或没有对应音效");
  if (!BG->clip) BG->clip = BG_Clip;
  BG->Play();
}

void VoiceCtrl_EtcS::StopFightingSound() {
  if (!BG) return TellMissing();
  BG->Stop();
}

void VoiceCtrl_EtcS::PauseFightingSound() {
  if (!BG) return TellMissing();
  BG->Pause();
}

// --- Effects

void VoiceCtrl_EtcS::PlayEffectSound(INGAME_EFFECT_SOUND eSoundIdx, float volume, bool isShort) {
  if (!VoiceCtrl_UIS::IsEffectOn()) return;
  // Source and clip share one number, and both must exist for the effect to be heard.
  const Ref<SoundSource> source = At(allspec_Au, static_cast<int>(eSoundIdx));
  const Ptr<SoundClip> clip = At(INGAME_Cips, static_cast<int>(eSoundIdx));
  if (!source || !clip) return;
  if (volume != 1) source->volume(volume);
  source->clip = clip;
  if (isShort || !source->isPlaying()) source->Play();
}

void VoiceCtrl_EtcS::StopEffectSound(INGAME_EFFECT_SOUND ies) {
  if (const Ref<SoundSource> source = At(allspec_Au, static_cast<int>(ies))) source->Stop();
}

void VoiceCtrl_EtcS::PlayAQUAEffectSound(zq_AQUA_EFFECT_SOUND eSoundIdx) {
  // The setting isn't asked here, since AdjustSFXState keeps this source at 0 while effects are
  // off. PlayOnce needs no clip set on the source.
  if (Aqua_Audio) Aqua_Audio->PlayOnce(At(Aqua_clips, static_cast<int>(eSoundIdx)));
}

void VoiceCtrl_EtcS::OnDestroyed() { Resources::DropUnused(); }

}  // namespace game
